/*
 * Gives the stacking scene its own controller type, whose started signal begins the music.
 */
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

public sealed class StackingBlocksSceneController : GameSceneController<StackingBlocksSceneController>;
