using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Speaks a line each time its dialog has appeared.</summary>
public sealed class DialogVoice(VoiceOverAsset line, Transition transition) : Component
{
    protected override void OnStart() => transition.revealCompleted += Speak;

    protected override void OnDestroy()
    {
        transition.revealCompleted -= Speak;
        // Somebody else may be speaking by now.
        if (Scenes.Find<VoiceOverPlayer>()?.CurrentClip is { } spoken && spoken == line.CurrentAudioClip)
            line.Stop();
    }

    void Speak() => line.Play();
}
