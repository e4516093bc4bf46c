using Engine;

namespace QUIB.Activities.TreeTop;

/// <summary>
/// Lets the tree grow: piece on piece of the winding trunk, with somebody's home in each, branches to both sides, and the crown
/// with its star.
/// </summary>
public sealed class TreetopTreeController : Component
{
    /// <summary>From one piece of the trunk to the next.</summary>
    const float treeSegmentOffset = 600;
    const float TrunkWidth = 520;

    /// <summary>How far the middle of the trunk winds, to the left in the lowest piece and then to the right.</summary>
    const float Winding = 72;

    /// <summary>Height of the lowest piece above the lower edge, and of the lowest branch.</summary>
    const float LowestSegment = 864;
    const float startingY = 780;
    const float ySpacing = 350;

    /// <summary>The right side is a little higher than the left one.</summary>
    const float RightIsHigher = 150;

    const float CrownHeight = 1080;

    /// <summary>The crown hides the end of the trunk.</summary>
    const float CrownIsLower = 250;
    const float SkyAboveCrown = 170;

    public required SceneObject Trunk;
    public required SceneObject Homes;
    public required SceneObject Branches;
    public required SceneObject Crown;

    /// <summary>A <see cref="TreetopDecorController"/>.</summary>
    public required Blueprint BranchBlueprint;

    /// <summary>Each a <see cref="TreetopHideout"/>; they take turns on the way up.</summary>
    public required Blueprint[] HideoutBlueprints;

    /// <summary>Answers the branches in which something may hide.</summary>
    public List<HiddenItemController> Grow(TreetopGameLevel level, int emptyBranches)
    {
        // One more than is seen holds the crown.
        for (var i = 0; i <= level.treeTopStackingNum; i++)
        {
            Trunk.Child($"Segment {i + 1}").At(Anchor.Bottom, 0, LowestSegment + i * treeSegmentOffset)
                .Sized(TrunkWidth, treeSegmentOffset + 2).Picture(i % 2 == 0 ? "treetop/trunk-left" : "treetop/trunk-right");
        }
        // Where the crown begins, nobody could look out.
        for (var i = 0; i < level.treeTopStackingNum - 1; i++)
        {
            var y = LowestSegment + (i + 0.5f) * treeSegmentOffset;
            HideoutBlueprints[i % HideoutBlueprints.Length].CopyTo(Homes).At(Anchor.Bottom, MiddleAt(y), y);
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
                var y = startingY + i * ySpacing + (side > 0 ? RightIsHigher : 0);
                branch.Object.At(Anchor.Bottom, MiddleAt(y), y);
                if (i >= emptyBranches)
                    places.Add(branch.Get<HiddenItemController>()!);
            }
        }
        return places;
    }

    /// <summary>Where the middle of the trunk is at some height.</summary>
    static float MiddleAt(float y) =>
        y < LowestSegment ? 0 : -Winding * MathF.Sin(MathF.PI * (y - LowestSegment) / treeSegmentOffset);
}
