/*
 * Puts objects into fixed slots in order, each at its slot's origin; Zip ends with the shorter
 * list, so surplus objects stay where they were.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>A shelf with fixed places.</summary>
public sealed class ShelvesController : Component
{
    public SceneObject?[] shelfSlots = [];

    public void PlaceItems(IReadOnlyList<SceneObject> objects)
    {
        foreach (var (item, slot) in objects.Zip(shelfSlots))
        {
            if (!slot.Exists())
                continue;
            item.SetParent(slot);
            item.Transform.LocalPosition = Vector3.Zero;
        }
    }
}
