/*
 * Closes the generic scene controller over itself, naming this scene's type for the soundbank.
 */
using QUIB.Framework;

namespace QUIB.Activities.Cake;

public sealed class BirthdayCakeGameSceneController : GameSceneController<BirthdayCakeGameSceneController>;
