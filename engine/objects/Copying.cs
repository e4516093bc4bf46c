namespace Engine;

public static class Copying
{
    /// <summary>
    /// Runs the blueprint of a living object again and puts the new one in the same place, with the same size, turn, scale and
    /// picture.
    /// </summary>
    public static SceneObject Copy(this SceneObject original, SceneObject? parent = null)
    {
        var blueprint = original.Blueprint
            ?? throw new InvalidOperationException($"{original.Path} cannot be copied: it was not made from a blueprint.");
        var copy = blueprint.Make();
        TakePlace(copy.Transform, original.Transform);
        if (original.Get<Image>() is { } shown && copy.Get<Image>() is { } image)
            image.Sprite = shown.Sprite;
        copy.SetParent(parent ?? original.Parent, keepWorld: false);
        return copy;
    }

    /// <summary>
    /// A likeness to show and move about: pictures, text, masks and moving skeletons, with nothing that behaves or catches a
    /// touch. It shows even when the original is hidden, at the same place in the world.
    /// </summary>
    public static SceneObject PictureOf(SceneObject original, SceneObject parent)
    {
        var picture = Likeness(original, top: true);
        picture.SetParent(parent, keepWorld: false);
        picture.Transform.Size = original.Transform.Size;
        if (original.IsLive)
            picture.Transform.Placement = original.Transform.Placement;
        return picture;
    }

    public static SceneObject PictureOf(Blueprint blueprint, SceneObject parent) => PictureOf(blueprint.Make(), parent);

    static SceneObject Likeness(SceneObject original, bool top)
    {
        var picture = new SceneObject(original.Name);
        TakePlace(picture.Transform, original.Transform);
        foreach (var component in original.Components)
        {
            if (!component.IsDestroyed && component.CopyLook() is { } look)
            {
                look.Enabled = component.Enabled;
                picture.With(look);
            }
        }
        foreach (var child in original.Children)
        {
            if (!child.IsDestroyed)
                Likeness(child, top: false).SetParent(picture, keepWorld: false);
        }
        picture.SetActive(top || original.ActiveSelf);
        return picture;
    }

    static void TakePlace(Transform copy, Transform original)
    {
        copy.AnchorMin = original.AnchorMin;
        copy.AnchorMax = original.AnchorMax;
        copy.Pivot = original.Pivot;
        copy.SizeDelta = original.SizeDelta;
        copy.Anchored = original.Anchored;
        copy.LocalPosition = copy.LocalPosition with { Z = original.LocalPosition.Z };
        copy.LocalEuler = original.LocalEuler;
        copy.LocalScale = original.LocalScale;
    }
}
