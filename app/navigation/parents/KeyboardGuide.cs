using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Lets the keyboard reach everything on the screen, dialogs and the top menu too: Tab and the arrows lead a frame from one thing
/// to the next, Enter and Space press what it surrounds. It stands on the map and in the area for grown-ups; in games, where
/// children hit all keys at once, there is none.
/// </summary>
public sealed class KeyboardGuide : Component
{
    /// <summary>No hand has so many.</summary>
    const int KeyboardFinger = 1000;

    const float FrameRim = 60;
    const float FrameMargin = 14;

    /// <summary>Things that stand about as high as each other are read from left to right.</summary>
    const float LineHeight = 60;

    /// <summary>How much worse than straight ahead a way to the side is.</summary>
    const float Sideways = 2;

    static readonly (Key Key, Vector2 Way)[] Arrows =
        [(Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY), (Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX)];

    SceneObject? frame;
    Control? chosen;
    Vector2? press;

    protected override void OnFrame()
    {
        if (press is { } place)
        {
            Input.Release(KeyboardFinger, place);
            press = null;
            return;
        }
        if (Input.Touches.Any(touch => touch.Finger != KeyboardFinger))
            Choose(null);
        if (AppController.sceneTransitionInProgress)
            return;
        foreach (var (key, way) in Arrows)
        {
            // Within a line of text they lead from letter to letter.
            if (Input.WasPressed(key) && (TextInput.Focused == null || way.X == 0))
                Go(way);
        }
        if (Input.WasPressed(Key.Tab))
            GoOn();
        else if (TextInput.Focused != null)
            return;
        else if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && chosen.Exists() && IsInReach(chosen))
            Press(MiddleOf(chosen));
    }

    protected override void OnLateFrame()
    {
        if (!frame.Exists() || chosen is not { IsRunning: true })
        {
            if (chosen != null)
                Choose(null);
            return;
        }
        // It waits below a dialog or the gate, and shows again after them.
        frame.SetActive(IsInReach(chosen));
        Surround(chosen);
    }

    protected override void OnDisable()
    {
        if (press is { } place)
            Input.Release(KeyboardFinger, place);
        press = null;
        Choose(null);
    }

    void Press(Vector2 place)
    {
        Input.Press(KeyboardFinger, place);
        press = place;
    }

    /// <summary>Everything that can be pressed, in reading order.</summary>
    List<Control> Controls =>
    [
        .. Scenes.FindAll<Control>().Where(control => control.Reacts && control.Transform.Width > 1)
            .OrderBy(control => -MathF.Round(MiddleOf(control).Y / LineHeight)).ThenBy(control => MiddleOf(control).X),
    ];

    /// <summary>From where the keys lead on. In a dialog they begin anew.</summary>
    Control? Current => TextInput.Focused ?? (chosen.Exists() && IsInReach(chosen) ? chosen : null);

    void GoOn()
    {
        var all = Controls;
        var at = all.IndexOf(Current!) + 1;
        ChooseFirst([.. all[at..], .. all[..at]]);
    }

    /// <summary>Goes to the nearest thing on that side.</summary>
    void Go(Vector2 way)
    {
        if (Current is not { } at)
        {
            GoOn();
            return;
        }
        var from = MiddleOf(at);
        ChooseFirst(Controls
            .Select(control => (Control: control, Way: MiddleOf(control) - from))
            .Select(it => (it.Control, it.Way, Ahead: Vector2.Dot(it.Way, way)))
            .Where(it => it.Ahead > LineHeight / 2)
            .OrderBy(it => it.Ahead + Sideways * (it.Way - it.Ahead * way).Length())
            .Select(it => it.Control));
    }

    /// <summary>What scrolls is brought into view; what a dialog covers stays out of reach.</summary>
    void ChooseFirst(IEnumerable<Control> controls)
    {
        foreach (var control in controls)
        {
            control.Object.FindAbove<PageScroll>()?.Show(control.Object);
            if (!IsInReach(control))
                continue;
            Choose(control);
            // A line of text takes letters at once.
            TextInput.Focused?.EndTyping();
            (control as TextInput)?.Focus();
            return;
        }
    }

    void Choose(Control? control)
    {
        chosen = control;
        if (control == null)
        {
            frame.OrNone()?.SetActive(false);
            return;
        }
        // Within the canvas of its screen it would lie below dialogs and the gate.
        frame ??= Object.Scene!.Root.Child("Keyboard")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Keyboard))
            .Child("Frame").Picture("parents/focus", image =>
        {
            image.Sprite = new(image.Sprite!.Texture) { Border = new(FrameRim) };
            image.Style = ImageStyle.Sliced;
        });
        frame.SetActive(true);
        Surround(control);
    }

    void Surround(Control control)
    {
        var camera = Camera.Showing(control.Object);
        var (lowerLeft, _, upperRight, _) = control.Transform.WorldCorners;
        var (low, high) = (camera.ToScreen(lowerLeft), camera.ToScreen(upperRight));
        var size = Vector2.Max(high - low, new(2 * FrameRim)) + new Vector2(2 * FrameMargin);
        frame!.Sized(size.X, size.Y).Transform.LocalPosition =
            new(frame!.Parent!.Transform.FromScreen((low + high) / 2, Camera.Showing(frame)), 0);
    }

    static Vector2 MiddleOf(Control control) => Camera.Showing(control.Object).ToScreen(control.Transform.WorldCenter);

    static bool IsInReach(Control control)
    {
        for (var hit = Input.ObjectAt(MiddleOf(control)); hit != null; hit = hit.Parent)
        {
            if (hit == control.Object)
                return true;
        }
        return false;
    }
}
