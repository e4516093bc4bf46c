using Engine;

namespace QUIB.Activities.DinoPark;

public abstract partial class DinoParkEquipment
{
    /// <summary>Ends a ride after a while, however long it would be.</summary>
    public IEnumerator<Wait> WaitAndStop(float seconds)
    {
        yield return Wait.Seconds(seconds);
        StopEquipment();
    }
}
