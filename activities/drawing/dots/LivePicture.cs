using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Dots;

/// <summary>
/// The picture behind the dots, unseen until it is drawn. Then it gets its colours, comes to life and moves into the scenery,
/// where it answers every touch.
/// </summary>
public sealed class LivePicture : Component, IPointerClick
{
    const float ColourAfter = 0.5f;
    const float ColourSeconds = 1;
    const float HomeSeconds = 1.5f;
    const float RockSeconds = 2.6f;
    const float RoamSeconds = 9;
    const float FadeSeconds = 0.5f;

    /// <summary>How far up a thing is, as a part of its height, when it casts no shadow any more.</summary>
    const float HighestWithShadow = 0.25f;

    readonly List<(PicturePart Part, Transform Transform)> parts = [];

    PictureLife? life;
    float time;
    float rolledTo;
    bool isAlive;
    bool isOnGrass;

    public required Image image;
    public required CanvasGroup shown;

    /// <summary>Rocks and bobs, while the picture as a whole goes its way.</summary>
    public required SceneObject body;

    /// <summary>Carries the sound to be heard.</summary>
    public static Signal<string> called = new();

    /// <summary>As large as fits into a room that is so wide and high.</summary>
    public void SetUp(Sprite sprite, PictureLife? life, float room)
    {
        this.life = life;
        image.Sprite = sprite;
        Transform.Size = sprite.Size;
        Transform.UniformScale = room / MathF.Max(sprite.Size.X, sprite.Size.Y);
        shown.Alpha = 0;
        foreach (var part in life?.Parts ?? [])
            Attach(part);
    }

    public void Reveal()
    {
        image.CatchesTouch = true;
        Tween.Alpha(shown, 1, ColourSeconds).After(ColourAfter).OnComplete(() => Wiggling.Begin(body, 5, -5, 0));
        Tween.Delay(Object, ColourAfter + ColourSeconds + Wiggling.TurnSeconds * 3, () => isAlive = true);
    }

    /// <summary>Into the scenery; one that has no life fades away.</summary>
    public void Leave()
    {
        if (life == null)
        {
            Tween.Alpha(shown, 0, FadeSeconds).OnComplete(Object.Destroy);
            return;
        }
        called.Raise(life.Call);
        var from = Transform.Anchored;
        var trail = life.Trail is { } look ? Object.Child("Trail").Emits(look) : null;
        Tween.Scale(Object, Transform.UniformScale * life.Size, HomeSeconds).Ease(Ease.InOutSine);
        Tween.Value(Object, 0, 1, HomeSeconds, way =>
        {
            var leap = MathF.Abs(MathF.Sin(MathF.PI * life.Leaps * way)) * life.LeapHeight;
            Transform.Anchored = Vector2.Lerp(from, life.Home, way) + new Vector2(0, leap);
        }).Ease(Ease.InOutSine).OnComplete(() =>
        {
            trail?.Destroy();
            isOnGrass = life.Stands;
            if (life.Lands is { } landing)
                Burst.At(Object, landing);
        });
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(body);
        if (life != null)
            called.Raise(life.Call);
    }

    protected override void OnFrame()
    {
        if (!isAlive || life == null)
            return;
        time += Game.StepSeconds;
        body.Transform.Anchored = new(Wave(RoamSeconds) * life.Roams, Wave(RockSeconds / 2) * life.Bobs);
        body.Transform.Sway = Wave(RockSeconds) * life.Rocks;
        if (isOnGrass)
            image.NearGround = 1 - (body.Transform.AnchoredY + life.Bobs) / (HighestWithShadow * Transform.Height);
        var at = body.Transform.X / Transform.WorldScale.X;
        foreach (var (part, it) in parts)
        {
            if (part.Rolls)
                it.LocalAngle -= float.RadiansToDegrees((at - rolledTo) / (it.Width / 2));
            else
                it.LocalAngle = Wave(part.Seconds) * part.Swings;
            it.Squeeze = new(1, 1 + Wave(part.Seconds) * part.Stretches);
        }
        rolledTo = at;
    }

    float Wave(float seconds) => MathF.Sin(time * MathF.Tau / seconds);

    void Attach(PicturePart part)
    {
        var it = body.Child("Part").Picture(part.Picture);
        it.Transform.AnchorMin = it.Transform.AnchorMax = new(0, 1);
        it.Transform.Pivot = part.Joint ?? new(0.5f);
        it.At(part.Place.X, -part.Place.Y);
        if (part.IsMirrored)
            it.Transform.LocalScale = new(-1, 1, 1);
        if (part.IsBehind)
            it.MoveToBack();
        parts.Add((part, it.Transform));
    }
}
