/*
 * Gives the park its own controller type, by inheritance alone.
 */
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

public sealed class DinoParkSceneController : GameSceneController<DinoParkSceneController>;
