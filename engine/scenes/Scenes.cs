namespace Engine;

public enum LoadMode { Single, Additive }

/// <summary>The scenes that the app has, those that are loaded, and the way from one to the next.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action<SceneObject>> Known = [];
    static readonly List<string> Order = [];
    static readonly List<Scene> LoadedScenes = [];
    static readonly List<SceneLoad> Coming = [];

    /// <summary>The scene that single loads replace.</summary>
    public static Scene Current { get; private set; } = new("Nothing");

    /// <summary>Holds the objects that outlive scene changes.</summary>
    public static Scene Kept { get; private set; } = new("Kept");

    /// <summary>All that live: kept objects first, then the current scene, then additive ones as they came.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>Names of all scenes, in the order in which they were made known.</summary>
    public static IReadOnlyList<string> Names => Order;

    /// <summary>Comes when everything of a new scene has been created and enabled, before any start step.</summary>
    public static event Action<Scene, LoadMode>? SceneLoaded;

    /// <summary>Comes when another scene has taken the place of the current one.</summary>
    public static event Action<Scene>? CurrentChanged;

    /// <summary>Makes a scene known. Its builder only builds the tree: it may run beside the living scene.</summary>
    public static void Register(string name, Action<SceneObject> build)
    {
        if (!Known.ContainsKey(name))
            Order.Add(name);
        Known[name] = build;
    }

    public static bool CanLoad(string name) => Known.ContainsKey(name);

    /// <summary>Begins to load a scene, or answers null with one log line when there is none of that name.</summary>
    public static SceneLoad? Load(string name, LoadMode mode = LoadMode.Single)
    {
        if (!Known.TryGetValue(name, out var build))
        {
            Log.Error($"There is no scene \"{name}\"; nothing was loaded.");
            return null;
        }
        var load = new SceneLoad(new(name), mode == LoadMode.Additive, build, inBackground: Game.IsRealTime);
        Coming.Add(load);
        return load;
    }

    /// <summary>Ends an additive scene inside this call.</summary>
    public static void Unload(Scene scene)
    {
        if (scene == Kept || scene == Current || !LoadedScenes.Remove(scene))
            return;
        scene.End();
    }

    public static void Unload(string name)
    {
        if (LoadedScenes.FindLast(scene => scene.Name == name) is { } scene)
            Unload(scene);
    }

    /// <summary>The first active component of a kind in all loaded scenes.</summary>
    public static T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var scene in LoadedScenes)
        {
            if (scene.Root.Find<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    public static List<T> FindAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in LoadedScenes)
            found.AddRange(scene.Root.FindAll<T>(inactive));
        return found;
    }

    /// <summary>The first object of that name in all loaded scenes, switched off ones included.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (var scene in LoadedScenes)
        {
            if (scene.Root.FindBelow(name) is { } found)
                return found;
        }
        return null;
    }

    public static List<SceneObject> WithTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var scene in LoadedScenes)
            Collect(scene.Root);
        return found;

        void Collect(SceneObject it)
        {
            if (it.IsDestroyed || !it.ActiveSelf)
                return;
            if (it.Tag == tag)
                found.Add(it);
            foreach (var child in it.Children)
                Collect(child);
        }
    }

    /// <summary>Brings a finished scene to life; the next one waits for the next step.</summary>
    internal static void Advance()
    {
        for (var i = 0; i < Coming.Count; i++)
        {
            var load = Coming[i];
            if (!load.IsReady)
                continue;
            Coming.RemoveAt(i);
            if (load.Error is { } error)
            {
                Log.Error($"The scene \"{load.Scene.Name}\" could not be built", error);
                load.Finish();
                return;
            }
            Enter(load);
            return;
        }
    }

    internal static void Reset()
    {
        Coming.Clear();
        foreach (var scene in LoadedScenes.ToArray().Reverse())
            scene.End();
        LoadedScenes.Clear();
        SceneLoaded = null;
        CurrentChanged = null;
        Kept = new("Kept");
        Current = new("Nothing");
        LoadedScenes.Add(Kept);
        LoadedScenes.Add(Current);
        Kept.Begin();
        Current.Begin();
    }

    static void Enter(SceneLoad load)
    {
        var scene = load.Scene;
        if (!load.IsAdditive)
        {
            var ended = LoadedScenes.FindAll(old => old != Kept);
            foreach (var old in ended)
                old.End();
            LoadedScenes.RemoveAll(ended.Contains);
            World.BuryDoomed();
            foreach (var old in ended)
                old.Root.TakeApart();
            Drawing.Reset();
            // Tests come back to the same pictures again and again, and keep them as long as there is room.
            if (Game.IsRealTime || Textures.AreTooMany)
                GiveMemoryBack();
            Current = scene;
        }
        LoadedScenes.Add(scene);
        scene.Begin();
        SceneLoaded.Raise(scene, load.IsAdditive ? LoadMode.Additive : LoadMode.Single);
        if (!load.IsAdditive)
            CurrentChanged.Raise(scene);
        World.StartNew();
        load.Finish();
        Game.SceneEntered();
    }

    /// <summary>Large pictures hang on small objects, so the collector would never hurry by itself.</summary>
    static void GiveMemoryBack()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Textures.Sweep();
        // Now with all free room, which it would keep otherwise.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
