/*
 * Makes records by resolving their interface in the container, so ActivityKinds.Register must have
 * registered the kind.
 */
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.IoC;

namespace QUIB.Framework;

public sealed class ZorlaDataObjectsFactory : IZorlaDataObjectsFactory
{
    /// <summary>
    /// Null until InjectContainer is called, which must happen before the first GetNew.
    /// </summary>
    Container container = null!;

    public TRecord GetNew<TRecord>() where TRecord : class, IActivityDataObject => container.Resolve<TRecord>();

    public void InjectContainer(Container container) => this.container = container;
}
