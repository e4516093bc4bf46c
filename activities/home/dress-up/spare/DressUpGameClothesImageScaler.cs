using System.Numerics;
using Engine;

namespace QUIB.Activities.DressUp;

/// <summary>Keeps a garment's picture in proportion to the figure on which it hangs, by the width of that.</summary>
public sealed class DressUpGameClothesImageScaler : Component
{
    SceneObject? parent;
    Vector2 parentRefSize;
    Vector2 myRefSize;
    Vector2 myRefAnchoredPos;

    /// <summary>The figure takes its size after its creation.</summary>
    bool waitAFrameForInitialization = true;

    /// <summary>From now on the present sizes belong together.</summary>
    public void RefreshRefences()
    {
        parent = Object.Parent;
        (parentRefSize, myRefSize, myRefAnchoredPos) = (parent!.Transform.Size, Transform.Size, Transform.Anchored);
    }

    protected override void OnFrame()
    {
        if (waitAFrameForInitialization || Object.Parent == null)
        {
            waitAFrameForInitialization = false;
            return;
        }
        if (parent != Object.Parent)
            RefreshRefences();
        if (parent!.Transform.Size == parentRefSize)
            return;
        var factor = parent.Transform.Width / parentRefSize.X;
        (Transform.Anchored, Transform.Size) = (factor * myRefAnchoredPos, factor * myRefSize);
    }
}
