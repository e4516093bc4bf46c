/*
 * Animates the alpha of a canvas group, looked up on the target when none is set. Both directions
 * cancel the running tween first, so two fades never pull at the same alpha.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Fades a canvas group in and out; it catches fingers only while it shows.</summary>
public class FadeTransition : Transition
{
    public CanvasGroup? group;

    protected override void SetupProps()
    {
        base.SetupProps();
        group ??= target!.Get<CanvasGroup>();
    }

    public override void Reveal(bool instant = false)
    {
        // The base's Reveal is not called here, so a reveal before the start must be noted for
        // OnStart to repeat it after hiding.
        NoteReveal();
        SetupProps();
        if (!group.Exists())
            return;
        group.BlocksTouch = true;
        Tween.CancelAll(group.Object);
        Tween.Alpha(group, 1, transitionTime).AcrossScenes().Ease(easing).OnComplete(OnRevealComplete);
    }

    public override void Conceal(bool instant = false)
    {
        if (!group.Exists())
            return;
        group.BlocksTouch = false;
        Tween.CancelAll(group.Object);
        // An instant hide raises no concealCompleted, so hiding at the start does not count as a
        // dialog closing.
        if (instant)
            group.Alpha = 0;
        else
            Tween.Alpha(group, 0, transitionTime).AcrossScenes().Ease(easing).OnComplete(OnConcealComplete);
    }
}
