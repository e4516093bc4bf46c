using System.Numerics;
using Engine;

namespace QUIB.Activities.TreeTop;

/// <summary>A branch with what grows and hangs there by chance: fruit, a nest, a lantern.</summary>
public sealed class TreetopDecorController : Component
{
    const int Looks = 3;

    /// <summary>How far the middle of a branch is from that of the trunk.</summary>
    const float SideX = 566;

    /// <summary>Holds all places on the branch.</summary>
    public required SceneObject Seats;

    /// <summary>Places for what grows there, on the branch or below it.</summary>
    public required (SceneObject Place, Blueprint[] Kinds)[] availableSpotsForDecor;

    /// <summary>Drawn for the left side.</summary>
    public required SceneObject branchImage;

    /// <summary>Leaves that hide the feet of whoever sits there.</summary>
    public required SceneObject frontImage;

    /// <param name="side">-1 for the left one, 1 for the right one.</param>
    public void Init(int index, int side)
    {
        // Neighbours never look the same.
        var look = (index + (side > 0 ? 1 : 0)) % Looks + 1;
        foreach (var (image, name) in new[] { (branchImage, $"branch-{look}"), (frontImage, $"branch-{look}-front") })
        {
            image.Picture("treetop/" + name);
            image.Transform.LocalScale *= new Vector3(-side, 1, 1);
        }
        // Who sits there is not mirrored.
        foreach (var seat in Seats.Children)
            seat.Transform.AnchoredX *= -side;
        foreach (var it in Object.Children)
            it.Transform.AnchoredX = SideX * side;
    }

    /// <summary>One to four of them; all four are rare.</summary>
    protected override void OnStart()
    {
        var most = availableSpotsForDecor.Length - 1;
        var last = Game.Chance.Next(most + 1);
        if (last == most && Game.Chance.Next(2) == 0)
            last--;
        Game.Chance.Shuffle(availableSpotsForDecor);
        foreach (var (place, kinds) in availableSpotsForDecor[..(last + 1)])
            kinds[Game.Chance.Next(kinds.Length)].CopyTo(place);
    }
}
