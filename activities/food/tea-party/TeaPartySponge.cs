using System.Numerics;
using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>Washes plates. A child takes it, or rubs a plate with the bare finger, and it comes.</summary>
public sealed class TeaPartySponge : Component
{
    const float ReturnSeconds = 0.3f;

    Vector2 defaultPosition;
    Tween? flight;

    /// <summary>On the sponge and on the plate.</summary>
    public required EventTrigger[] triggers;

    protected override void OnCreate()
    {
        defaultPosition = Transform.Anchored;
        Get<EventTrigger>()!.On(PointerKind.Click, pointer =>
        {
            // Who moves it needs no hand.
            if (!pointer.IsDragging)
                TeaPartyGameController.Instance?.Tutorial.ShowMove();
        });
        foreach (var trigger in triggers)
        {
            trigger.On(PointerKind.BeginDrag, pointer => TeaPartyGameController.Instance?.OnSpongeDragBegin(pointer))
                .On(PointerKind.Drag, pointer => TeaPartyGameController.Instance?.OnSpongeDrag(pointer))
                .On(PointerKind.EndDrag, pointer => TeaPartyGameController.Instance?.OnSpongeDragEnd(pointer));
        }
    }

    public void Take() => flight?.Cancel();

    public void ResetPosition() => flight = Tween.Anchored(Object, defaultPosition, ReturnSeconds).Ease(Ease.OutBack);
}
