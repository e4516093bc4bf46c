using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// A component of which each scene has one that counts: the first one found when <see cref="Instance"/> is read.
/// Others of its kind may live beside it.
/// </summary>
public abstract class BehaviourSingleton<T> : BehaviourVorn where T : BehaviourSingleton<T>
{
    static T? _instance;

    /// <summary>Makes one on an object of its own when the loaded scenes have none.</summary>
    public static T Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            var found = Scenes.FindAll<T>();
            if (found.Count > 1)
                Log.Warning($"There is more than one {typeof(T).Name} in the scene. Using the first one found.");
            _instance = found.FirstOrDefault() ?? Create();
            return _instance;
        }
    }

    static T Create()
    {
        var component = Activator.CreateInstance<T>();
        Scenes.Current.Root.Child("").With(component);
        return component;
    }
}
