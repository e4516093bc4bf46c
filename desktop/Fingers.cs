using System.Numerics;
using Engine;

namespace Zorla.Desktop;

/// <summary>
/// Hands the mouse and all touches on to the game, as numbered fingers at points of the game's own screen. Whatever touches
/// first is finger 0.
/// </summary>
sealed class Fingers
{
    /// <summary>In screen pixels. Where a bar beside the game is no wider, nobody sees it: the edge is there.</summary>
    const float InvisibleBar = 4;

    readonly Dictionary<ulong, int> held = [];

    /// <summary>A touch begins, at a fraction of the window's size from its upper left corner.</summary>
    public void Press(ulong source, Vector2 place, float windowRatio)
    {
        var point = ToScreen(place, windowRatio);
        if (held.ContainsKey(source) || Vector2.Distance(point, Screen.Inside(point)) > InvisibleBar)
            return;
        var finger = 0;
        while (held.ContainsValue(finger))
            finger++;
        held[source] = finger;
        Input.Press(finger, Screen.Inside(point));
    }

    /// <summary>
    /// A held finger that leaves the screen goes on at its edge. A mouse that moves without its button only says where it is.
    /// </summary>
    public void Move(ulong source, Vector2 place, float windowRatio)
    {
        const int None = -1;
        Input.Move(held.GetValueOrDefault(source, None), Screen.Inside(ToScreen(place, windowRatio)));
    }

    public void Release(ulong source, Vector2 place, float windowRatio)
    {
        if (held.Remove(source, out var finger))
            Input.Release(finger, Screen.Inside(ToScreen(place, windowRatio)));
    }

    public void Cancel(ulong source)
    {
        if (held.Remove(source, out var finger))
            Input.Cancel(finger);
    }

    public void LoseFocus()
    {
        held.Clear();
        Input.LoseFocus();
    }

    /// <summary>The game's own screen lies in the middle of the window, as large as it fits.</summary>
    static Vector2 ToScreen(Vector2 place, float windowRatio)
    {
        var spare = windowRatio / Screen.Ratio;
        var (across, down) = spare > 1 ? (spare, 1f) : (1f, 1 / spare);
        return new Vector2((place.X - 0.5f) * across + 0.5f, (0.5f - place.Y) * down + 0.5f) * Screen.Size;
    }
}
