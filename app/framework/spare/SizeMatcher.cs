using Engine;

namespace QUIB.Framework;

/// <summary>Keeps its object at least as large as another one, in layout groups.</summary>
public sealed class SizeMatcher : Component
{
    public required SceneObject target;

    protected override void OnStart() => UpdateSize();

    protected override void OnFrame() => UpdateSize();

    public void UpdateSize()
    {
        if (Get<LayoutElement>() is { } element && target.Exists())
            (element.MinWidth, element.MinHeight) = (target.Transform.Width, target.Transform.Height);
    }
}
