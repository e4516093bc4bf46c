using Engine;

namespace QUIB.Framework;

/// <summary>
/// Whoever is touched hops for joy, and whatever else is touched gives way. What the touch does to the map or gallery below stays
/// as it is.
/// </summary>
public sealed class TouchGreeting : Component, IPointerDown
{
    const float HopHeight = 34;
    const float Squash = 0.84f;
    const float Seconds = 0.16f;

    /// <summary>On top of what the figure does by itself.</summary>
    const int Track = 1;

    static readonly string[] HandsFree =
        ["idle", "Idle", "Zorla_Idle", "Zorla_Idle2", "Kelto_Idle", "Kelto_Idle2"];

    readonly Dictionary<Graphic, Tween> answers = [];

    /// <summary>Holds all who may answer.</summary>
    public SceneObject? friends;

    /// <summary>Heard with the answer, where the touch does nothing else.</summary>
    public AudioSource? sound;

    /// <summary>Who answers; figures only, unless told otherwise.</summary>
    public Predicate<Graphic> Answers { get; set; } = graphic => graphic is SkeletonGraphic;

    public void OnPointerDown(PointerData pointer)
    {
        var touched = friends!.FindAll<Graphic>()
            .Where(it => Answers(it) && it.Transform.IsUnder(pointer.Position))
            .MaxBy(it => it.SortingOrder);
        if (touched == null || answers.TryGetValue(touched, out var last) && !last.IsDone)
            return;
        sound?.Play();
        answers[touched] = touched is SkeletonGraphic figure ? Hop(figure) : GiveWay(touched.Object);
    }

    static Tween Hop(SkeletonGraphic figure)
    {
        var ground = figure.Transform.LocalY;
        Tween.LocalY(figure.Object, ground + HopHeight, Seconds).Ease(Ease.OutQuad);
        if (HandsFree.Contains(figure.AnimationName))
            figure.AnimationState!.SetAnimation(Track, "cheer", loop: false);
        return Tween.LocalY(figure.Object, ground, Seconds).Ease(Ease.InQuad).After(Seconds);
    }

    static Tween GiveWay(SceneObject thing)
    {
        var height = thing.Transform.LocalScale.Y;
        Tween.ScaleY(thing, height * Squash, Seconds / 2).Ease(Ease.OutQuad);
        return Tween.ScaleY(thing, height, 2 * Seconds).Ease(Ease.OutBack).After(Seconds / 2);
    }
}
