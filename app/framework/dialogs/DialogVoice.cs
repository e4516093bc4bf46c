using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Speaks a line each time its dialog has appeared, and again for who asks.</summary>
public sealed class DialogVoice(VoiceOverAsset line, Transition transition) : Component
{
    /// <summary>Somebody else may be speaking by now.</summary>
    bool IsHeard => Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true } voice && voice.CurrentClip == line.CurrentAudioClip;

    public void Repeat()
    {
        if (!IsHeard)
            Speak();
    }

    protected override void OnStart() => transition.revealCompleted += Speak;

    protected override void OnDestroy()
    {
        transition.revealCompleted -= Speak;
        if (IsHeard)
            line.Stop();
    }

    void Speak() => line.Play();
}
