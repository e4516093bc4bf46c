using Engine;

namespace QUIB.Activities.Planting;

/// <summary>A basket that is drawn as a figure, with clips of its own for each kind of plant.</summary>
public sealed class PlantBasket : Component
{
    public enum PlantBasketType { Beet, Dino, Flower, Strawberry }

    bool collected;

    public required SkeletonGraphic skeletonGraphic;
    public PlantBasketType seedType;

    /// <summary>Whether the object is called after the plant.</summary>
    public bool automaticallyName = true;

    AnimationState Figure => skeletonGraphic.AnimationState!;

    protected override void OnCreate() => ChangeType(seedType);

    public void ChangeType(PlantBasketType type)
    {
        seedType = type;
        if (automaticallyName)
            Object.Name = "Basket " + type;
        Figure.SetAnimation(0, $"Basket_Idle_{type}_Empty", loop: false);
        collected = false;
    }

    public void Shake(bool shake)
    {
        Figure.SetAnimation(0, $"Basket_Idle_{seedType}_Full", loop: false);
        if (shake)
            Figure.AddAnimation(1, $"Basket_Shake_{seedType}" + (collected ? "_Full" : ""), loop: false);
    }

    /// <summary>Something has come into the basket.</summary>
    public void Expand(bool shake)
    {
        Figure.SetAnimation(0, $"Basket_Idle_{seedType}_Empty", loop: false);
        if (!shake)
            return;
        Figure.AddAnimation(1, $"Basket_Expand_{seedType}", loop: false);
        collected = true;
    }
}
