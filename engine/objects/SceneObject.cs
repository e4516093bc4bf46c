namespace Engine;

/// <summary>
/// A named place in the scene's tree that carries components. Outside a scene it is inert: a tree is built whole, with all its
/// data, and comes to life when it is attached to something that lives.
/// </summary>
public sealed class SceneObject : IMortal
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;
    bool live;
    bool outlives;
    int? layer;

    public SceneObject(string name)
    {
        Name = name;
        Transform = new Transform(this);
    }

    public string Name { get; set; }

    /// <summary>A mark by which whole groups of objects are found, empty for most.</summary>
    public string Tag { get; set; } = "";

    public Transform Transform { get; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsDestroyed { get; private set; }

    /// <summary>The blueprint that this object was made from, if any: copying the object runs it again.</summary>
    public Blueprint? Blueprint { get; internal set; }

    /// <summary>The object's own switch; <see cref="IsActive"/> also asks its parents.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>In a loaded scene, and switched on together with all its parents.</summary>
    public bool IsActive
    {
        get
        {
            if (!live || IsDestroyed)
                return false;
            for (var it = this; it != null; it = it.Parent)
            {
                if (!it.activeSelf)
                    return false;
            }
            return true;
        }
    }

    internal bool IsLive => live;

    /// <summary>Which cameras see the object: the layer of the nearest parent that has one, else 0.</summary>
    public int Layer
    {
        get => layer ?? Parent?.Layer ?? 0;
        set
        {
            layer = value;
            Redraw.RequestOrder();
        }
    }

    internal int? OwnLayer => layer;

    /// <summary>The loaded scene that this object belongs to.</summary>
    public Scene? Scene => Root.SceneOfRoot;

    internal Scene? SceneOfRoot { get; set; }

    SceneObject Root
    {
        get
        {
            var it = this;
            while (it.Parent != null)
                it = it.Parent;
            return it;
        }
    }

    /// <summary>Names from the scene's top down to this object, for messages.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Place among the siblings; later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;
            var siblings = Parent.children;
            var index = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings[index] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(index, this);
            Parent.Transform.ArrangeAgain();
            Redraw.RequestOrder();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    // Components

    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        Awaken(component);
        return component;
    }

    /// <summary>
    /// Adds a component that already carries its data; on an active object its first moments run inside the call.
    /// </summary>
    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        Awaken(component);
        return component;
    }

    /// <summary>The same, and answers the object again.</summary>
    public SceneObject With(Component component)
    {
        Add(component);
        return this;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T match && !component.IsDestroyed)
                return match;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a kind on this object or below it, in tree order.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        if (IsDestroyed || !inactive && !activeSelf)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.Find<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of a kind on this object and below it, in tree order.</summary>
    public List<T> FindAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactive);
        return found;
    }

    /// <summary>The nearest component of a kind on this object or above it.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var it = this; it != null; it = it.Parent)
        {
            if (it.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    // The tree

    /// <summary>A new child of that name at the middle of this object.</summary>
    public SceneObject Child(string name)
    {
        var child = new SceneObject(name);
        child.SetParent(this, keepWorld: false);
        return child;
    }

    /// <summary>The first direct child of that name; a name with "/" goes further down.</summary>
    public SceneObject? FindChild(string name)
    {
        var slash = name.IndexOf('/');
        var first = slash < 0 ? name : name[..slash];
        foreach (var child in children)
        {
            if (child.Name == first && !child.IsDestroyed)
                return slash < 0 ? child : child.FindChild(name[(slash + 1)..]);
        }
        return null;
    }

    /// <summary>The first object of that name below this one, at any depth, in tree order.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (child.IsDestroyed)
                continue;
            if (child.Name == name)
                return child;
            if (child.FindBelow(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Moves the object under another one, or to the top of its scene. It keeps its place on the screen, or else its local
    /// values. Its routines, tweens and touches go on.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        parent ??= Scene?.Root;
        if (parent == Parent || parent == null)
            return;
        if (parent.live)
            SceneLoad.RefuseWhileBuilding($"{Name} in a living scene");
        for (var it = parent; it != null; it = it.Parent)
        {
            if (it == this)
                throw new InvalidOperationException($"{Path} cannot become a child of its own part {parent.Path}.");
        }

        var placement = keepWorld ? Transform.Placement : default;
        var wasActive = IsActive;
        Parent?.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        parent.Transform.ArrangeAgain();
        Transform.Invalidate();
        if (keepWorld)
            Transform.Placement = placement;
        Redraw.RequestOrder();

        if (parent.live && !live)
            Enliven();
        var active = IsActive;
        if (active && !wasActive)
            Awaken();
        else if (!active && wasActive)
            Sleep();
    }

    /// <summary>Switches the object on or off; the moments of everything below it run inside this call.</summary>
    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;
        var wasActive = IsActive;
        activeSelf = active;
        Parent?.Transform.ArrangeAgain();
        Redraw.RequestOrder();
        if (IsActive)
            Awaken();
        else if (wasActive)
            Sleep();
    }

    /// <summary>Lets the object, with the tree it stands in, outlive the scenes that are loaded one after the other.</summary>
    public void KeepAcrossScenes()
    {
        var top = this;
        while (top.Parent is { Parent: not null })
            top = top.Parent;
        top.outlives = true;
        if (live && top.Scene != Scenes.Kept)
            top.SetParent(Scenes.Kept.Root);
    }

    /// <summary>Takes out of a new scene what its builder wanted to keep.</summary>
    internal void KeepMarkedChildren()
    {
        foreach (var child in children.ToArray())
        {
            if (child.outlives && !child.IsDestroyed)
                child.SetParent(Scenes.Kept.Root);
        }
    }

    /// <summary>
    /// Ends the object and everything below it. It counts as gone at once, for <see cref="Liveness.Exists"/>, drawing, layout
    /// and touch; its last moments run at the end of the step.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        Parent?.Transform.ArrangeAgain();
        Redraw.RequestOrder();
        if (live)
            World.DoomedObjects.Add(this);
        else
            End();
    }

    /// <summary>Ends the object after some game time.</summary>
    public void Destroy(float afterSeconds) => Tween.Delay(this, afterSeconds, Destroy);

    /// <summary>Ends the object with all its last moments inside this call.</summary>
    public void DestroyNow()
    {
        MarkDestroyed();
        Redraw.RequestOrder();
        End();
    }

    public override string ToString() => Path;

    internal void Enliven()
    {
        live = true;
        for (var i = 0; i < children.Count; i++)
            children[i].Enliven();
    }

    /// <summary>Creation steps of everything new from here down, then the enable steps.</summary>
    internal void Awaken()
    {
        // An object may move elsewhere in its creation step, to outlive its scene; it is enabled all the same.
        var created = new List<SceneObject>();
        CreateAll(created);
        foreach (var it in created)
        {
            for (var i = 0; i < it.components.Count; i++)
                it.components[i].Enable();
        }
    }

    /// <summary>Runs the last moments of the whole tree and takes it out of its parent.</summary>
    internal void End()
    {
        // What never lived has no last moments.
        if (live)
        {
            Sleep();
            EndAll();
        }
        Parent?.Remove(this);
        Parent = null;
    }

    /// <summary>
    /// Takes an ended tree apart, so that whoever still knows a part of it, such as a static field, keeps no whole
    /// scene in memory.
    /// </summary>
    internal void TakeApart()
    {
        foreach (var child in children)
        {
            child.TakeApart();
            child.Parent = null;
        }
        children.Clear();
        components.Clear();
    }

    void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (component is IArrange or IFit)
            Transform.Adopt(component);
        // What hangs on a canvas is measured by it from the start.
        if (component is Canvas canvas)
            canvas.Fit();
        Redraw.RequestOrder();
    }

    void Awaken(Component component)
    {
        if (!IsActive)
            return;
        component.Create();
        component.Enable();
    }

    void CreateAll(List<SceneObject> created)
    {
        if (!activeSelf || IsDestroyed)
            return;
        created.Add(this);
        for (var i = 0; i < components.Count; i++)
            components[i].Create();
        if (!activeSelf)
            return;
        foreach (var child in children.ToArray())
            child.CreateAll(created);
    }

    void Sleep()
    {
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Disable();
            Routines.StopAll(components[i]);
        }
        Input.LetGo(this);
        // The last moments may move or remove siblings.
        foreach (var child in children.ToArray())
            child.Sleep();
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in components)
            component.IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }

    void EndAll()
    {
        IsDestroyed = true;
        for (var i = 0; i < components.Count; i++)
            components[i].End();
        foreach (var child in children.ToArray())
            child.EndAll();
        live = false;
    }

    internal void Drop(Component component) => components.Remove(component);

    void Remove(SceneObject child)
    {
        children.Remove(child);
        Transform.ArrangeAgain();
    }

    void Collect<T>(List<T> found, bool inactive) where T : class
    {
        if (IsDestroyed || !inactive && !activeSelf)
            return;
        foreach (var component in components)
        {
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
        }
        foreach (var child in children)
            child.Collect(found, inactive);
    }
}
