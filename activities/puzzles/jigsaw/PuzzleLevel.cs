using Engine;

namespace QUIB.Activities.Jigsaw;

/// <summary>
/// One way to cut a picture: a folder with a mask and an outline for every piece, loaded when they are first needed.
/// </summary>
public sealed class PuzzleLevel(string folder)
{
    readonly Dictionary<string, Sprite?> shapes = [];

    /// <summary>Pieces are numbered from "01" row by row.</summary>
    public Sprite? Mask(string number) => Shape(number + "_mask_0");

    public Sprite? Outline(string number) => Shape(number + "_outline_0");

    Sprite? Shape(string name)
    {
        if (!shapes.TryGetValue(name, out var shape))
            shapes[name] = shape = Resources.Sprite($"{folder}/{name}");
        return shape;
    }
}
