using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>Knows which dinosaur a visitor was dropped on.</summary>
public sealed class DinoParkDragManager : Singleton<DinoParkDragManager>
{
    public required List<DinoParkEquipment> Attractions;

    /// <summary>Whether a dinosaur was there to take them. The first one counts where two are side by side.</summary>
    public bool OnDrag(DinoParkCharacter visitor)
    {
        var point = Camera.Main.ToScreen(visitor.Transform.Position);
        if (Attractions.Find(attraction => attraction.DragArea.Transform.IsUnder(point)) is not { } attraction)
            return false;
        attraction.UseEquipment();
        return true;
    }
}
