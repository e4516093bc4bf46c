using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// A component of which the whole run has one. It outlives the scenes; a later one removes itself and its object.
/// </summary>
public abstract class BehaviourSingletonDoNotDestroy<T> : BehaviourVorn where T : BehaviourSingletonDoNotDestroy<T>
{
    static T? _instance;

    /// <summary>Makes one on an object of its own when the loaded scenes have none.</summary>
    public static T Instance
    {
        get
        {
            if (!_instance.Exists())
                _instance = Scenes.Find<T>() ?? Create();
            return _instance;
        }
    }

    protected override void OnCreate()
    {
        if (_instance.Exists() && _instance != this)
        {
            Enabled = false;
            Object.Destroy();
            return;
        }
        _instance = (T)this;
        Object.KeepAcrossScenes();
        base.OnCreate();
    }

    static T Create()
    {
        var component = Activator.CreateInstance<T>();
        Scenes.Current.Root.Child(typeof(T).Name).With(component);
        return component;
    }
}
