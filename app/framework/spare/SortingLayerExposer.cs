using Engine;

namespace QUIB.Framework;

/// <summary>Gives the picture on its object a place in the drawing order, once.</summary>
public sealed class SortingLayerExposer : Component
{
    bool assigned;

    public string SortingLayerName = SortingLayers.Default;
    public int OrderInLayer;

    protected override void OnStart() => AssignSorting();

    public void AssignSorting()
    {
        if (assigned || Get<Graphic>() is not { } picture)
            return;
        (picture.SortingLayer, picture.SortingOrder) = (SortingLayerName, OrderInLayer);
        assigned = true;
    }
}
