using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.IoC;

namespace QUIB.Framework;

/// <summary>A kind of activity. Its record holds what its games read of the catalogue.</summary>
/// <param name="Type">The catalogue's "__type".</param>
/// <param name="Scene">The scene that plays all activities of the kind; none when each names its own.</param>
/// <param name="SceneOf">The scene of a record; none for a record of another kind.</param>
public sealed record ActivityKind(string Type, string? Scene, Action<Container> Register,
    Func<IZorlaDataObjectsFactory, IActivityDataObject> NewRecord, Func<IActivityDataObject, string?> SceneOf);

/// <summary>
/// The kinds of activity that the app knows: those of the games' records, and two for books and games that need nothing from the
/// catalogue. Videos are the platform's own kind.
/// </summary>
public static partial class ActivityKinds
{
    public const string VideoType = "video";
    public const string VideoScene = "VideoPlayer";

    public static readonly IReadOnlyList<ActivityKind> All =
    [
        Kind<IGameReadDataObject, ReadDataObject>("read", book => book.readId),
        Kind<IGameCustomDataObject, GameCustomDataObject>("game_custom", game => game.gameId),
        .. Games,
    ];

    /// <summary>One creator for each "__type" of the catalogue.</summary>
    public static Dictionary<string, Func<IActivityDataObject>> Creators(IZorlaDataObjectsFactory factory) =>
        All.ToDictionary(kind => kind.Type, kind => (Func<IActivityDataObject>)(() => kind.NewRecord(factory)));

    /// <summary>Registers a maker for each kind of record, and the factory that hands them out.</summary>
    public static void Register(Container container)
    {
        foreach (var kind in All)
            kind.Register(container);

        container.RegisterFactory<IZorlaDataObjectsFactory, ZorlaDataObjectsFactory>();
    }

    /// <summary>The scene that plays an activity; none when the app has no such kind, or the activity names no scene.</summary>
    public static string? SceneOf(IActivityDataObject record) =>
        All.Select(kind => kind.SceneOf(record)).FirstOrDefault(scene => !string.IsNullOrWhiteSpace(scene));

    static ActivityKind Kind<TInterface, TRecord>(string type, string scene)
        where TInterface : class, IActivityDataObject
        where TRecord : ActivityDataObject, TInterface, new() =>
        Kind<TInterface, TRecord>(type, _ => scene) with { Scene = scene };

    static ActivityKind Kind<TInterface, TRecord>(string type, Func<TRecord, string?> sceneOf)
        where TInterface : class, IActivityDataObject
        where TRecord : ActivityDataObject, TInterface, new() =>
        new(type, null, container => container.RegisterRecord<TInterface, TRecord>(),
            factory => factory.GetNew<TInterface>(), record => record is TRecord own ? sceneOf(own) : null);
}
