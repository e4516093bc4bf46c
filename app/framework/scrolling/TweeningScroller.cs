using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Moves a scroll view by itself, in the one direction that it has. A finger takes it over.</summary>
public sealed class TweeningScroller : Component
{
    const float LeastSeconds = 0.5f;

    ScrollView scroll = null!;

    /// <summary>The newest one moves the view; an older one only comes to its end.</summary>
    Tween? newest;

    /// <summary>Seconds for the whole width, where a caller does not say.</summary>
    public float transitionSpeed = 1;

    public Ease easing = Ease.InOutSine;

    public bool IsScrolling => newest is { IsDone: false };

    /// <summary>Where the view will come to rest, from 0 at the left or lower end to 1.</summary>
    public float Target { get => IsScrolling ? field : Position; private set; }

    float Position
    {
        get => scroll.IsVertical ? scroll.VerticalPosition : scroll.HorizontalPosition;
        set => scroll.Position = scroll.IsVertical ? scroll.Position with { Y = value } : scroll.Position with { X = value };
    }

    protected override void OnCreate() => scroll = Get<ScrollView>()!;

    protected override void OnFrame()
    {
        if (scroll.IsDragging)
            newest = null;
    }

    /// <param name="speed">Seconds for the whole width.</param>
    public void Scroll(float x, float? speed = null, Action? callback = null)
    {
        var from = Position;
        var seconds = MathF.Max(MathF.Abs((speed ?? transitionSpeed) * (from - x)), LeastSeconds);
        Tween? mine = null;
        mine = Tween.Value(Object, from, x, seconds, value =>
        {
            if (newest == mine)
                Position = value;
        }).Ease(easing);
        if (callback != null)
            mine.OnComplete(callback);
        Target = x;
        newest = mine;
    }

    /// <summary>Brings a place of the content into the middle of the view, as far as that goes.</summary>
    public void ScrollTo(Vector3 place, float? speed = null, Action? callback = null)
    {
        var content = scroll.Content!.Transform;
        var way = new Vector2(content.ToLocal(place).X, content.ToLocal(place).Y) - content.Rect.Min - content.Parent!.Size / 2;
        var hidden = Vector2.Max(content.Size - content.Parent.Size, Vector2.One);
        Scroll(Math.Clamp(scroll.IsVertical ? way.Y / hidden.Y : way.X / hidden.X, 0, 1), speed, callback);
    }
}
