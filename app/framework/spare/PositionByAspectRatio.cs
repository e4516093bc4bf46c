using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Places its object as the screen's shape asks for.</summary>
public sealed class PositionByAspectRatio : AspectRatioContent
{
    protected override void OnCreate() => Apply(GetAspectIndex());

    protected override void Apply(int index)
    {
        if (index < aspectRatioItems.Length)
            Transform.Anchored = aspectRatioItems[index < 0 ? aspectIndex : index].anchoredPosition;
    }
}
