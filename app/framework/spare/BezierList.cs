using Engine;

namespace QUIB.Framework;

/// <summary>Lays a smooth way through objects of the scene.</summary>
public sealed class BezierList : Component
{
    public required Spline spline;
    public List<SceneObject> transforms = [];

    protected override void OnStart() => spline.Lead(transforms.Select(point => point.Transform.Position));
}
