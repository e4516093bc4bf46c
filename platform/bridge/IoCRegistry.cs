/*
 * Binds core interfaces to engine-backed classes through factories that fetch their own
 * dependencies from the container, then lets the base registry add its registrations.
 */
using Engine;
using KVT.VornPlatform.Bridge.Helpers;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Adds what needs the engine to the core's services.</summary>
public class IoCRegistry : Core.IoC.IoCRegistry
{
    protected override void RegisterReferences()
    {
        BundledContent.Installed = new(Path.Combine(Resources.Home, "build/content"));
        Container.RegisterSingleton<IMiscNativeSupport>(_ => new MiscNativeSupport());
        // This factory resolves IStorageController, which is registered only further down, so it
        // must not run before that line has.
        Container.RegisterSingleton<IThemeDataProvider>(
            services => new ThemeDataProvider(services.Resolve<IStorageController>()));
        Container.RegisterSingleton<IAnalyticsManager>(_ => new AnalyticsManager());
        // Nothing here registers IApplicationCore; it must be resolvable once storage is first
        // built.
        Container.RegisterSingleton<IStorageController>(services => new StorageController(services.Resolve<IApplicationCore>()));
        Container.RegisterSingleton<IErrorLoggingService>(_ => new ErrorLoggingService());
        Container.RegisterPerRequest<IInAppUpdateManager>(_ => new GoogleInAppUpdateManager());
        base.RegisterReferences();
    }
}
