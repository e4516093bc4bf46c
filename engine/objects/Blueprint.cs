namespace Engine;

/// <summary>
/// A named recipe for an object tree. Every copy runs the recipe again, so nothing is shared by accident; the tree comes to
/// life when it is put into the scene, after the caller has set what it wants.
/// </summary>
public sealed class Blueprint(string name, Action<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>The tree by itself, not yet in any scene.</summary>
    public SceneObject Make()
    {
        var made = new SceneObject(Name + "(Clone)") { Blueprint = this };
        build(made);
        return made;
    }

    /// <summary>A living copy under a parent, with its own local place unless told otherwise.</summary>
    public SceneObject CopyTo(SceneObject? parent, Action<SceneObject>? setUp = null)
    {
        var made = Make();
        setUp?.Invoke(made);
        made.SetParent(parent ?? Scenes.Current.Root, keepWorld: false);
        return made;
    }

    public T CopyTo<T>(SceneObject? parent, Action<T>? setUp = null) where T : Component
    {
        var made = Make();
        var component = made.Find<T>(inactive: true)
            ?? throw new InvalidOperationException($"Blueprint {Name} has no {typeof(T).Name}.");
        setUp?.Invoke(component);
        made.SetParent(parent ?? Scenes.Current.Root, keepWorld: false);
        return component;
    }
}
