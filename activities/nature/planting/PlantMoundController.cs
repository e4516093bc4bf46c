using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>A mound of soil. It takes one seed, and lets it grow for as long as there is water.</summary>
public sealed class PlantMoundController : Component
{
    /// <summary>How fast the soil turns dark.</summary>
    const float SecondsToSoak = 0.8f;

    const float SecondsToClose = 0.25f;

    static readonly ParticleLook Crumbs = ParticleLook.DustPuff with
    {
        Colours = ["#8a5f3f", "#64422b", "#a5754e"],
        Burst = 9,
        Size = (12, 34),
        Gravity = 700,
        Speed = (160, 420),
        Spread = 120,
    };

    static readonly MinMax Size = new(0.88f, 1.08f);
    static readonly MinMax Breadth = new(0.92f, 1.1f);
    static readonly MinMax Lean = new(-5, 5);

    PlantGrow? mPlantAnimation;
    float mWateredTime;

    public required DropTarget Target;

    /// <summary>Waits for a seed.</summary>
    public required SceneObject hole;

    public required Image drySoil;
    public required Image wetSoil;

    /// <summary>Behind the soil, from which the plant comes.</summary>
    public required SceneObject roots;

    /// <summary>Where a can has to be, so that its water falls on the mound.</summary>
    public required SceneObject UnderCan;

    public SceneObject? Held;

    /// <summary>Seconds of water for each step in which the plant grows.</summary>
    public float mNextStageTime = 1;

    public static Signal seedPlanted = new();

    /// <summary>Carries what the plant is now.</summary>
    public static Signal<PlantGrow.GrowthStage> plantStageAdvanced = new();

    /// <summary>None before there is a seed.</summary>
    public Plant? type { get; private set; }

    public bool IsPlanted => type != null;

    public bool IsRipe => mPlantAnimation is { growthStage: PlantGrow.GrowthStage.harvest };

    /// <summary>What has grown here.</summary>
    public PlantFruit? Fruit { get; private set; }

    protected override void OnCreate()
    {
        Target.Takes = _ => !IsPlanted;
        Get<EventTrigger>()!.On(PointerKind.Click, Tap);
    }

    /// <summary>No two neighbours are the same heap.</summary>
    public void SetLook(int look)
    {
        drySoil.Sprite = Resources.Sprite($"planting/mound-{look}");
        wetSoil.Sprite = Resources.Sprite($"planting/mound-{look}-wet");
    }

    public void Plant(Plant plant)
    {
        type = plant;
        // The seed falls in first.
        Tween.Scale(hole, 0, SecondsToClose).After(SecondsToClose);
        var it = PlantGrow.Blueprint(plant).CopyTo(roots);
        mPlantAnimation = it.Get<PlantGrow>()!;
        Fruit = it.Get<PlantFruit>()!;
        Fruit.Init(plant, Held!);
        // Each is a little different: taller or broader, leaning, or the other way round.
        var size = Size.Draw();
        it.Transform.LocalScale = new((Game.Chance.Next(2) * 2 - 1) * size * Breadth.Draw(), size, 1);
        it.Turned(Lean.Draw());
        seedPlanted.Raise();
    }

    /// <summary>Gets water for so long.</summary>
    public void Water(float seconds)
    {
        if (!IsPlanted || IsRipe)
            return;
        wetSoil.Alpha = MathF.Min(1, wetSoil.Alpha + seconds / SecondsToSoak);
        mWateredTime += seconds;
        if (mWateredTime < mNextStageTime)
            return;
        mWateredTime = 0;
        mPlantAnimation!.Grow();
        Burst.At(hole, Crumbs);
        plantStageAdvanced.Raise(mPlantAnimation.growthStage);
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        PressAnimation.SquashAndStretch(Object);
        PlantGameController.tapped.Raise();
    }
}
