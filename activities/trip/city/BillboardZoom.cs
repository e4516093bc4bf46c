using System.Numerics;
using Engine;

namespace QUIB.Activities.Motorhome.City;

/// <summary>Brings a part of the street near, and shows all of it again.</summary>
public sealed class BillboardZoom : Component
{
    public required Vector2 ZoomedPosition;
    public required float ZoomedScale;

    public void ZoomIn()
    {
        Transform.UniformScale = ZoomedScale;
        Transform.Anchored = ZoomedPosition;
    }

    public void ZoomOut(float time)
    {
        Tween.Scale(Object, 1, time).Ease(Ease.InOutQuad);
        Tween.Anchored(Object, Vector2.Zero, time).Ease(Ease.InOutQuad);
    }
}
