using System.Numerics;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>The cart, with places for the goods. When all are taken, the next ones go on top.</summary>
public sealed class ShoppingCartController : Component
{
    int mItemPosIndex;

    /// <summary>Seen from the middle of the cart.</summary>
    public required Vector2[] itemPos;

    /// <summary>What is dropped above it lands in the cart.</summary>
    public required SceneObject opening;

    /// <summary>The side that the child sees, before the goods.</summary>
    public required SceneObject front;

    public Vector2 GetASpot()
    {
        var spot = itemPos[mItemPosIndex];
        mItemPosIndex = (mItemPosIndex + 1) % itemPos.Length;
        return spot;
    }

    public bool IsBelow(SceneObject item)
    {
        var place = opening.Transform.ToLocal(item.Transform.Position);
        return opening.Transform.Rect.Contains(new Vector2(place.X, place.Y));
    }

    public void Take(ShoppingItemController item)
    {
        item.Object.SetParent(Object);
        item.Dropped(GetASpot());
        front.MoveToFront();
    }
}
