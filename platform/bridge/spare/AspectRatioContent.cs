using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>What to show, or where, on screens from a certain shape on.</summary>
public sealed record AspectRatioContentItem(float aspect = 0.75f, SceneObject? sceneObject = null,
    Vector2 anchoredPosition = default);

/// <summary>The base of what differs by the screen's shape.</summary>
public abstract class AspectRatioContent : Component
{
    /// <summary>From the squarest to the widest.</summary>
    public AspectRatioContentItem[] aspectRatioItems = [new(1.3f), new(1.6f), new(1.7f)];

    /// <summary>10 keeps one decimal of the screen's ratio.</summary>
    public float rounding = 10;

    protected int aspectIndex;

    /// <summary>The last item whose shape the screen reaches; the first one when it reaches none.</summary>
    public int GetAspectIndex()
    {
        var ratio = MathF.Round(rounding * Screen.Width / Screen.Height) / rounding;
        var reached = Array.FindLastIndex(aspectRatioItems, item => item.aspect <= ratio);
        return aspectIndex = reached < 0 ? aspectIndex : reached;
    }

    protected abstract void Apply(int index);
}

/// <summary>Shows the one object that is made for the screen's shape.</summary>
public sealed class AspectRatioSpecificContent : AspectRatioContent
{
    protected override void OnCreate() => Apply(GetAspectIndex());

    protected override void Apply(int index)
    {
        if (index >= aspectRatioItems.Length)
            return;
        var chosen = aspectRatioItems[index].sceneObject;
        foreach (var item in aspectRatioItems)
            item.sceneObject?.SetActive(item.sceneObject == chosen);
    }
}
