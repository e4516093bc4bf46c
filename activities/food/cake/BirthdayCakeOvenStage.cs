/*
 * Gives each knob a target and another symbol to start from, shows the targets on the recipe card,
 * and ends the stage when all knobs stand right. Each finished turn comes back through
 * knobCycleComplete to KnobCycleComplete, which clears the hint, checks all knobs and at last runs
 * Complete. Knobs, symbol groups and recipe symbols belong together by index, so the other two
 * lists must be at least as long as the knobs.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// A stage that a kitchen may have beside the timer: four knobs are turned until their symbols are those of the recipe.
/// </summary>
public sealed class BirthdayCakeOvenStage : Component
{
    const float SecondsToEnd = 1;
    const float SecondsToShow = 2.5f;

    static readonly PerRun<bool> hasDoneOvenTutorial = new();

    /// <summary>The knob at which the hint points.</summary>
    BirthdayCakeOvenKnobGroup? tutorialKnob;

    public required BirthdayCakeOvenRecipeCard recipeCard;
    public required IReadOnlyList<BirthdayCakeOvenKnobGroup> knobs;

    /// <summary>One for each knob.</summary>
    public required IReadOnlyList<BirthdayCakeOvenSymbolGroup> symbolGroups;

    public required SceneObject hintObject;

    public Tutorial? tutorial;

    public static Signal StageComplete = new();
    public static Signal OvenSceneBegins = new();

    protected override void OnStart()
    {
        for (var i = 0; i < knobs.Count; i++)
        {
            var symbols = symbolGroups[i].symbolList;
            var target = Game.Chance.Next(symbols.Count);
            // Any but the target: no knob is right from the start.
            var start = (target + Game.Chance.Next(1, symbols.Count)) % symbols.Count;
            // With three symbols and target 2 the random step is 1 or 2, so the start is 0 or 1.
            knobs[i].Initialize(start, target, symbols);
            knobs[i].knobCycleComplete += KnobCycleComplete;
            recipeCard.recipeSymbols[i].Sprite = symbols[target];
        }
        if (!hasDoneOvenTutorial.Value)
            MoveHintToUnsolvedButton();
        tutorial?.Guide(new GameStep { NextMove = NextMove, Say = () => CakeHelp.Say("oven"), SecondsToLesson = SecondsToShow });
        OvenSceneBegins.Raise();
    }

    Way? NextMove() => knobs.FirstOrDefault(knob => !knob.KnobOnTarget()) is { } knob ? new Way.Tap(knob.knobImage) : null;

    public void HintButtonPressed()
    {
        if (!hintObject.IsActive)
            MoveHintToUnsolvedButton();
    }

    public void MoveHintToUnsolvedButton()
    {
        tutorialKnob = knobs.FirstOrDefault(knob => !knob.KnobOnTarget());
        if (tutorialKnob == null)
            return;
        hintObject.Transform.Position = tutorialKnob.knobImage.Transform.Position;
        hintObject.SetActive(true);
    }

    public void KnobCycleComplete()
    {
        if (tutorialKnob?.KnobOnTarget() == true)
        {
            hasDoneOvenTutorial.Value = true;
            hintObject.SetActive(false);
        }
        // A knob's index moves on at the tap, before its mark has turned, so IsTurning holds the
        // end back until the last knob stands.
        if (!knobs.All(knob => knob.KnobOnTarget() && !knob.IsTurning))
            return;
        // CompleteCycle has just freed the knob that called, and another tap before StageComplete
        // would turn it off its target.
        foreach (var knob in knobs)
            knob.knobButton.IsInteractable = false;
        Run(Complete());
    }

    IEnumerator<Wait> Complete()
    {
        yield return Wait.Seconds(SecondsToEnd);
        StageComplete.Raise();
    }
}
