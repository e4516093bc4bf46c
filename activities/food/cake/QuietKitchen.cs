using Engine;

namespace QUIB.Activities.Cake;

/// <summary>
/// The kitchen is over once the cake goes into the oven: nobody moves there unseen, and its walls catch no finger meant for
/// the cake.
/// </summary>
public sealed class QuietKitchen : Component
{
    protected override void OnCreate()
    {
        BrithdayCakePouringStage.StageComplete += Leave;
        BirthdayCakeDecorationStage.DecorationStageBegins += Leave;
    }

    void Leave() => Object.SetActive(false);
}
