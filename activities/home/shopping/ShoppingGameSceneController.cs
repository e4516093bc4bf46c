/*
 * Binds the generic scene controller to this game; the sound bank takes it as type argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

public sealed class ShoppingGameSceneController : GameSceneController<ShoppingGameSceneController>;
