/*
 * Gives the memory game its own controller type, which MatchingGameSoundBank names as its type
 * argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSceneController : GameSceneController<MatchingGameSceneController>;
