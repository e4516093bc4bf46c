namespace KVT.VornPlatform.Core.IoC;

/// <summary>How every registry makes content records and the factories that hand them out.</summary>
public static class ContentRegistrations
{
    /// <summary>A record is made for each request and knows the service hub before it is filled.</summary>
    public static void RegisterRecord<TInterface, TRecord>(this Container container)
        where TInterface : class, IActivityDataObject
        where TRecord : ActivityDataObject, TInterface, new() =>
        container.RegisterPerRequest<TInterface>(services =>
        {
            var record = new TRecord();
            record.InjectionMethod(services.Resolve<IApplicationCore>());
            return record;
        });

    public static void RegisterFactory<TInterface, TFactory>(this Container container)
        where TInterface : class
        where TFactory : TInterface, IVornFactory, new() =>
        container.RegisterSingleton<TInterface>(services =>
        {
            var factory = new TFactory();
            factory.InjectContainer(services);
            return factory;
        });
}
