using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A piece of felt in the strip. A child pulls it up onto the board, or taps it and then the board. As long as it lies there,
/// only its print is left in the strip.
/// </summary>
public sealed class FuzzyFeltStampButton : Component
{
    /// <summary>In pixels of the screen; a finger that has not risen so far scrolls the strip.</summary>
    const float PulledOutFrom = 104;

    static readonly Colour Print = new Colour(1, 1, 1).Fade(0.22f);

    const float GlideSeconds = 0.3f;

    DragViewCustom strip = null!;
    bool isOut;
    Tween? glide;

    public required Image StampImage;

    public required Wobble Wobble;

    public int DrawerIndex { get; private set; }

    public int StampIndex { get; private set; }

    /// <summary>The piece lies on the board.</summary>
    public bool IsOut
    {
        get => isOut;
        set
        {
            if (isOut && !value)
                PressAnimation.SquashAndStretch(StampImage.Object);
            isOut = value;
            StampImage.Colour = value ? Print : Colour.White;
            StampImage.CatchesTouch = !value;
        }
    }

    /// <summary>The next tap on the board lays it there.</summary>
    public bool IsSelected
    {
        set => Wobble.IsHovered = value;
    }

    public event Action<FuzzyFeltStampButton>? Pressed;

    /// <summary>Now it needs something for the finger to hold.</summary>
    public event Action<FuzzyFeltStampButton, PointerData>? Pulled;

    public void Init(Sprite picture, int drawer, int stamp)
    {
        (DrawerIndex, StampIndex) = (drawer, stamp);
        StampImage.Sprite = picture;
    }

    /// <summary>Its place in the strip has changed: it comes there from so far away.</summary>
    public void GlideFrom(float way)
    {
        if (way == 0)
            return;
        var picture = StampImage.Object;
        picture.Transform.AnchoredX += way;
        glide?.Cancel();
        glide = Tween.AnchoredX(picture, 0, GlideSeconds).Ease(Ease.InOutSine);
    }

    protected override void OnCreate()
    {
        strip = Object.Add<DragViewCustom>();
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, ButtonPressed).On(PointerKind.Drag, DragContinues);
    }

    // However far it went to the side before: children pull straight to where the piece shall lie.
    void DragContinues(PointerData pointer)
    {
        if (isOut || pointer.Position.Y - pointer.PressPosition.Y <= PulledOutFrom)
            return;
        strip.TurnOff();
        PulledOut.Tell();
        Pulled.Raise(this, pointer);
    }

    void ButtonPressed(PointerData pointer)
    {
        if (!pointer.IsNearPress)
            return;
        PulledOut.Tell();
        Pressed.Raise(this);
    }
}
