/*
 * Drives one hiding place by signals: the countdown starts random giggles, a hint causes a quick
 * hop, a first touch the leap to revealTarget, and the end of the level endless hops. Generate
 * must run after a friend is placed here; until then character is null and the handlers do
 * nothing. The signals are static and reach every place, so handlers compare the friend they carry
 * with their own. The flags hasBeenRevealed and hopping keep these movements from disturbing each
 * other.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.HideAndSeek.HidingSpotCharacterController;

namespace QUIB.Activities.HideAndSeek;

/// <summary>The life of whoever hides in a place: peeps out, hops and giggles now and then, leaps out when found.</summary>
public sealed class HidingCharacterTransition : Component
{
    const float HopHeight = 40;
    const float HopSeconds = 0.2f;
    const float ChanceOfHop = 0.35f;
    const float SecondsToGiggle = 1;

    static readonly MinMax BetweenGiggles = new(5, 30);
    static readonly MinMax BetweenCheers = new(1, 1.5f);
    static readonly MinMax HintDelay = new(0.05f, 0.1f);

    HidingSpotCharacterController? character;
    bool hasBeenRevealed;
    /// <summary>
    /// True from take-off to landing. A second hop begun 20 units up would take that height for the
    /// ground and leave the friend 20 too high.
    /// </summary>
    bool hopping;

    public required SceneObject revealTarget;

    /// <summary>Seconds of the leap.</summary>
    public float revealTime = 0.3f;

    /// <summary>Somebody has landed in front of their place; carries their index.</summary>
    public static Signal<int> transitionCompleted = new();

    /// <summary>Somebody hops or giggles behind their place.</summary>
    public static Signal<HidingSpotCharacterController> sound = new();

    protected override void OnCreate()
    {
        selected += OnCharacterSelected;
        greeted += OnCharacterGreeted;
        CountdownController.countdownCompleted += OnCountdownComplete;
        HintButtonController.hintClicked += HintButtonGiggle;
        HideAndSeekGameController.levelComplete += Celebration;
    }

    /// <summary>Somebody hides here.</summary>
    public void Generate()
    {
        character = Object.Find<HidingSpotCharacterController>();
        // Mirrors the friend if the leap goes to the right. The scale is multiplied, so a second
        // call for the same friend would turn them back.
        if (revealTarget.Transform.LocalX > 0)
            character!.Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    void OnCharacterSelected(HidingSpotCharacterController found)
    {
        if (found == character)
            Reveal(found);
    }

    void OnCharacterGreeted(HidingSpotCharacterController found)
    {
        // During the leap a hop would read a height in mid-air as its ground, so a touch is
        // ignored until the friend has landed.
        if (found == character && !Tween.IsTweening(found.Object))
            DoHopAction();
    }

    void Reveal(HidingSpotCharacterController found)
    {
        // Set before PlayFound, which then returns to idle instead of peeking.
        hasBeenRevealed = true;
        // A hop would come down where it began.
        Tween.CancelAll(found.Object);
        // Cleared here, so that later hops don't depend on the callback of the one just cancelled.
        hopping = false;
        Object.FindAbove<HideAndSeekLevelController>()!.BringForward(found.Object, revealTarget);

        // Read after BringForward, and both ends relative to the parent the friend has by then, so
        // the two halves of the leap share one space.
        var from = found.Transform.LocalPosition;
        var to = found.Transform.Parent!.ToLocal(revealTarget.Transform.Position);
        // From (0, 0) to (100, 20) the top lies at (50, 50): the middle (50, 10) raised by 40.
        // Each half takes 0.15 of the 0.3 seconds.
        Tween.MoveLocal(found.Object, (from + to) / 2 + new Vector3(0, HopHeight, 0), revealTime / 2).Ease(Ease.OutQuad);
        Tween.MoveLocal(found.Object, to, revealTime / 2).Ease(Ease.InQuad).After(revealTime / 2)
            .OnComplete(() => transitionCompleted.Raise(found.index));
        PlayFound();
        Burst.At(found.Object, HideAndSeekScene.Stars);
    }

    void PlayFound() =>
        character!.skeletonGraphic.AnimationState!.PlayOnce(foundAnimation, hasBeenRevealed ? idleAnimation : PeekAnimation);

    void DoHopAction()
    {
        if (character == null || hopping)
            return;
        hopping = true;
        var (it, ground) = (character.Object, character.Transform.LocalY);
        Tween.LocalY(it, ground + HopHeight, HopSeconds).Ease(Ease.OutQuad);
        Tween.LocalY(it, ground, HopSeconds).Ease(Ease.InQuad).After(HopSeconds).OnComplete(() => hopping = false);
        PlayFound();
        sound.Raise(character);
    }

    void HintButtonGiggle()
    {
        // The friend may be found during the short delay, so HopUnlessFound asks again.
        if (character != null && !hasBeenRevealed)
            Delay(HintDelay.Draw(), HopUnlessFound);
    }

    void HopUnlessFound()
    {
        if (!hasBeenRevealed)
            DoHopAction();
    }

    void OnCountdownComplete()
    {
        if (character != null)
            Run(PerformRandomGiggles());
    }

    IEnumerator<Wait> PerformRandomGiggles()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenGiggles.Draw());
            if (hasBeenRevealed)
                yield break;
            // Skips this turn and draws a new pause, as a hint or a greeting has already set the
            // friend moving.
            if (hopping)
                continue;
            if (Game.Chance.NextSingle() < ChanceOfHop)
            {
                DoHopAction();
            }
            else
            {
                PlayFound();
                // DoHopAction raises the sound itself; a giggle without a hop has to do it here.
                sound.Raise(character!);
            }
            yield return Wait.Seconds(SecondsToGiggle);
        }
    }

    void Celebration()
    {
        // Ends the random giggles, so that only the cheering loop moves the friend from now on.
        StopRoutines();
        if (character != null)
            Run(ContinuousHops());
    }

    IEnumerator<Wait> ContinuousHops()
    {
        while (true)
        {
            // Waiting first, for at least a second, lets a last leap of 0.3 seconds land before a
            // hop reads the ground.
            yield return Wait.Seconds(BetweenCheers.Draw());
            DoHopAction();
        }
    }
}
