/*
 * Slides a drawer between its origin and its concealed offset with a bounce at the ends of the
 * tweens. Both ways call SetupProps before they use the origin.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Lets a drawer bounce as it stops.</summary>
public class DrawerTransition : Transition
{
    public override void Reveal(bool instant = false)
    {
        NoteReveal();
        SetupProps();
        // Stops a conceal still under way, which would otherwise pull the drawer back.
        Tween.CancelAll(target);
        Tween.MoveLocal(target!, originPosition, transitionTime).AcrossScenes().Ease(Ease.OutBounce).OnComplete(OnRevealComplete);
    }

    public override void Conceal(bool instant = false)
    {
        SetupProps();
        Tween.CancelAll(target);
        var hidden = originPosition + concealPositionOffset;
        if (instant)
            target!.Transform.LocalPosition = hidden;
        else
            Tween.MoveLocal(target!, hidden, transitionTime).AcrossScenes().Ease(Ease.InBounce).OnComplete(OnConcealComplete);
    }
}
