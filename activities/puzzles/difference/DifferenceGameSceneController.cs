/*
 * Binds the framework's scene controller to this game, adding nothing.
 */
using QUIB.Framework;

namespace QUIB.Activities.Difference;

public sealed class DifferenceGameSceneController : GameSceneController<DifferenceGameSceneController>;
