using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Who stands lower, and so nearer, is drawn in front of the others on the same object.</summary>
public sealed class SortingManager : Component
{
    public bool enableSorting;

    protected override void OnFrame()
    {
        if (enableSorting)
            SortChildrenBaseOnYValue();
    }

    /// <summary>They are nearly in order from the frame before.</summary>
    void SortChildrenBaseOnYValue()
    {
        for (var i = 1; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            var to = i;
            while (to > 0 && Object.Children[to - 1].Transform.Y < child.Transform.Y)
                to--;
            if (to != i)
                child.SiblingIndex = to;
        }
    }
}
