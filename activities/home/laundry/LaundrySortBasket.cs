using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>A basket for clean clothes that have something in common.</summary>
public sealed class LaundrySortBasket : LaundryCollection
{
    public required Image BasketImage;
    public required DropTarget Target;

    /// <summary>What belongs in here.</summary>
    public LaundryItemFilter Filter;

    public override void Push(LaundryItem item)
    {
        item.LeapInto(NextPoint, ItemSize, Land);
        Items.Add(item);
    }

    void Land()
    {
        PressAnimation.SquashAndStretch(BasketImage.Object);
        Burst.At(BasketImage.Object, Burst.Click);
    }
}
