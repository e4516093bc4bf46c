using SkiaSharp;

namespace Engine;

/// <summary>
/// How one thing is drawn in one frame: everything that its pixels depend on. Two frames look the same where their looks do.
/// </summary>
struct Look
{
    /// <summary>In pixels.</summary>
    const float Rounding = 0.5f;

    /// <summary>What is drawn; none for the ground that a camera fills before it draws.</summary>
    public Graphic? Graphic;
    public Camera Camera;

    /// <summary>From own units to pixels of the frame.</summary>
    public SKMatrix Place;
    public Box Rect;
    public float Alpha;

    /// <summary>The outermost group above it that is half faded: all that lies in it fades as one picture.</summary>
    public CanvasGroup? Fade;
    public ClipLook? Clip;

    /// <summary>Stays as long as the thing itself does not change; null for what may change in any frame.</summary>
    public long? Changes;

    /// <summary>The pixels that it can reach.</summary>
    public SKRectI Bounds;

    /// <summary>
    /// Where a picture of the whole screen shows in a taller window, as it measures itself; empty for all others.
    /// </summary>
    public SKRect Onward;

    public readonly bool IsLike(in Look other) => Changes != null && Changes == other.Changes && StandsLike(other);

    /// <summary>
    /// The only parts that differ when the same thing stands in the same place and was just painted on; null when it differs in
    /// another way.
    /// </summary>
    public readonly IEnumerable<SKRect>? PaintedSince(in Look before) =>
        Changes != null && before.Changes is { } looks && StandsLike(before) ? Graphic?.ChangedSince(looks) : null;

    /// <summary>Nothing shines through, anywhere in that part of the frame.</summary>
    public readonly bool Covers(SKRectI part) =>
        Graphic is Image { IsPlain: true, Alpha: 1 } && Alpha == 1 && Clip == null && Place.SkewX == 0 && Place.SkewY == 0
        && SKRect.Inflate(Place.MapRect(Engine.Graphic.ToSkia(Rect)), Rounding, Rounding).Contains(part);

    /// <summary>How far the thing has moved on the screen since that look, in pixels.</summary>
    public readonly float DistanceFrom(in Look before) => SKPoint.Distance(Origin(Place), Origin(before.Place));

    public readonly bool IsOfSameThing(in Look other) => Graphic == other.Graphic && Camera == other.Camera;

    static SKPoint Origin(in SKMatrix place) => new(place.TransX / place.Persp2, place.TransY / place.Persp2);

    readonly bool StandsLike(in Look other) =>
        IsOfSameThing(other) && Alpha == other.Alpha && Rect == other.Rect && Place == other.Place && Onward == other.Onward
        && Equals(Clip, other.Clip);
}

/// <summary>A mask as it clips in one frame, with those above it.</summary>
sealed record ClipLook(Mask Mask, SKMatrix Place, SKRect Area, Sprite? Shape, int ShapeChanges, float CornerRadius,
    ClipLook? Above)
{
    /// <summary>The pixels that it lets through.</summary>
    public SKRectI Bounds { get; init; }
}
