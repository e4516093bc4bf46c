using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The table in the yard, which has room for one guinea pig.</summary>
public sealed class Table : Component
{
    public required DropTarget Target;

    public bool guineaPigOnTable;

    public event Action<GuineaPigInYard>? GuineaPigPlacedOnTable;

    protected override void OnCreate()
    {
        Target.Takes = _ => !guineaPigOnTable;
        Target.Took += OnDrop;
    }

    void OnDrop(DragOnto guineaPig)
    {
        guineaPigOnTable = true;
        GuineaPigPlacedOnTable.Raise(guineaPig.Get<GuineaPigInYard>()!);
    }
}
