using System.Numerics;
using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>Washes plates. A child takes it, or rubs a plate with the bare finger, and it comes.</summary>
public sealed class TeaPartySponge : Component
{
    const float ReturnSeconds = 0.3f;

    Vector2 defaultPosition;
    Tween? flight;

    /// <summary>Gives itself to all its pieces.</summary>
    public TeaPartyGameController controller = null!;

    /// <summary>On the sponge and on the plate.</summary>
    public required EventTrigger[] triggers;

    protected override void OnCreate()
    {
        defaultPosition = Transform.Anchored;
        Get<EventTrigger>()!.On(PointerKind.Click, pointer =>
        {
            // Who moves it needs no hand.
            if (!pointer.IsDragging)
                controller.Tutorial.ShowMove();
        });
        foreach (var trigger in triggers)
        {
            trigger.On(PointerKind.BeginDrag, pointer => controller.OnSpongeDragBegin(pointer))
                .On(PointerKind.Drag, pointer => controller.OnSpongeDrag(pointer))
                .On(PointerKind.EndDrag, pointer => controller.OnSpongeDragEnd(pointer));
        }
    }

    public void Take() => flight?.Cancel();

    public void ResetPosition() => flight = Tween.Anchored(Object, defaultPosition, ReturnSeconds).Ease(Ease.OutBack);
}
