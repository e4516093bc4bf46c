using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>A bottle, which is poured where it is dropped.</summary>
public sealed class SmoothieMakerLiquidIngredient : SmoothieMakerIngredient
{
    public required Image baseImage;

    public Colour LiquidColor;

    public event Action<SmoothieMakerLiquidIngredient>? LiquidAddedToBlender;

    protected override void Place() => LiquidAddedToBlender.Raise(this);
}
