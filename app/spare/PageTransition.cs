/*
 * Adds a turn and a fading shade to the base transition. SetupProps records the upright rotation
 * once; Reveal turns the page to it while the shade clears, and Conceal turns it away by
 * concealRotationOffset while the shade returns. The objects in concealInTransition are switched
 * along with the page.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Turns a page in and out, with a shade over what lies behind it.</summary>
public class PageTransition : Transition
{
    public Vector3 concealRotationOffset;
    public CanvasGroup? dimmer;
    public float dim = 0.2f;

    /// <summary>Hidden while the page is.</summary>
    public SceneObject[] concealInTransition = [];

    Vector3? originRotation;

    protected override void SetupProps()
    {
        // Null means not yet recorded. A later reading could catch the page turned away and make
        // that its upright position.
        if (originRotation == null)
        {
            originRotation = Transform.LocalEuler;
            dimmer?.Object.SetActive(true);
        }
        base.SetupProps();
    }

    public override void Reveal(bool instant = false)
    {
        base.Reveal();
        // Needs SetupProps to have run by now, for until then originRotation is null.
        Tween.RotateTo(target!, originRotation!.Value, transitionTime).AcrossScenes().Ease(Ease.OutSine)
            .OnComplete(OnRevealComplete);
        if (dimmer.Exists())
        {
            // Starts the shade at full dim, 0.2 unless changed, so that it clears as the page
            // turns in.
            dimmer.Alpha = dim;
            Tween.Alpha(dimmer, 0, transitionTime).AcrossScenes();
        }
        ShowOthers(true);
    }

    public override void Conceal(bool instant = false)
    {
        base.Conceal(instant);
        if (instant)
        {
            if (dimmer.Exists())
                dimmer.Alpha = dim;
        }
        else
        {
            Tween.RotateTo(target!, originRotation!.Value + concealRotationOffset, transitionTime).AcrossScenes()
                .Ease(Ease.OutSine).OnComplete(OnConcealComplete);
            if (dimmer.Exists())
                Tween.Alpha(dimmer, dim, transitionTime).AcrossScenes();
        }
        // Comes right after the tweens start, not when they end, so the others vanish as the page
        // begins to turn.
        ShowOthers(false);
    }

    void ShowOthers(bool show)
    {
        foreach (var it in concealInTransition)
            it.SetActive(show);
    }
}
