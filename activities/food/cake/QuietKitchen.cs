using Engine;

namespace QUIB.Activities.Cake;

/// <summary>The kitchen is over once the cake goes into the oven: nobody moves there unseen.</summary>
public sealed class QuietKitchen : Component
{
    protected override void OnCreate() => BrithdayCakePouringStage.StageComplete += Leave;

    protected override void OnDestroy() => BrithdayCakePouringStage.StageComplete -= Leave;

    void Leave() => Object.SetActive(false);
}
