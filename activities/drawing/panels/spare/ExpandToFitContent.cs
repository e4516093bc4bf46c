using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A panel that opens until all of its content shows, and closes again.</summary>
public sealed class ExpandToFitContent : Component
{
    Vector2 size;
    bool opened;

    /// <summary>As large as this when open.</summary>
    public required SceneObject content;

    public float transitionTime = 0.5f;

    public event Action? expanded;
    public event Action? contracted;

    protected override void OnStart() => size = Transform.SizeDelta;

    public void Toggle()
    {
        if (opened)
            Contract();
        else
            Expand();
    }

    public void Expand()
    {
        opened = true;
        Tween.Size(Object, content.Transform.Size, transitionTime).Ease(Ease.OutBack);
        expanded.Raise();
    }

    public void Contract()
    {
        opened = false;
        Tween.Size(Object, size, transitionTime / 2).Ease(Ease.InBack);
        contracted.Raise();
    }
}
