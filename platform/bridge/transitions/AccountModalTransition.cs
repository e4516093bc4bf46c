using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Fades a dialog's body while it drifts in from the left or out to the right.</summary>
public class AccountModalTransition : FadeTransition
{
    const float Way = 100;

    public override void Reveal(bool instant = false)
    {
        NoteReveal();
        SetupProps();
        if (!group.Exists())
            return;
        Tween.CancelAll(group.Object);
        group.Object.Transform.LocalPosition = new(-Way, 0, 0);
        Tween.Alpha(group, 1, transitionTime).AcrossScenes().OnComplete(ShowCompletely);
        Tween.MoveLocal(group.Object, Vector3.Zero, transitionTime).AcrossScenes().Ease(Ease.InOutSine);
    }

    public override void Conceal(bool instant = false)
    {
        if (!group.Exists())
            return;
        // Else the end of a reveal under way would let an unseen dialog catch fingers.
        Tween.CancelAll(group.Object);
        group.BlocksTouch = false;
        Tween.Alpha(group, 0, transitionTime).AcrossScenes().OnComplete(OnConcealComplete);
        Tween.MoveLocal(group.Object, new Vector3(Way, 0, 0), transitionTime).AcrossScenes().Ease(Ease.InOutSine);
    }

    void ShowCompletely()
    {
        group!.BlocksTouch = true;
        OnRevealComplete();
    }
}
