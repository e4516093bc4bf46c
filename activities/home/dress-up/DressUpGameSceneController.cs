/*
 * Binds the generic scene controller to the dress-up scene and adds nothing of its own.
 */
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

public sealed class DressUpGameSceneController : GameSceneController<DressUpGameSceneController>;
