namespace Engine;

/// <summary>A scene on its way: it is built in the background and comes to life at the start of a step.</summary>
public sealed class SceneLoad
{
    /// <summary>A builder has its own source, so that nothing depends on who of the two is faster.</summary>
    [ThreadStatic]
    internal static Random? Chance;

    readonly Task building;

    internal SceneLoad(Scene scene, bool additive, Action<SceneObject> build, bool inBackground)
    {
        Scene = scene;
        IsAdditive = additive;
        var seed = Game.Chance.Next();
        building = new(() => Build(scene, additive, build, seed));
        if (inBackground)
            building.Start();
        else
            building.RunSynchronously();
    }

    public Scene Scene { get; }

    public bool IsAdditive { get; }

    /// <summary>While false, the finished scene waits and the old one lives on.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>Stands at 0.9 while a finished scene is held back, at 1 when it lives.</summary>
    public float Progress => IsDone ? 1 : building.IsCompleted ? 0.9f : 0.5f;

    /// <summary>The scene lives and its start steps have run.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>Comes after the start steps of the scene and before its first drawing.</summary>
    public event Action<Scene>? Completed;

    internal bool IsReady
    {
        get
        {
            // Without a display nobody waits for a picture, so game time stands still until the scene is built.
            if (!Game.IsRealTime)
                ((IAsyncResult)building).AsyncWaitHandle.WaitOne();
            return building.IsCompleted && AllowActivation;
        }
    }

    /// <summary>The scene could not be built; the one before lives on.</summary>
    public bool HasFailed => IsDone && Error != null;

    internal Exception? Error => building.Exception?.InnerException;

    /// <summary>
    /// A builder runs beside the living scene, so it may only build. What would disturb that scene fails at once, in tests too,
    /// instead of now and then.
    /// </summary>
    internal static void RefuseWhileBuilding(string what)
    {
        if (Chance != null)
            throw new InvalidOperationException(
                $"{what} cannot begin while its scene is being built; a start step is the place for it.");
    }

    static void Build(Scene scene, bool additive, Action<SceneObject> build, int seed)
    {
        Chance = new(seed);
        try
        {
            build(scene.Root);
        }
        finally
        {
            Chance = null;
        }
        // Every scene is seen by something; an additive one by the camera of the scene below it.
        if (!additive && scene.Root.Find<Camera>(inactive: true) == null)
        {
            var camera = scene.Root.Child("Main Camera");
            camera.MoveToBack();
            camera.Add<Camera>();
        }
    }

    internal void Finish()
    {
        IsDone = true;
        Completed.Raise(Scene);
    }
}
