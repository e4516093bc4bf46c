/*
 * Draws a scene in depth and a flat one over it, with two cameras that share out the layers. The
 * road camera has the lower order and sees only the Road layer; the main one sees all the others
 * and has no background. Lie and Stand place the things of the land on a common ground height.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>A road into the depth, seen by a camera of its own behind a flat dashboard.</summary>
static class LookDepth
{
    const int Road = 1;
    const float Ground = -3;
    const float Far = 100;

    static readonly string[] Plants = ["tree", "pine", "blossom-tree", "bush", "poplar"];
    static readonly string[] Houses = ["house", "shop", "school", "town-house"];

    public static void Build(SceneObject root)
    {
        root.Child("Road Camera").With<Camera>(it =>
        {
            (it.IsMain, it.FieldOfView, it.Order, it.Background, it.Sees) = (false, 60, -1, "#7cc9f0", 1 << Road);
        }).Transform.LocalPosition = new(0, 0, -10);
        root.Child("Main Camera").With<Camera>(it => (it.Background, it.Sees) = (null, ~(1u << Road)));

        var land = root.Child("Land").With<SortingGroup>(it => it.ByDepth = true);
        land.Layer = Road;
        // The negative orders put the grass beneath the street. Both reach from -15 to 105 in
        // depth.
        Lie(land.Child("Grass").Plain("#82c65c"), 200, Far + 20).Get<Image>()!.SortingOrder = -2;
        Lie(land.Child("Street").Plain("#8a8390"), 7, Far + 20).Get<Image>()!.SortingOrder = -1;
        for (var i = 0; i < 12; i++)
            Lie(land.Child($"Dash {i}").Plain("#f7f1e3"), 0.4f, 4, i * 9 - 5).Get<Image>()!.SortingOrder = -1;
        for (var i = 0; i < 22; i++)
        {
            // Every third thing is a house, set further out than the plants, and sides alternate.
            // Thing 5 is the shop, at x 9 and depth 76.5; the last thing stands at 1.3.
            var isHouse = i % 3 == 2;
            var path = isHouse
                ? $"library/houses/{Houses[i / 3 % Houses.Length]}"
                : $"library/plants/{Plants[i % Plants.Length]}";
            Stand(land.Child($"Thing {i}").Picture(path), (i % 2 * 2 - 1) * (isHouse ? 9 : 6.2f), Far - i * 4.7f,
                isHouse ? 6 : 5);
        }

        var board = root.Child("Board").With<Canvas>();
        board.Child("Dashboard").At(Anchor.Bottom, 0, -260).Sized(2300, 560).Plain("#e8663f", cornerRadius: 260);
        board.Child("Wheel").At(Anchor.Bottom, -420, 20).Picture("ui/round").Scaled(1.8f);
    }

    /// <summary>Turns a rectangle flat onto the ground.</summary>
    static SceneObject Lie(SceneObject it, float width, float length, float from = -15)
    {
        // Half the length is added because the position is that of the middle: from -15 with
        // length 120 gives 45.
        it.Sized(width, length).Transform.LocalPosition = new(0, Ground, from + length / 2);
        it.Transform.LocalEuler = new(90, 0, 0);
        return it;
    }

    static void Stand(SceneObject it, float x, float z, float height)
    {
        // With the pivot at the foot, the thing stands on the ground whatever its height. The
        // scale comes from the picture's own height, so the picture must be set before.
        it.Transform.Pivot = new(0.5f, 0);
        it.Transform.UniformScale = height / it.Transform.Height;
        it.Transform.LocalPosition = new(x, Ground, z);
    }
}
