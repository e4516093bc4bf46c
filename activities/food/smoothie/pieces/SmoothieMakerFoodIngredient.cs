using Engine;

namespace QUIB.Activities.Smoothie;

public sealed class SmoothieMakerFoodIngredient : SmoothieMakerSupply
{
    /// <summary>What it gives the smoothie.</summary>
    public Colour FoodColor;

    public event Action<SmoothieMakerFoodIngredient>? FoodAddedToBlender;

    /// <summary>Somebody has begun to drag a food.</summary>
    public static Signal FoodDragged = new();

    protected override void DragBegins(PointerData pointer)
    {
        FoodDragged.Raise();
        base.DragBegins(pointer);
    }

    protected override void Place()
    {
        // The blender takes a likeness from where it was dropped.
        FoodAddedToBlender.Raise(this);
        ComeHome();
    }
}
