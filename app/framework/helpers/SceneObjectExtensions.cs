using System.Numerics;
using Engine;

namespace UIExtensions;

/// <summary>
/// Hangs copies of blueprints under a parent, in its middle, unturned and at scale 1. Every call makes the parent's own size
/// zero: save it before and give it back afterwards where it matters.
/// </summary>
public static class SceneObjectExtensions
{
    public static SceneObject AddChild(this SceneObject parent, SceneObject child)
    {
        child.SetParent(parent, keepWorld: false);
        child.Transform.LocalPosition = Vector3.Zero;
        child.Transform.LocalEuler = Vector3.Zero;
        child.Transform.LocalScale = Vector3.One;
        // Only a part of an interface has a size that places its children; a canvas itself always fills the view.
        if (parent.Get<Canvas>() == null && parent.FindAbove<Canvas>() != null)
            parent.Transform.SizeDelta = Vector2.Zero;
        // In a layout group the group has the last word.
        parent.Transform.ArrangeAgain();
        return child;
    }

    public static SceneObject AddBlueprintChild(this SceneObject parent, Blueprint blueprint, string name)
    {
        var copy = blueprint.Make();
        copy.Name = name;
        return parent.AddChild(copy);
    }

    public static SceneObject AddBlueprintChildWithRectPos(this SceneObject parent, Blueprint blueprint, string name,
        Vector2 position) =>
        parent.AddBlueprintChild(blueprint, name).At(position.X, position.Y);

    /// <summary>Answers the copy's component of that kind; none when it has none.</summary>
    public static T? AddBlueprintChildAndGetComponent<T>(this SceneObject parent, Blueprint blueprint) where T : Component =>
        parent.AddBlueprintChildAndGetComponent<T>(blueprint, blueprint.Name);

    public static T? AddBlueprintChildAndGetComponent<T>(this SceneObject parent, Blueprint blueprint, string name)
        where T : Component => parent.AddBlueprintChild(blueprint, name).Get<T>();

    public static T? AddBlueprintChildAndGetComponent<T>(this SceneObject parent, Blueprint blueprint, string name,
        Vector2 position)
        where T : Component => parent.AddBlueprintChildWithRectPos(blueprint, name, position).Get<T>();

    public static T? AddBlueprintChildAndGetComponentWithRectPos<T>(this SceneObject parent, Blueprint blueprint,
        Vector2 position)
        where T : Component => parent.AddBlueprintChildAndGetComponent<T>(blueprint, blueprint.Name, position);
}
