/*
 * Gives the sorting game a scene controller type of its own, which adds nothing to its base and
 * serves the sound bank as type argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

public sealed class SortingGameSceneController : GameSceneController<SortingGameSceneController>;
