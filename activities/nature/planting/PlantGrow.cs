using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>The figure of a plant, from the seed under the ground to the fruit in a hand.</summary>
public sealed class PlantGrow : Component
{
    const float Width = 110;
    const float Height = 126;

    /// <summary>What it is waiting for.</summary>
    public enum GrowthStage { seed, grow, harvest, finished }

    public GrowthStage growthStage { get; private set; }

    AnimationState Animation => Get<SkeletonGraphic>()!.AnimationState!;

    public static Blueprint Blueprint(Plant plant) => new(plant.name, it =>
    {
        it.Sized(Width, Height).Figure(plant.Figure, "seed");
        it.Transform.Pivot = new(0.5f, 0);
        it.With<EventTrigger>().With<DragOnto>(drag => drag.Enabled = false).With<PlantGrow>().With<PlantFruit>();
    });

    /// <summary>The next step: two leaves, or all that it can be.</summary>
    public void Grow()
    {
        var step = growthStage == GrowthStage.seed ? "sprout" : "grow";
        Animation.PlayOnce(step, step + "-idle");
        growthStage++;
    }

    /// <summary>Comes out of the soil.</summary>
    public void PullOut()
    {
        Animation.SetAnimation(0, "harvest", loop: false);
        growthStage = GrowthStage.finished;
    }

    /// <summary>Stands in the soil again, as if nothing had happened.</summary>
    public void SetPlantGrowIdle()
    {
        Animation.SetAnimation(0, "grow-idle", loop: true);
        growthStage = GrowthStage.harvest;
    }
}
