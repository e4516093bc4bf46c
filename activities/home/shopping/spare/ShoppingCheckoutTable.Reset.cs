namespace QUIB.Activities.Shopping;

public sealed partial class ShoppingCheckoutTable
{
    /// <summary>Clears the belt when goods were packed by other means.</summary>
    public void ResetBaggingPhase()
    {
        foreach (var item in listOfItems)
            item.SetActive(false);
        listOfItems = [];
    }
}
