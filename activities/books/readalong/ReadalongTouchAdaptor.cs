using System.Numerics;
using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>Notices a finger that sweeps across the book, and to which side.</summary>
public sealed class ReadalongTouchAdaptor : Component
{
    const float ShareOfScreen = 0.25f;

    /// <summary>Within 30 degrees of the horizontal.</summary>
    const float MostSlope = 0.5f;

    /// <summary>The one that came down last: another may rest on the book meanwhile.</summary>
    int finger;
    Vector2 firstPressPos;

    /// <summary>What begins here belongs to somebody else, as a finger on a dialog or on the menu does.</summary>
    public required SceneObject Book;

    public event Action? swipeLeft;
    public event Action? swipeRight;

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                (finger, firstPressPos) = (touch.Finger, IsInBook(touch.Position) ? touch.Position : new(float.NaN));
            else if (touch.Phase == TouchPhase.Ended && touch.Finger == finger)
                Swipe(touch);
        }
    }

    void Swipe(Touch touch)
    {
        var way = touch.Position - firstPressPos;
        if (!(MathF.Abs(way.X) >= ShareOfScreen * Screen.Width))
            return;
        way = Vector2.Normalize(way);
        if (MathF.Abs(way.Y) >= MostSlope)
            return;
        if (way.X < 0)
            swipeLeft.Raise();
        else
            swipeRight.Raise();
    }

    bool IsInBook(Vector2 place)
    {
        for (var it = Input.ObjectAt(place); it != null; it = it.Parent)
        {
            if (it == Book)
                return true;
        }
        return false;
    }
}
