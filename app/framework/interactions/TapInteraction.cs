/*
 * Turns a press, a release or a button click, as tapMode says, into a tap. Register connects the
 * chosen input to Tap, which stops if a drag blocks it; otherwise it calls Completed, starts the
 * animation and only then raises OnTap.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Answers a tap with a short movement: <c>door.With&lt;EventTrigger&gt;().With&lt;TapInteraction&gt;()</c>.</summary>
public class TapInteraction : ActivityInteraction
{
    public enum TapRegisterMode { PointerDown, PointerUp, Button }

    DragInteraction? dragInteraction;

    public TapRegisterMode tapMode;
    public TapAnimationData animationData = TapAnimationData.Default;

    public event Action? OnTap;

    protected override void Register()
    {
        dragInteraction = Get<DragInteraction>();
        if (tapMode == TapRegisterMode.Button)
        {
            if (Get<Button>() is { } button)
                button.Clicked += Tap;
            // Leaving here keeps button mode from adding a trigger entry too, which would call Tap
            // from a second source.
            return;
        }
        AddTriggerEntry(tapMode == TapRegisterMode.PointerDown ? PointerKind.Down : PointerKind.Up, Tap);
    }

    protected override void OnDestroy() => OnTap = null;

    /// <summary>Does nothing while the object is being dragged.</summary>
    public void Tap()
    {
        // The drag may have come to the object later.
        dragInteraction ??= Get<DragInteraction>();
        // The pattern does not match null, so an object without a drag goes on to the tap.
        if (dragInteraction is { BlockTap: true })
            return;
        Completed();
        InteractionAnimations.AnimateTap(Object, animationData);
        OnTap.Raise();
    }

    public void AddCallback(Action action) => OnTap += action;

    void Tap(PointerData pointer) => Tap();
}
