using System.Globalization;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>A line of a written shopping list, to be ticked off.</summary>
public sealed class ShoppingListItem : Component
{
    public required Image itemImage;
    public required Text amountLabel;
    public required Toggle toggle;

    public void InitWithItem(ShoppingGameChallenge challenge)
    {
        itemImage.Sprite = challenge.item.Item;
        amountLabel.Content = challenge.amount.ToString(CultureInfo.InvariantCulture);
    }

    public void Check() => toggle.IsOn = true;
}
