namespace Engine;

/// <summary>A block on a track of a sequence, with whatever settings its kind has.</summary>
public abstract class SequenceClip
{
    /// <summary>When it begins on the time line, in seconds.</summary>
    public float Start { get; init; }

    public float Length { get; init; }

    public float End => Start + Length;

    /// <summary>Makes what acts while the time line is inside the block. Tracks with behaviours of their own never ask.</summary>
    public virtual SequenceBehaviour CreateBehaviour(SequenceTrack track) =>
        throw new NotSupportedException($"A {GetType().Name} plays only on a track of its own kind.");
}

/// <summary>Acts for one clip. Times count from the beginning of the clip.</summary>
public abstract class SequenceBehaviour
{
    /// <summary>The time line has come into the clip, or goes on inside it after a pause.</summary>
    protected internal virtual void OnClipStart() { }

    /// <summary>In each step, before the process step of any clip.</summary>
    protected internal virtual void OnPrepare(float time) { }

    protected internal virtual void OnProcess(float time) { }

    /// <summary>The time line has left the clip, was paused or stopped.</summary>
    /// <param name="isStillPlaying">False only when the whole sequence was stopped or has come to its end.</param>
    protected internal virtual void OnClipStop(bool isStillPlaying) { }
}
