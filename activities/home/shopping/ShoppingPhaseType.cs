namespace QUIB.Activities.Shopping;

public enum ShoppingPhaseType
{
    /// <summary>Goods go from the shelves into the cart.</summary>
    Shopping,

    /// <summary>They are counted at the register.</summary>
    CashRegister,

    /// <summary>They are packed.</summary>
    Basket,
}
