/*
 * Closes the generic scene controller over itself for the jigsaw, adding no members.
 */
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

public sealed class PuzzlesGameSceneController : GameSceneController<PuzzlesGameSceneController>;
