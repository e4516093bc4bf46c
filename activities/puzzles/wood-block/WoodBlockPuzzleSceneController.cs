/*
 * Gives both wood-block scenes the controller type their sounds are bound to.
 */
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

public sealed class WoodBlockPuzzleSceneController : GameSceneController<WoodBlockPuzzleSceneController>;
