using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Beside the table. Who is let go here slides down, out of sight behind the edge of the area.</summary>
public sealed class ThrowOffTableArea : Component
{
    public void ThrowOffGuinaPig(GuineaPigOnTable guineaPigOnTable) => guineaPigOnTable.Object.SetParent(Object);
}
