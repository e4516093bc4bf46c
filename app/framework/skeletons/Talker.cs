using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets a figure talk for as long as its lines are heard, whatever else it does:
/// <c>zorla.With(new Talker { IsSpeaking = () => bank.IsSpeaking })</c>.
/// </summary>
public sealed class Talker : Component
{
    const int SpeechTrack = 1;

    bool talks;

    public required Func<bool> IsSpeaking;

    protected override void OnFrame()
    {
        if (talks == IsSpeaking() || Get<SkeletonGraphic>()?.AnimationState is not { } state)
            return;
        talks = !talks;
        if (talks)
            state.SetAnimation(SpeechTrack, "talk", true);
        else
            state.ClearTrack(SpeechTrack);
    }
}
