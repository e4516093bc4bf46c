namespace QUIB.Activities.TidyUp;

public partial class TidyUpSortToZone
{
    /// <summary>Takes all toys out of the game.</summary>
    public virtual void Reset()
    {
        foreach (var toy in OwnedItems)
            toy.Object.Destroy();
        OwnedItems.Clear();
    }
}
