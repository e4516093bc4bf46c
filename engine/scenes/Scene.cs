namespace Engine;

/// <summary>One loaded scene: a tree with a name.</summary>
public sealed class Scene
{
    internal Scene(string name)
    {
        Name = name;
        Root = new(name) { SceneOfRoot = this };
    }

    public string Name { get; }

    /// <summary>The top of the tree; what the scene's builder made hangs below.</summary>
    public SceneObject Root { get; }

    /// <summary>False before its objects come to life and after they are gone.</summary>
    public bool IsLoaded { get; internal set; }

    internal void Begin()
    {
        IsLoaded = true;
        Root.Enliven();
        Root.Awaken();
        Root.KeepMarkedChildren();
    }

    internal void End()
    {
        if (!IsLoaded)
            return;
        IsLoaded = false;
        Root.DestroyNow();
    }
}
