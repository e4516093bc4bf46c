using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>Lets the tree grow: piece on piece of the trunk, branches to both sides, and the crown with its star.</summary>
public sealed class TreetopTreeController : Component
{
    /// <summary>From one piece of the trunk to the next.</summary>
    const float treeSegmentOffset = 600;
    const float TrunkWidth = 440;

    /// <summary>Height of the lowest piece above the lower edge, and of the lowest branch.</summary>
    const float LowestSegment = 758;
    const float startingY = 700;
    const float ySpacing = 350;

    /// <summary>The right side is a little higher than the left one.</summary>
    const float RightIsHigher = 150;

    const float CrownHeight = 1080;

    /// <summary>The crown hides the end of the trunk.</summary>
    const float CrownIsLower = 250;
    const float SkyAboveCrown = 170;

    /// <summary>Behind the trunk, with its branches in front of it all.</summary>
    public required SceneObject Trunk;

    public required SceneObject Branches;
    public required SceneObject Crown;

    /// <summary>A <see cref="TreetopDecorController"/>.</summary>
    public required Blueprint BranchBlueprint;

    /// <summary>Answers the branches in which something may hide.</summary>
    public List<HiddenItemController> Grow(TreetopGameLevel level, int emptyBranches)
    {
        // One more than is seen holds the crown.
        for (var i = 0; i <= level.treeTopStackingNum; i++)
        {
            Trunk.Child($"Segment {i + 1}").At(Anchor.Bottom, 0, LowestSegment + i * treeSegmentOffset)
                .Sized(TrunkWidth, treeSegmentOffset + 2).Picture("treetop/trunk");
        }
        var top = LowestSegment + level.treeTopStackingNum * treeSegmentOffset;
        top -= CrownIsLower;
        Crown.Transform.AnchoredY = top;
        Transform.Size = new(Transform.Width, top + CrownHeight + SkyAboveCrown);

        var places = new List<HiddenItemController>();
        for (var i = 0; i < level.amountOneSide; i++)
        {
            foreach (var side in (int[])[-1, 1])
            {
                var branch = BranchBlueprint.CopyTo<TreetopDecorController>(Branches);
                branch.Init(i, side);
                branch.Object.At(Anchor.Bottom, 0, startingY + i * ySpacing + (side > 0 ? RightIsHigher : 0));
                if (i >= emptyBranches)
                    places.Add(branch.Get<HiddenItemController>()!);
            }
        }
        return places;
    }
}
