using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Beside the table. Who is let go here slides down behind it.</summary>
public sealed class ThrowOffTableArea : Component
{
    public required SceneObject BehindTable;

    public void ThrowOffGuinaPig(GuineaPigOnTable guineaPigOnTable) => guineaPigOnTable.Object.SetParent(BehindTable);
}
