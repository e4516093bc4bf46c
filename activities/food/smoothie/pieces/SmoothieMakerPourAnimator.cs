using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Lets a stream run into a vessel, whose level rises to meet it. An animator beside it plays the clip.</summary>
public sealed class SmoothieMakerPourAnimator : Component
{
    /// <summary>For the first drop to reach the ground, and for the last one.</summary>
    const float FallSeconds = 0.16f;

    float emptyLevel;
    float fullerLevel;

    /// <summary>Hangs from where it comes out, by its upper end.</summary>
    public required Image stream;

    public required SmoothieMakerDrink into;

    /// <summary>How full the vessel becomes.</summary>
    public float level = 0.8f;

    /// <summary>What runs out meanwhile.</summary>
    public SmoothieMakerDrink? from;

    public event Action? CompletePour;

    public Animator AnimationController => Get<Animator>()!;

    /// <param name="after">Seconds until the stream begins, for a vessel that is tilted first.</param>
    public static MotionClip Pouring(float seconds, float after = 0) =>
        new MotionClip(after + seconds + FallSeconds, (it, time) => In(it).Pose(time - after, seconds))
            .At(after + seconds + FallSeconds, it => In(it).OnCompletePour());

    public void OnCompletePour() => CompletePour.Raise();

    static SmoothieMakerPourAnimator In(SceneObject it) => it.Get<SmoothieMakerPourAnimator>()!;

    void Pose(float time, float seconds)
    {
        if (time <= 0)
        {
            (emptyLevel, fullerLevel) = (into.Level, from?.Level ?? 0);
            return;
        }
        into.Level = float.Lerp(emptyLevel, level, Math.Clamp((time - FallSeconds) / seconds, 0, 1));
        if (from != null)
            from.Level = float.Lerp(fullerLevel, 0, Math.Clamp(time / seconds, 0, 1));

        var below = stream.Transform.Parent!.ToLocal(into.Surface).Y;
        var length = stream.Transform.LocalY - below;
        stream.Transform.Size = stream.Transform.Size with { Y = length * MathF.Min(1, time / FallSeconds) };
        // Its end falls like its beginning.
        stream.FillAmount = 1 - Math.Clamp((time - seconds) / FallSeconds, 0, 1);
    }
}
