using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>A knob of the oven: each tap turns it to its next symbol.</summary>
public sealed class BirthdayCakeOvenKnobGroup : Component
{
    const float TurnSeconds = 0.25f;

    IReadOnlyList<Sprite> symbols = [];

    public required Button knobButton;

    /// <summary>The mark that turns; the light stays on the knob.</summary>
    public required SceneObject knobImage;

    /// <summary>Shows the symbol at which the knob stands.</summary>
    public required Image symbolImage;

    public bool IsTurning { get; private set; }

    public int currentIndex { get; private set; }
    public int targetIndex { get; private set; }

    public event Action? knobCycleComplete;

    /// <summary>Says whether a knob that was turned stands right now.</summary>
    public static Signal<bool> CycleOvenKnobCompleted = new();

    protected override void OnStart() => knobButton.Clicked += CycleKnob;

    public void Initialize(int current, int target, IReadOnlyList<Sprite> knobSymbols)
    {
        (currentIndex, targetIndex, symbols) = (current, target, knobSymbols);
        symbolImage.Sprite = symbols[currentIndex];
    }

    public bool KnobOnTarget() => currentIndex == targetIndex;

    public void CycleKnob()
    {
        currentIndex = (currentIndex + 1) % symbols.Count;
        knobButton.IsInteractable = false;
        IsTurning = true;
        Tween.RotateBy(knobImage, -360f / symbols.Count, TurnSeconds).OnComplete(CompleteCycle);
    }

    public void CompleteCycle()
    {
        knobButton.IsInteractable = true;
        IsTurning = false;
        symbolImage.Sprite = symbols[currentIndex];
        if (KnobOnTarget())
            Burst.At(symbolImage.Object, Burst.Click);
        knobCycleComplete.Raise();
        CycleOvenKnobCompleted.Raise(KnobOnTarget());
    }
}
