using System.Numerics;
using Engine;

namespace QUIB.Activities.Motorhome.City;

/// <summary>Brings a part of the street near, and shows all of it again.</summary>
public sealed class BillboardZoom : Component
{
    public required Vector2 ZoomedPosition;
    public required float ZoomedScale;

    public void ZoomIn(float time) => Zoom(ZoomedScale, ZoomedPosition, time);

    public void ZoomOut(float time) => Zoom(1, Vector2.Zero, time);

    void Zoom(float scale, Vector2 place, float time)
    {
        Tween.Scale(Object, scale, time).Ease(Ease.InOutQuad);
        Tween.Anchored(Object, place, time).Ease(Ease.InOutQuad);
    }
}
