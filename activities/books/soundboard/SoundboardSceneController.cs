/*
 * Adds nothing to its base; SoundboardSoundbank takes it as type argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.SoundBoard;

public sealed class SoundboardSceneController : GameSceneController<SoundboardSceneController>;
