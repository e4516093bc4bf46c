using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a character of the cast, in the world and in the interface alike. It stands with its feet on the middle of the
/// rectangle's lower edge and is as tall as the rectangle. On an inactive object it stands still but takes orders.
/// </summary>
public sealed class SkeletonGraphic : Graphic
{
    string character = "";

    /// <summary>Name of the character. Another one begins with no animation and the default skin.</summary>
    public string Character
    {
        get => character;
        set
        {
            character = value;
            Initialise(overwrite: true);
        }
    }

    /// <summary>Bones and skin; none while there is no character of that name.</summary>
    public Skeleton? Skeleton { get; private set; }

    public AnimationState? AnimationState => Skeleton?.State;

    /// <summary>How fast the figure lives; 0 freezes it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Whether an animation set by <see cref="AnimationName"/> repeats.</summary>
    public bool Loop { get; set; } = true;

    /// <summary>
    /// What plays on track 0; setting it plays that at once. Empty for nothing; an unknown name is logged and changes nothing.
    /// </summary>
    public string AnimationName
    {
        get => AnimationState?.GetCurrent(0)?.Name ?? "";
        set
        {
            if (value == "")
                AnimationState?.ClearTrack(0);
            else if (Skeleton?.Data.HasAnimation(value) == false)
                Log.Error($"{this} cannot play: {character} has no animation \"{value}\".");
            else
                AnimationState?.SetAnimation(0, value, Loop);
        }
    }

    /// <summary>Makes sure that there is an animation state; overwriting begins anew with none of the old animations.</summary>
    public void Initialise(bool overwrite = false)
    {
        if (Skeleton is not null && !overwrite)
            return;
        Skeleton = Cast.Find(character) is { } data ? new(data) : null;
        Redraw.Request();
    }

    /// <summary>Gives the object the size that the character has among the others.</summary>
    public void SetNativeSize()
    {
        if (Skeleton is not null)
            Transform.Size = Skeleton.NativeSize;
    }

    /// <summary>Where a bone is now, in own units, and how far it is turned; null when there is none of that name.</summary>
    public (Vector2 Place, float Angle)? PlaceOf(string bone)
    {
        if (Skeleton?.Find(bone) is not { } matrix)
            return null;
        var area = Area;
        return (new(area.MidX + matrix.M31 * Scale, -area.Bottom - matrix.M32 * Scale),
            -float.RadiansToDegrees(MathF.Atan2(matrix.M12, matrix.M11)));
    }

    /// <summary>Own units for one unit of the drawings.</summary>
    float Scale => (Area.Height > 0 ? Area.Height : Skeleton!.NativeSize.Y) / Skeleton!.Data.Rig.Box.Y;

    protected internal override Component CopyLook()
    {
        var copy = Like(new SkeletonGraphic { character = character, TimeScale = TimeScale, Loop = Loop });
        if (Skeleton is not null)
            copy.Skeleton = Skeleton.Copy();
        return copy;
    }

    protected override void OnEnable() => Skeleton?.Settle();

    protected override void OnDisable() => EyeCatcher.Forget(this);

    protected override void OnAnimate(float seconds)
    {
        if (Skeleton is null)
            return;
        if (Skeleton.CanLook)
            LookAround(Skeleton);
        if (Skeleton.Update(seconds * TimeScale))
            ShowMovement();
    }

    void LookAround(Skeleton figure)
    {
        if (figure.State.Plays("talk"))
            EyeCatcher.Hear(this);
        if (EyeCatcher.For(this, figure.State.Age) is not { } seen)
        {
            figure.LooksAt = null;
            return;
        }
        var (place, area) = (Transform.FromScreen(seen), Area);
        figure.LooksAt = new Vector2(place.X - area.MidX, -place.Y - area.Bottom) / Scale;
    }

    // Arms, hats and things carried stay within a figure's height around it.
    protected internal override SKRect? RoughReach => Area.Height > 0 ? SKRect.Inflate(Area, Area.Height, Area.Height) : null;

    protected internal override SKRect? Reach
    {
        get
        {
            if (Skeleton is null)
                return SKRect.Empty;
            Skeleton.Pose();
            Skeleton.Light = Light;
            var (area, shape, scale) = (Area, Skeleton.Shape(Colour), Scale);
            return new(area.MidX + shape.Left * scale, area.Bottom + shape.Top * scale,
                area.MidX + shape.Right * scale, area.Bottom + shape.Bottom * scale);
        }
    }

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (Skeleton is null)
            return;
        var area = Area;
        // Posing costs more than drawing. What a figure holds reaches beyond its rectangle.
        if (canvas.QuickReject(SKRect.Inflate(area, area.Height, area.Height)))
            return;
        canvas.Save();
        canvas.Translate(area.MidX, area.Bottom);
        canvas.Scale(Scale);
        Skeleton.DrawShape(canvas, Colour.Fade(brush.Alpha), brush.Scale * Scale);
        canvas.Restore();
    }
}
