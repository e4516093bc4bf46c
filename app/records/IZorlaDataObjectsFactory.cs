using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Makes the app's activity records. Each call gives a new one, still to be filled.</summary>
public partial interface IZorlaDataObjectsFactory : IVornFactory
{
    /// <summary>
    /// A record of any of the <see cref="ActivityKinds"/>. The other operations are this one for a certain kind; those of the
    /// games come with the list of their records.
    /// </summary>
    TRecord GetNew<TRecord>() where TRecord : class, IActivityDataObject;

    IGameReadDataObject GetNewReadDataObject() => GetNew<IGameReadDataObject>();
    IGameCustomDataObject GetNewGameCustomDataObject() => GetNew<IGameCustomDataObject>();
}
