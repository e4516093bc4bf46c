using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A component that takes the services it needs from the app's container when it is created.</summary>
public abstract class BehaviourVorn : Component
{
    protected override void OnCreate() => ResolveReferences();

    /// <summary>
    /// Fetch services here, each with <see cref="Resolve{T}"/>. Runs once, before anything else of the component.
    /// </summary>
    protected virtual void ResolveReferences()
    {
    }

    protected static T Resolve<T>() where T : class
    {
        try
        {
            return AppController.Instance!.Container.Resolve<T>();
        }
        catch (Exception)
        {
            Console.WriteLine($"Error while resolving reference for {typeof(T).FullName}.");
            throw;
        }
    }
}
