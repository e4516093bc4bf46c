namespace Engine;

/// <summary>A lane of a sequence: clips that act on one object, which may be exchanged while the sequence plays.</summary>
public class SequenceTrack(string name = "")
{
    public string Name { get; } = name;

    /// <summary>The object that the clips act on, for kinds that need one.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>The kind of component that the track moves; null for tracks that move no certain kind.</summary>
    public virtual Type? TargetType => null;

    public List<SequenceClip> Clips { get; init; } = [];

    public virtual SequenceBehaviour CreateBehaviour(SequenceClip clip) => clip.CreateBehaviour(this);
}

/// <summary>Plays motion clips on its target, as an animator would.</summary>
public sealed class MotionTrack(string name = "") : SequenceTrack(name)
{
    public override Type TargetType => typeof(Animator);

    public MotionTrack Add(float start, MotionClip motion, float? length = null)
    {
        Clips.Add(new Block(motion) { Start = start, Length = length ?? motion.Length });
        return this;
    }

    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) => new Playing(this, ((Block)clip).Motion);

    sealed class Block(MotionClip motion) : SequenceClip
    {
        public MotionClip Motion { get; } = motion;
    }

    sealed class Playing(MotionTrack track, MotionClip motion) : SequenceBehaviour
    {
        float last;

        protected internal override void OnClipStart() => last = 0;

        protected internal override void OnProcess(float time)
        {
            if (!track.Target.Exists())
                return;
            var within = motion.Loops && motion.Length > 0 ? time % motion.Length : MathF.Min(time, motion.Length);
            motion.Pose(track.Target, within);
            if (within < last)
            {
                motion.Call(track.Target, last, motion.Length);
                last = 0;
            }
            motion.Call(track.Target, last, within);
            last = within;
        }
    }
}
