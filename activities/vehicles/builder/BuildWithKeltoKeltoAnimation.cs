/*
 * Drives Kelto's figure on animation track 0, with the leaning idle as the state he returns to.
 * Signals from the parts and the game controller start a giggle, a snort or a jump, and the end of
 * an idle loop may start one by chance. When such an animation completes, AnimationState_Complete
 * goes back to the idle.
 */
using Engine;

namespace QUIB.Activities.Builder;

/// <summary>Kelto watches. Now and then he giggles or snorts, and he jumps for joy when a model is ready.</summary>
public sealed class BuildWithKeltoKeltoAnimation : Component
{
    /// <summary>He leans over the table, towards the model.</summary>
    const string MainIdle = "lean-in";
    const string IdleWithEffect = "Kelto_Idle2";
    const string Celebration = "Kelto_Giggle";
    const string Snort = "Kelto_Snort";
    const string EndOfModel = "Kelto_GiggleJump2";

    bool laughedThisSet;

    public required SkeletonGraphic Figure;

    public static Signal KeltoGiggles = new();
    public static Signal KeltoSnorts = new();

    protected override void OnStart()
    {
        Figure.AnimationState!.Start += AnimationState_Start;
        Figure.AnimationState.Complete += AnimationState_Complete;
        BuildWithKeltoBuildPart.PlacedCorrectly += PartPlacedCorrectly;
        BuildWithKeltoGameController.SetComplete += SetComplete;
        BuildWithKeltoGameController.GameComplete += Jump;
        BuildWithKeltoGameController.PlayEncouragement += PlayEncouragement;
        // Comes after the subscriptions, so the handlers are in place before the first animation
        // starts.
        Play(MainIdle, loop: true);
    }

    void AnimationState_Start(AnimationState state, int track)
    {
        // His mouth has a track of its own.
        if (track != 0)
            return;
        switch (state.GetCurrent(0)?.Name)
        {
            case Celebration:
                // Raised from the animation's start and not from the callers, so a snort is
                // announced alike whether chance, a placed part or an encouragement set it off.
                KeltoGiggles.Raise();
                break;
            case Snort:
                KeltoSnorts.Raise();
                break;
        }
    }

    /// <summary>Comes at each loop's end, too.</summary>
    void AnimationState_Complete(AnimationState state, int track, int loops)
    {
        if (track != 0)
            return;
        // Gives 0 to 9. After an idle loop, 0 to 3 play the second idle (40%), 4 a snort (10%),
        // and 5 to 9 match no case, so the loop runs on.
        var chance = Game.Chance.Next(10);
        switch (state.GetCurrent(0)?.Name)
        {
            case MainIdle when chance <= 3:
                Play(IdleWithEffect);
                break;
            case MainIdle when chance == 4:
                Play(Snort);
                break;
            case IdleWithEffect or Celebration or Snort or EndOfModel:
                Play(MainIdle, loop: true);
                break;
        }
    }

    /// <summary>He giggles once for each model at most.</summary>
    void PartPlacedCorrectly()
    {
        if (laughedThisSet)
        {
            // 0 or 1 out of 0 to 3: a snort half of the time. The first giggle below has two
            // chances in five.
            if (Game.Chance.Next(4) <= 1)
                Play(Snort);
        }
        else if (Game.Chance.Next(5) <= 1)
        {
            laughedThisSet = true;
            Play(Celebration);
        }
    }

    void SetComplete()
    {
        // PlacedCorrectly is raised when the last part is let go, before this signal, so the reset
        // already counts for the next model.
        laughedThisSet = false;
        Jump();
    }

    void Jump() => Play(EndOfModel);

    void PlayEncouragement() => Play(Snort);

    void Play(string name, bool loop = false) => Figure.AnimationState!.SetAnimation(0, name, loop);
}
