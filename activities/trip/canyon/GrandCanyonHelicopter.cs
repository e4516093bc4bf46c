using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>
/// The helicopter follows a finger as something heavy does, and then goes back to its place. In the end it flies a loop,
/// and home.
/// </summary>
public sealed class GrandCanyonHelicopter : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    public enum HeliTouchState
    {
        None,
        Dragging,

        /// <summary>The finger has been lifted, and the helicopter still comes after it.</summary>
        Moving,
        Returning,
    }

    const float FlyInSeconds = 10.5f;
    const float HoverDistance = 32;
    const float HoverSeconds = 4;

    /// <summary>How near it has to come to the finger's last place, in the world.</summary>
    const float Near = 0.2f;

    const float LoopSeconds = 2.5f;
    const float LoopRadius = 190;

    /// <summary>To the place of the loop, and away from there.</summary>
    const float FlySeconds = 2;

    /// <summary>Up, over the top and round, for the "loop-de-loop" of the <see cref="animator"/>.</summary>
    public static readonly MotionClip LoopDeLoop = new(LoopSeconds, (it, time) =>
    {
        var part = Ease.InOutSine.At(time / LoopSeconds);
        var (sin, cos) = MathF.SinCos(part * MathF.Tau);
        (it.Transform.Anchored, it.Transform.LocalAngle) = (new Vector2(sin, 1 - cos) * LoopRadius, part * 360);
    });

    HeliTouchState state;
    bool allowControl = true;
    bool hover = true;
    Vector3 originalPosition;
    Vector2 fingerPosition;

    /// <summary>Part of the way to the finger that it covers in a step.</summary>
    public float followFingerLerp = 0.05f;

    public float moveBackDuration = 3;

    /// <summary>Plays the loop with what is inside.</summary>
    public required Animator animator;

    /// <summary>Goes gently up and down.</summary>
    public required SceneObject craft;

    /// <summary>Where it comes from, where it flies its loop, and where it leaves.</summary>
    public required SceneObject startPoint, middlePoint, endPoint;

    /// <summary>A child has found out that it can be steered.</summary>
    public bool WasSteered { get; private set; }

    public static Signal OnLoop = new();

    /// <summary>A finger has touched nothing but the helicopter.</summary>
    public static Signal OnTickled = new();

    protected override void OnStart()
    {
        originalPosition = Transform.Position;
        Transform.Position = startPoint.Transform.Position;
        Tween.Move(Object, originalPosition, FlyInSeconds).Ease(Ease.OutSine);
        Run(Hover());
    }

    IEnumerator<Wait> Hover()
    {
        var up = craft.Transform.AnchoredY + HoverDistance;
        while (hover)
        {
            Tween.AnchoredY(craft, up, HoverSeconds / 2).Ease(Ease.InOutSine).PingPong(1);
            yield return Wait.Seconds(HoverSeconds);
        }
    }

    // The finger

    public void OnBeginDrag(PointerData pointer)
    {
        if (!allowControl)
            return;
        state = HeliTouchState.Dragging;
        WasSteered = true;
        Tween.CancelAll(Object);
        OnDrag(pointer);
    }

    public void OnDrag(PointerData pointer)
    {
        var place = Camera.Main.ToWorld(pointer.Position);
        fingerPosition = new(place.X, place.Y);
    }

    public void OnEndDrag(PointerData pointer)
    {
        if (allowControl)
            state = HeliTouchState.Moving;
    }

    /// <summary>A tap goes through to whatever hides behind it.</summary>
    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        if (Scenes.FindAll<GrandCanyonHiddenObject>().Find(it => it.Transform.IsUnder(pointer.Position)) is { } hidden)
        {
            hidden.Touch();
            return;
        }
        PressAnimation.SquashAndStretch(craft);
        OnTickled.Raise();
    }

    protected override void OnFrame()
    {
        if (!allowControl || state is not (HeliTouchState.Dragging or HeliTouchState.Moving))
            return;
        var place = new Vector2(Transform.X, Transform.Y);
        place = Vector2.Lerp(place, fingerPosition, followFingerLerp);
        Transform.Position = new(place, 0);
        if (state == HeliTouchState.Dragging || Vector2.Distance(place, fingerPosition) > Near)
            return;
        state = HeliTouchState.Returning;
        Tween.Move(Object, originalPosition, moveBackDuration).Ease(Ease.InOutBack).OnComplete(() => state = HeliTouchState.None);
    }

    // The end

    public void PerformLoopDeLoop() => Run(Loopty());

    IEnumerator<Wait> Loopty()
    {
        allowControl = false;
        Tween.CancelAll(Object);
        Tween.Move(Object, middlePoint.Transform.Position, FlySeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(FlySeconds);
        hover = false;
        OnLoop.Raise();
        animator.SetTrigger("loop-de-loop");
        yield return Wait.Seconds(LoopSeconds);
        Tween.Move(Object, endPoint.Transform.Position, FlySeconds).Ease(Ease.InSine);
        yield return Wait.Seconds(FlySeconds + 0.5f);
        MinigameController.Instance?.EndMinigame();
    }
}
