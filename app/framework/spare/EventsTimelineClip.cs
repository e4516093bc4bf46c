using Engine;

namespace QUIB.Framework;

/// <summary>Calls something when it begins and something else when it ends. It plays on any track.</summary>
public sealed class EventsTimelineClip : SequenceClip
{
    /// <summary>Called at the end of the clip, from where the film plays on.</summary>
    public event Action? timelineEventPlay;

    /// <summary>Called at its beginning, where the film may be paused.</summary>
    public event Action? timelineEventPause;

    public override SequenceBehaviour CreateBehaviour(SequenceTrack track) => new EventsTimelineBehaviour(this);

    internal void RaisePause() => timelineEventPause.Raise();

    internal void RaisePlay() => timelineEventPlay.Raise();
}

public sealed class EventsTimelineBehaviour(EventsTimelineClip clip) : SequenceBehaviour
{
    protected override void OnClipStart() => clip.RaisePause();

    protected override void OnClipStop(bool isStillPlaying) => clip.RaisePlay();
}
