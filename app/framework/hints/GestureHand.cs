using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A hand that shows how something is done, until the next touch: <c>hand = GestureHand.AddTo(root)</c>, then
/// <c>hand.ShowDrag(apple, basket)</c>. Both may be moving meanwhile.
/// </summary>
public sealed class GestureHand : Component
{
    const int Order = 900;
    const float Scale = 0.7f;

    // The parts of one round, in seconds.
    const float Comes = 0.35f;
    const float Presses = 0.25f;
    const float Goes = 0.35f;
    const float Rests = 0.6f;

    /// <summary>How far away the hand is before it presses, in canvas units.</summary>
    static readonly Vector2 Away = new(30, -46);

    /// <summary>Below this, in pixels of the screen, a hand from below would be out of sight.</summary>
    const float Low = 160;

    /// <summary>How far it is turned to come from above, out of the middle.</summary>
    const float FromAbove = 150;

    const float GhostOpacity = 0.6f;

    CanvasGroup shown = null!;
    SceneObject hand = null!;
    SceneObject? ghost;

    Way? way;
    float time;

    public bool IsShowing => way != null;

    public static GestureHand AddTo(SceneObject scene) =>
        scene.Child("Gesture Hand").With<Canvas>(canvas => canvas.Order = Order).Add<GestureHand>();

    /// <summary>Shows a move again and again, with a likeness of the thing that is dragged.</summary>
    public void Show(Way move)
    {
        Hide();
        (way, time) = (move, 0);
        hand.SetActive(true);
        hand.Turned(AngleFor(move));
        if (move.Carried is { } thing)
        {
            ghost = Copying.PictureOf(thing, Object);
            ghost.GetOrAdd<CanvasGroup>().BlocksTouch = false;
            ghost.MoveToBack();
        }
        Pose(move);
    }

    public void ShowDrag(SceneObject thing, SceneObject place) => Show(new Way.Drag(thing, place));

    /// <summary>Goes round something, against the clock for degrees above 0.</summary>
    public void ShowTurn(SceneObject around, float degrees = -360) => Show(new Way.Turn(around, degrees));

    public void Hide()
    {
        ghost.OrNone()?.Destroy();
        (ghost, way) = (null, null);
        shown.Alpha = 0;
        hand.SetActive(false);
    }

    protected override void OnCreate()
    {
        shown = Object.Add<CanvasGroup>(group => (group.BlocksTouch, group.Alpha) = (false, 0));
        hand = Object.Child("Hint").Off().With<EyeCatcher>(it => it.IsUrgent = true);
        hand.Child("Hand").Picture("ui/hand/point").Scaled(Scale).Transform.Pivot = HintHand.FingerTip;
    }

    protected override void OnLateFrame()
    {
        if (way == null)
            return;
        // A finger that was there before may be the one that is helped.
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began) || !way.IsOpen)
        {
            Hide();
            return;
        }
        time = (time + Game.StepSeconds) % (Comes + Presses + way.Seconds + Presses + Goes + Rests);
        Pose(way);
    }

    /// <summary>At the foot of the screen it comes from above.</summary>
    float AngleFor(Way move)
    {
        var camera = Camera.Showing(Object);
        var (from, to) = (camera.ToScreen(move.At(0)), camera.ToScreen(move.At(1)));
        var isLow = MathF.Max(from.Y, to.Y) < Low - Screen.Beyond;
        return !isLow ? 0 : to.X < Screen.Width / 2 ? FromAbove : -FromAbove;
    }

    void Pose(Way move)
    {
        const float Pressed = Comes + Presses;
        var arrived = Pressed + move.Seconds;
        shown.Alpha = MathF.Min(Part(0, Comes), 1 - Part(arrived + Presses, arrived + Presses + Goes));
        var lifted = 1 - Part(Comes, Pressed) + Part(arrived, arrived + Presses);
        var tip = move.At(Part(Pressed, arrived));
        hand.Transform.Position = tip;
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(hand.Transform.LocalAngle));
        hand.Transform.Anchored += Vector2.Transform(Away, turn) * lifted;
        if (ghost is { } carried)
        {
            carried.Transform.Position += tip - carried.Transform.WorldCenter;
            carried.Get<CanvasGroup>()!.Alpha = GhostOpacity * Part(Comes, Pressed);
        }

        float Part(float from, float to) => Ease.InOutSine.At(Math.Clamp((time - from) / (to - from), 0, 1));
    }
}
