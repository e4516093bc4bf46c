using Engine;

namespace QUIB.Framework;

/// <summary>A component of which a scene has one; any other of its kind removes itself and leaves its object.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static T? instance;

    /// <summary>None before the first one is created and after its scene is gone.</summary>
    public static T? Instance => instance.OrNone();

    protected override void OnCreate()
    {
        if (!instance.Exists())
            instance = Scenes.Find<T>() ?? (T)this;
        else if (instance != this)
            Destroy();
    }

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }
}
