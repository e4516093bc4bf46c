/*
 * Dresses the figure at the snack table once base.OnCreate has run, as the skeleton must exist by
 * then, and answers good snacks with "bite", bad ones with "surprise".
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>Eats what is good for teeth.</summary>
public sealed class SnackTaster : Onlooker
{
    public required string[] Clothes;

    protected override void OnCreate()
    {
        base.OnCreate();
        Array.ForEach(Clothes, Get<SkeletonGraphic>()!.Skeleton!.PutOn);
    }

    protected override void OnStart()
    {
        BrushingTeethFoodPage.goodSnackSelected += Eat;
        BrushingTeethFoodPage.badSnackSelected += Wonder;
    }

    void Eat() => React("bite");

    void Wonder() => React("surprise");
}
