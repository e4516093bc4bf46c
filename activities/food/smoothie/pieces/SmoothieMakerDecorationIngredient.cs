/*
 * Hands itself to the listeners of DecorationAddedToGlass when it is dropped on its target, and
 * only then goes home.
 */
using Engine;

namespace QUIB.Activities.Smoothie;

public sealed class SmoothieMakerDecorationIngredient : SmoothieMakerSupply
{
    public event Action<SmoothieMakerDecorationIngredient>? DecorationAddedToGlass;

    /// <summary>What the glass shows of it.</summary>
    public Sprite? InGlassSprite => dragAndDropImage.Sprite;

    protected override void Place()
    {
        DecorationAddedToGlass.Raise(this);
        ComeHome();
    }
}
