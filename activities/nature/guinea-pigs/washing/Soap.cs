using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// Lies on the sink while somebody washes, and comes to lie there again wherever it is let go. Rubbed over hands, it makes
/// bubbles.
/// </summary>
public sealed class Soap : Component
{
    /// <summary>From its middle to that of the hands, in units of the canvas.</summary>
    const float Reach = 75;

    const float FallSeconds = 0.35f;

    Vector2 place;
    Tween? fall;

    public required WashHandCharacter[] Washers;

    /// <summary>Stars around it, for as long as nobody holds it.</summary>
    public required SceneObject hintStars;

    /// <summary>How far along the sink it may lie, to the left of its first place.</summary>
    public required float RoomOnSink;

    public void Show()
    {
        Object.SetActive(true);
        Burst.At(Object, Burst.Click);
    }

    public void Hide()
    {
        Burst.At(Object, Burst.Click);
        Object.SetActive(false);
    }

    protected override void OnCreate()
    {
        place = new(Transform.LocalPosition.X, Transform.LocalPosition.Y);
        var drag = Get<DragOnto>()!;
        drag.Missed += LieDown;
        drag.PickedUp += Catch;
    }

    protected override void OnFrame()
    {
        var isHeld = Get<DragOnto>()!.IsHeld;
        hintStars.SetActive(!isHeld);
        foreach (var washer in Washers)
        {
            var hands = washer.dirtyHands;
            if (isHeld && washer.IsWashing && Vector3.Distance(Place(Object), Place(hands.Object)) < Reach)
                hands.WashHand();
            hands.targetHintStars.SetActive(isHeld && washer.IsWashing && !hands.HasBubbles);
        }
    }

    protected override void OnDisable()
    {
        foreach (var washer in Washers)
            washer.dirtyHands.targetHintStars.SetActive(false);
    }

    void LieDown(DragOnto drag)
    {
        var x = Math.Clamp(Transform.LocalPosition.X, place.X - RoomOnSink, place.X);
        fall = Tween.MoveLocal(Object, new Vector2(x, place.Y), FallSeconds).Ease(Ease.OutCubic);
    }

    void Catch(DragOnto drag) => fall?.Cancel();

    /// <summary>On the canvas, whatever carries it.</summary>
    static Vector3 Place(SceneObject it) => TopCanvas.Of(it)!.Transform.ToLocal(it.Transform.WorldCenter);
}
