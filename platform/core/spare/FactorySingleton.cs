/*
 * Keeps objects by the full name of their interface; they have to be added before
 * GetConcreteReference can find them.
 */
namespace KVT.VornPlatform.Core;

/// <summary>One object per interface for the whole process, outside the container.</summary>
public sealed class FactorySingleton
{
    static readonly Lazy<FactorySingleton> TheInstance = new(() => new FactorySingleton());

    readonly Dictionary<string, object> _concreteReferences = [];

    FactorySingleton()
    {
    }

    public static FactorySingleton Instance => TheInstance.Value;

    public void AddConcreteReference<T>(Type interfaceType, T concreteClass) where T : class
    {
        // Goes by the static type T, so a variable typed as the interface itself is refused.
        if (!typeof(T).GetInterfaces().Contains(interfaceType))
            throw new ArgumentException($"The class {typeof(T).FullName} does not implement interface {interfaceType.FullName}");
        // A second object for the same interface throws.
        _concreteReferences.Add(interfaceType.FullName!, concreteClass);
    }

    public T? GetConcreteReference<T>() where T : class =>
        _concreteReferences.GetValueOrDefault(typeof(T).FullName!) as T;
}
