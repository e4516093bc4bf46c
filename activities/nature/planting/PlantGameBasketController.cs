using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>A basket for one kind of plant. What comes into it lies there, behind its front.</summary>
public sealed class PlantGameBasketController : Component
{
    const float ExpandScale = 1.2f;
    const float BounceSeconds = 0.4f;

    int count;

    public required DropTarget Target;

    /// <summary>Where things lie, in the order in which they come.</summary>
    public required SceneObject[] heap;

    public required Image logoImage;

    public Plant mType { get; private set; } = null!;

    protected override void OnCreate()
    {
        Target.Takes = thing => thing.Get<PlantFruit>()!.mType == mType;
        Target.Took += Fill;
        Target.Refused += Refuse;
        Target.Spot = heap[0];
    }

    public void InitWithType(Plant plant)
    {
        mType = plant;
        logoImage.Sprite = Resources.Sprite($"planting/{plant.pictures}/logo");
    }

    void Fill(DragOnto fruit)
    {
        Target.Spot = heap[++count % heap.Length];
        Bounce();
    }

    void Refuse(DragOnto fruit) => Bounce();

    void Bounce()
    {
        Tween.Scale(Object, ExpandScale, BounceSeconds / 2).Ease(Ease.InOutSine);
        Tween.Scale(Object, 1, BounceSeconds / 2).Ease(Ease.InOutSine).After(BounceSeconds / 2);
    }
}
