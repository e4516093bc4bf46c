using Engine;

namespace QUIB.Activities.Garage;

/// <summary>New parts and tools lie in it, each in a slot of its own.</summary>
public sealed class HobbardGaragePanel : Component
{
    const float SlotHeight = 262;
    const float ItemSize = 200;

    readonly Dictionary<SceneObject, SceneObject> itemToContainerLookup = [];

    /// <summary>The middle of the first slot.</summary>
    public required float Top;

    public void AddItem(SceneObject item)
    {
        var slot = Object.Child("Slot").At(0, Top - SlotHeight * itemToContainerLookup.Count).Picture("garage/slot");
        itemToContainerLookup.Add(item, slot);
        item.SetParent(slot, keepWorld: false);
        item.SetActive(true);
        item.At(0, 0).Scaled(ItemSize / MathF.Max(item.Transform.Width, item.Transform.Height));
    }

    public void RemoveItemContainer(SceneObject item)
    {
        var slot = itemToContainerLookup[item];
        Tween.Scale(slot, 0, 0.3f).Ease(Ease.InBack);
    }
}
