using Engine;

namespace QUIB.Framework;

/// <summary>Lets a paused film go on when a child does what it waits for.</summary>
public sealed class TimeLineSubScriber : Component
{
    public required SequencePlayer director;

    public void ResumeTimeLine() => director.Resume();
}
