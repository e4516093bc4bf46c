using Engine;

namespace QUIB.Activities.TreeTop;

/// <summary>A branch with what grows and hangs there by chance: fruit, a nest, a lantern.</summary>
public sealed class TreetopDecorController : Component
{
    /// <summary>How far the middle of a branch's picture is from that of the trunk.</summary>
    const float SideX = 510;

    /// <summary>Between what stands on a branch and what hides there.</summary>
    const float Room = 160;

    /// <summary>
    /// How far from the middle of the trunk there is room on each branch, for the places in <see cref="HiddenItemController"/>
    /// and for those here. Further out, a toy might lie under the buttons in the corners of the screen.
    /// </summary>
    static readonly (float[] Items, float[] Decor)[] Looks =
    [
        ([720, 620, 380], [500, 262, 700, 420]), ([600, 440, 310], [520, 250, 560, 390]), ([450, 440, 290], [360, 240, 440, 320]),
    ];

    /// <summary>Places for what grows there, on the branch or below it.</summary>
    public required (SceneObject Place, Blueprint[] Kinds)[] availableSpotsForDecor;

    public required SceneObject branchImage;

    /// <summary>Leaves that hide the feet of whoever sits there.</summary>
    public required SceneObject frontImage;

    /// <param name="side">-1 for the left one, 1 for the right one.</param>
    public void Init(int index, int side)
    {
        // Neighbours never look the same.
        var look = (index + (side > 0 ? 1 : 0)) % Looks.Length;
        var name = $"treetop/branch-{(side > 0 ? "right" : "left")}-{look + 1}";
        branchImage.At(SideX * side, 0).Picture(name);
        frontImage.At(SideX * side, 0).Picture(name + "-front");
        foreach (var (seat, x) in Get<HiddenItemController>()!.availableSpotsForItem.Zip(Looks[look].Items))
            seat.Transform.AnchoredX = x * side;
        foreach (var ((place, _), x) in availableSpotsForDecor.Zip(Looks[look].Decor))
            place.Transform.AnchoredX = x * side;
    }

    /// <summary>One to four of them; all four are rare. Nothing stands in the way of what is hidden here.</summary>
    protected override void OnStart()
    {
        var most = availableSpotsForDecor.Length - 1;
        var last = Game.Chance.Next(most + 1);
        if (last == most && Game.Chance.Next(2) == 0)
            last--;
        Game.Chance.Shuffle(availableSpotsForDecor);
        foreach (var (place, kinds) in availableSpotsForDecor[..(last + 1)])
        {
            if (!IsTaken(place))
                kinds[Game.Chance.Next(kinds.Length)].CopyTo(place);
        }
    }

    bool IsTaken(SceneObject place) => place.Transform.AnchoredY == 0 && Array.Exists(Get<HiddenItemController>()!.availableSpotsForItem,
        seat => seat.Children.Count > 0 && MathF.Abs(seat.Transform.AnchoredX - place.Transform.AnchoredX) < Room);
}
