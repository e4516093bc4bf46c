using Engine;

namespace QUIB.Framework;

/// <summary>Follows the finger only while that is inside an area, and while the character is free to move.</summary>
public sealed class PositionLimiterDrag : DragInteraction
{
    public SceneObject? LimiterRect;
    public required IEquipmentUser Character;

    /// <summary>Whoever is seized while busy is not carried off afterwards either.</summary>
    protected override void OnDragBegin(PointerData data)
    {
        if (!Character.usingEquipment)
            base.OnDragBegin(data);
    }

    protected override void OnDrag(PointerData data)
    {
        if (!IsDragging || Character.usingEquipment)
            return;
        if (container.Exists() && LimiterRect.Exists() && LimiterRect.Transform.IsUnder(data.Position, View))
            Transform.Position = View.ToWorld(data.Position) with { Z = 0 };
        LookForTarget(data);
    }
}
