using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Speaks a line each time its dialog has appeared, and again for who asks.</summary>
public sealed class DialogVoice(VoiceOverAsset line, Transition transition) : Component
{
    public void Repeat()
    {
        if (!line.IsHeard)
            Speak();
    }

    protected override void OnStart() => transition.revealCompleted += Speak;

    protected override void OnDestroy()
    {
        transition.revealCompleted -= Speak;
        if (line.IsHeard)
            line.Stop();
    }

    void Speak() => line.Play();
}
