using Engine;

namespace QUIB.Framework;

/// <summary>Lets a film go on that was paused for a tutorial.</summary>
public sealed class ResumeTimeLineAfterOnboarding : Component
{
    bool _onboarded;

    public required SequencePlayer _timeline;

    /// <summary>Works once, however often the child repeats the gesture.</summary>
    public void ResumeTimeline()
    {
        if (_onboarded)
            return;
        _onboarded = true;
        ResumeIntroTimeline();
    }

    public void ResumeIntroTimeline() => _timeline.Resume();
}
