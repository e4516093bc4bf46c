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
    const float Moves = 1.1f;
    const float Goes = 0.35f;
    const float Rests = 0.6f;

    /// <summary>How far away the hand is before it presses, in canvas units.</summary>
    static readonly Vector2 Away = new(30, -46);

    const float GhostOpacity = 0.6f;

    CanvasGroup shown = null!;
    SceneObject hand = null!;
    SceneObject? ghost;

    /// <summary>Where the finger tip is in the world, at a part of the way.</summary>
    Func<float, Vector3>? way;

    SceneObject[] needed = [];
    float time;

    public bool IsShowing => way != null;

    public static GestureHand AddTo(SceneObject scene) =>
        scene.Child("Gesture Hand").With<Canvas>(canvas => canvas.Order = Order).Add<GestureHand>();

    /// <summary>Carries a likeness of the thing to its place, again and again.</summary>
    public void ShowDrag(SceneObject thing, SceneObject place)
    {
        Show(part => Vector3.Lerp(thing.Transform.WorldCenter, place.Transform.WorldCenter, part), thing, place);
        ghost = Copying.PictureOf(thing, Object);
        ghost.GetOrAdd<CanvasGroup>().BlocksTouch = false;
        ghost.MoveToBack();
        Pose();
    }

    /// <summary>Goes round something, against the clock for degrees above 0.</summary>
    public void ShowTurn(SceneObject around, float degrees = -360)
    {
        const float FromMiddle = 0.42f;
        Show(part =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(90 + degrees * part));
            var radius = MathF.Min(around.Transform.Width, around.Transform.Height) * FromMiddle;
            // The object itself may be turning.
            var scale = around.Transform.WorldScale;
            return around.Transform.WorldCenter + new Vector3(cos * scale.X, sin * scale.Y, 0) * radius;
        }, around);
        Pose();
    }

    public void Hide()
    {
        ghost.OrNone()?.Destroy();
        (ghost, way) = (null, null);
        shown.Alpha = 0;
    }

    protected override void OnCreate()
    {
        shown = Object.Add<CanvasGroup>(group => (group.BlocksTouch, group.Alpha) = (false, 0));
        hand = Object.Child("Hand").Picture("ui/hand/point").Scaled(Scale);
        hand.Transform.Pivot = HintHand.FingerTip;
    }

    protected override void OnLateFrame()
    {
        if (way == null)
            return;
        if (Input.IsTouched || !needed.All(it => it is { IsActive: true }))
        {
            Hide();
            return;
        }
        time = (time + Game.StepSeconds) % (Comes + Presses + Moves + Presses + Goes + Rests);
        Pose();
    }

    void Show(Func<float, Vector3> along, params SceneObject[] things)
    {
        Hide();
        (way, needed, time) = (along, things, 0);
    }

    void Pose()
    {
        const float Pressed = Comes + Presses;
        const float Arrived = Pressed + Moves;
        const float Gone = Arrived + Presses + Goes;
        shown.Alpha = MathF.Min(Part(0, Comes), 1 - Part(Arrived + Presses, Gone));
        var lifted = 1 - Part(Comes, Pressed) + Part(Arrived, Arrived + Presses);
        var tip = way!(Part(Pressed, Arrived));
        hand.Transform.Position = tip;
        hand.Transform.Anchored += Away * lifted;
        if (ghost is { } carried)
        {
            carried.Transform.Position += tip - carried.Transform.WorldCenter;
            carried.Get<CanvasGroup>()!.Alpha = GhostOpacity * Part(Comes, Pressed);
        }

        float Part(float from, float to) => Ease.InOutSine.At(Math.Clamp((time - from) / (to - from), 0, 1));
    }
}
