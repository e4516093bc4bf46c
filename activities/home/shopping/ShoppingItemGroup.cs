/*
 * Draws a row of goods together and spreads it out again. SetItems takes over a row and forgets
 * the old places, ItemsBunchUp records the places and slides the goods inwards, and ItemsSeperate
 * slides them back. Before any bunching there are no places, so spreading moves nothing.
 */
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>All the goods of one kind, which are carried together.</summary>
public sealed class ShoppingItemGroup : Component
{
    const float Seconds = 0.45f;

    List<float> defaultLocalPositions = [];

    public List<SceneObject> listOfGroupedItems { get; private set; } = [];

    public void SetItems(List<SceneObject> items)
    {
        listOfGroupedItems = items;
        defaultLocalPositions = [];
    }

    /// <summary>On the belt all of them do, and in a hand none.</summary>
    public static void CastShadows(IEnumerable<SceneObject> items, bool areOnBelt)
    {
        foreach (var item in items)
            item.Get<Image>()!.NearGround = areOnBelt ? 1 : 0;
    }

    public void ItemsBunchUp()
    {
        if (defaultLocalPositions.Count == 0)
            defaultLocalPositions = [.. listOfGroupedItems.Select(item => item.Transform.LocalX)];
        // Three goods at -90, 0 and 90 go to -30, 0 and 30.
        foreach (var item in listOfGroupedItems)
            Slide(item, item.Transform.LocalX / listOfGroupedItems.Count);
    }

    public void ItemsSeperate()
    {
        for (var i = 0; i < defaultLocalPositions.Count; i++)
        {
            if (listOfGroupedItems[i].Exists())
                Slide(listOfGroupedItems[i], defaultLocalPositions[i]);
        }
    }

    static void Slide(SceneObject item, float x)
    {
        // A slide still under way would pull against the new one.
        Tween.CancelAll(item);
        Tween.LocalX(item, x, Seconds).Ease(Ease.OutBack);
    }
}
