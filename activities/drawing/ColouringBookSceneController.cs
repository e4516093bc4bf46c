using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Leads the scenes of both drawing games.</summary>
public sealed class ColouringBookSceneController : GameSceneController<ColouringBookSceneController>;
