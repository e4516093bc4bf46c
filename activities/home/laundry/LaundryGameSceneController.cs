/*
 * Gives the shared scene controller base this game's own type.
 */
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

public sealed class LaundryGameSceneController : GameSceneController<LaundryGameSceneController>;
