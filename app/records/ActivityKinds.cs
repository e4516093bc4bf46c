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
/// The kinds of activity that the app knows, one a line. A new kind is a line here and the file of its record. Videos are
/// the platform's own kind.
/// </summary>
public static class ActivityKinds
{
    public const string VideoType = "video";
    public const string VideoScene = "VideoPlayer";

    public static readonly IReadOnlyList<ActivityKind> All =
    [
        Kind<IGameTemplateColouringObject, GameTemplateColouringObject>("colouring", "ColouringBook"),
        Kind<IGameReadDataObject, ReadDataObject>("read", book => book.readId),
        Kind<IGameCustomDataObject, GameCustomDataObject>("game_custom", game => game.gameId),
        Kind<IGameTemplateMatchingObject, GameTemplateMatchingObject>("game_template_matching", "MemoryPairs"),
        Kind<IGameTemplateDifferenceObject, GameTemplateDifferenceObject>("game_template_difference", "SpotTheDifference"),
        Kind<IGameTemplatePuzzleObject, GameTemplatePuzzleObject>("game_template_puzzle", "Jigsaw"),
        Kind<IGameTemplateRandomWoodBlockPuzzleObject, GameTemplateRandomWoodBlockPuzzleObject>(
            "game_template_block_random", "RandomWoodBlockPuzzleGame"),
        Kind<IGameTemplateWoodBlockPuzzleObject, GameTemplateWoodBlockPuzzleObject>("game_template_block", "WoodBlockPuzzle"),
        Kind<IGameTemplateDressUpObject, GameTemplateDressUpObject>("game_template_dress", "DressUp"),
        Kind<IGameTemplateFuzzyFeltObject, GameTemplateFuzzyFeltObject>("game_template_fuzzyfelt", "FuzzyFelt"),
        Kind<IGameTemplateConnectTheDotsObject, GameTemplateConnectTheDotsObject>("game_template_connect", "ConnectTheDots"),
        Kind<IGameTemplateSortingObject, GameTemplateSortingObject>("game_template_sorting", "SortingGameTemplate"),
        Kind<IGameTemplateShadowObject, GameTemplateShadowObject>("game_template_shadow", "ShadowGame"),
        Kind<IGameTemplateBuildWithKeltoObject, GameTemplateBuildWithKeltoObject>(
            "game_template_build_with_kelto", "BuildWithKelto"),
        Kind<IGameTemplateLaundryObject, GameTemplateLaundryObject>("laundry", "LaundryGame"),
        Kind<IGameTemplateSmoothieMakerObject, GameTemplateSmoothieMakerObject>("game_template_smoothie_maker", "SmoothieMaker"),
        Kind<IGameTemplateShoppingObject, GameTemplateShoppingObject>("game_template_shopping", "ShoppingGame"),
        Kind<IGameTemplatePaintWithZorlaObject, GameTemplatePaintWithZorlaObject>("game_template_paint_with_zorla", "FreeDraw"),
        Kind<IGameTemplateHideAndSeekObject, GameTemplateHideAndSeekObject>("game_template_hide_and_seek", "HideAndSeek"),
        Kind<IGameTemplateTeaPartyObject, GameTemplateTeaPartyObject>("game_template_teaparty", "TeaPartyGame"),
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
