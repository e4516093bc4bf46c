using Engine;
using QUIB.Framework;

namespace QUIB.Activities.SoundBoard;

/// <summary>Only the music: each button has its own sound.</summary>
public sealed class SoundboardSoundbank(SceneObject it) : GameSoundBank<SoundboardSceneController>(it, "soundboard");
