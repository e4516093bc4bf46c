using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>A basket for one kind of plant. What comes into it falls behind its front, and then is one of many.</summary>
public sealed class PlantGameBasketController : Component
{
    public required DropTarget Target;
    public required PlantingBasket plantingBasket;

    public required Image logoImage;

    public Plant mType { get; private set; } = null!;

    protected override void OnCreate()
    {
        Target.Takes = thing => thing.Get<PlantFruit>()!.mType == mType;
        Target.Took += fruit => fruit.Settled += Fill;
        Target.Refused += _ => plantingBasket.Bounce();
    }

    /// <param name="goal">How many will come.</param>
    public void InitWithType(Plant plant, int goal)
    {
        mType = plant;
        plantingBasket.NeedAlmostFull = goal > 2;
        logoImage.Sprite = Resources.Sprite($"planting/{plant.pictures}/logo");
        var fruit = Resources.Sprite($"planting/{plant.pictures}/fruit");
        foreach (var image in plantingBasket.Object.FindAll<Image>(inactive: true).Where(image => image.Object.Name == "Fruit"))
            image.Sprite = fruit;
    }

    void Fill(DragOnto fruit)
    {
        fruit.Object.SetActive(false);
        plantingBasket.Fill();
    }
}
