using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Moves the landscape by itself. A finger takes it over.</summary>
public sealed class TweeningScroller : Component
{
    const float LeastSeconds = 0.5f;

    ScrollView scroll = null!;

    /// <summary>The newest one moves the view; an older one only comes to its end.</summary>
    Tween? horizontalTween;

    /// <summary>Seconds for the whole width, where a caller does not say.</summary>
    public float transitionSpeed = 1;

    public Ease easing = Ease.InOutSine;

    public bool IsScrolling => horizontalTween is { IsDone: false };

    /// <summary>Where the view will come to rest, from 0 at the left end to 1.</summary>
    public float Target { get => IsScrolling ? field : scroll.HorizontalPosition; private set; }

    protected override void OnCreate() => scroll = Get<ScrollView>()!;

    protected override void OnFrame()
    {
        if (scroll.IsDragging)
            horizontalTween = null;
    }

    /// <param name="speed">Seconds for the whole width.</param>
    public void Scroll(float x, float? speed = null, Action? callback = null)
    {
        var from = scroll.HorizontalPosition;
        var seconds = MathF.Max(MathF.Abs((speed ?? transitionSpeed) * (from - x)), LeastSeconds);
        Tween? mine = null;
        mine = Tween.Value(Object, from, x, seconds, value =>
        {
            if (horizontalTween == mine)
                scroll.HorizontalPosition = value;
        }).Ease(easing);
        if (callback != null)
            mine.OnComplete(callback);
        Target = x;
        horizontalTween = mine;
    }

    /// <summary>Scrolls to a place of the landscape, seen from its middle.</summary>
    public void ScrollPixel(float x, float? speed = null)
    {
        var width = scroll.Content!.Transform.Width;
        Scroll((x + width / 2) / width, speed);
    }
}
