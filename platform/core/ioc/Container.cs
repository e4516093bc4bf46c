namespace KVT.VornPlatform.Core.IoC;

/// <summary>Knows for each interface how its implementation is made and how long it lives.</summary>
public sealed class Container
{
    readonly Dictionary<Type, Func<object>> makers = [];

    /// <summary>One instance, made when it is first asked for.</summary>
    public void RegisterSingleton<TInterface>(Func<Container, TInterface> make) where TInterface : class
    {
        TInterface? instance = null;
        makers[typeof(TInterface)] = () => instance ??= make(this);
    }

    /// <summary>A new instance for each request.</summary>
    public void RegisterPerRequest<TInterface>(Func<Container, TInterface> make) where TInterface : class =>
        makers[typeof(TInterface)] = () => make(this);

    public void RegisterInstance<TInterface>(TInterface instance) where TInterface : class =>
        makers[typeof(TInterface)] = () => instance;

    public T Resolve<T>() where T : class => (T)Resolve(typeof(T));

    public object Resolve(Type type)
    {
        if (type == typeof(Container))
            return this;
        if (!makers.TryGetValue(type, out var make))
            throw new InvalidOperationException($"No implementation of {type.FullName} is registered.");
        return make();
    }
}
