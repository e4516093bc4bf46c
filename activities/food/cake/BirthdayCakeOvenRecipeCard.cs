using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Shows the symbol to which each knob has to be turned.</summary>
public sealed class BirthdayCakeOvenRecipeCard : Component
{
    public required IReadOnlyList<Image> recipeSymbols;
}
