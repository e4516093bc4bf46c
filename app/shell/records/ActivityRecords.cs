/*
 * Ties each "__type" of the catalogue to the way its record is made. Creators maps the type's text
 * to a method of the factory it is given, and nothing is made until such an entry is called.
 * Register tells the container which class stands behind each record interface, and which class is
 * the factory. The two lists run in the same order, so they can be compared line by line.
 */
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.IoC;

namespace QUIB.Framework;

/// <summary>The twenty kinds of activity that the app knows, and how their records are made.</summary>
public static class ActivityRecords
{
    /// <summary>One creator for each "__type" of the catalogue.</summary>
    public static Dictionary<string, Func<IActivityDataObject>> Creators(IZorlaDataObjectsFactory factory) => new()
    {
        ["colouring"] = factory.GetNewGameTemplateColouringObject,
        ["read"] = factory.GetNewReadDataObject,
        ["game_custom"] = factory.GetNewGameCustomDataObject,
        ["game_template_matching"] = factory.GetNewGameTemplateMatchingObject,
        ["game_template_difference"] = factory.GetNewGameTemplateDifferenceObject,
        ["game_template_puzzle"] = factory.GetNewGameTemplatePuzzleObject,
        ["game_template_block_random"] = factory.GetNewGameTemplateRandomWoodBlockPuzzleObject,
        ["game_template_block"] = factory.GetNewGameTemplateWoodBlockPuzzleObject,
        ["game_template_dress"] = factory.GetNewGameTemplateDressUpObject,
        ["game_template_fuzzyfelt"] = factory.GetNewGameTemplateFuzzyFeltObject,
        ["game_template_connect"] = factory.GetNewGameTemplateConnectTheDotsObject,
        ["game_template_sorting"] = factory.GetNewGameTemplateSortingObject,
        ["game_template_shadow"] = factory.GetNewGameTemplateShadowObject,
        ["game_template_build_with_kelto"] = factory.GetNewGameTemplateBuildWithKeltoObject,
        ["laundry"] = factory.GetNewGameTemplateLaundryObject,
        ["game_template_smoothie_maker"] = factory.GetNewGameTemplateSmoothieMakerObject,
        ["game_template_shopping"] = factory.GetNewGameTemplateShoppingObject,
        ["game_template_paint_with_zorla"] = factory.GetNewGameTemplatePaintWithZorlaObject,
        ["game_template_hide_and_seek"] = factory.GetNewGameTemplateHideAndSeekObject,
        ["game_template_teaparty"] = factory.GetNewGameTemplateTeaPartyObject,
    };

    /// <summary>Registers a maker for each kind of record, and the factory that hands them out.</summary>
    public static void Register(Container container)
    {
        // Each line pairs an interface with its class. A kind named in Creators needs its
        // counterpart here, and the compiler doesn't compare the two lists: it checks that the
        // names exist, not that a pair is missing.
        container.RegisterRecord<IGameTemplateColouringObject, GameTemplateColouringObject>();
        container.RegisterRecord<IGameReadDataObject, ReadDataObject>();
        container.RegisterRecord<IGameCustomDataObject, GameCustomDataObject>();
        container.RegisterRecord<IGameTemplateMatchingObject, GameTemplateMatchingObject>();
        container.RegisterRecord<IGameTemplateDifferenceObject, GameTemplateDifferenceObject>();
        container.RegisterRecord<IGameTemplatePuzzleObject, GameTemplatePuzzleObject>();
        // The random block puzzle has an interface and a class of its own, apart from the plain
        // one below, just as the catalogue keeps "game_template_block_random" and
        // "game_template_block" apart.
        container.RegisterRecord<IGameTemplateRandomWoodBlockPuzzleObject, GameTemplateRandomWoodBlockPuzzleObject>();
        container.RegisterRecord<IGameTemplateWoodBlockPuzzleObject, GameTemplateWoodBlockPuzzleObject>();
        container.RegisterRecord<IGameTemplateDressUpObject, GameTemplateDressUpObject>();
        container.RegisterRecord<IGameTemplateFuzzyFeltObject, GameTemplateFuzzyFeltObject>();
        container.RegisterRecord<IGameTemplateConnectTheDotsObject, GameTemplateConnectTheDotsObject>();
        container.RegisterRecord<IGameTemplateSortingObject, GameTemplateSortingObject>();
        container.RegisterRecord<IGameTemplateShadowObject, GameTemplateShadowObject>();
        container.RegisterRecord<IGameTemplateBuildWithKeltoObject, GameTemplateBuildWithKeltoObject>();
        // The catalogue calls this kind plain "laundry", without the "game_template_" that most of
        // its neighbours carry. The key has to match the catalogue's text exactly, capitals
        // included, because the dictionary compares its keys letter by letter.
        container.RegisterRecord<IGameTemplateLaundryObject, GameTemplateLaundryObject>();
        container.RegisterRecord<IGameTemplateSmoothieMakerObject, GameTemplateSmoothieMakerObject>();
        container.RegisterRecord<IGameTemplateShoppingObject, GameTemplateShoppingObject>();
        container.RegisterRecord<IGameTemplatePaintWithZorlaObject, GameTemplatePaintWithZorlaObject>();
        container.RegisterRecord<IGameTemplateHideAndSeekObject, GameTemplateHideAndSeekObject>();
        container.RegisterRecord<IGameTemplateTeaPartyObject, GameTemplateTeaPartyObject>();

        // Creators takes this same interface. A new kind of activity therefore needs a method on
        // the factory, an entry in Creators and a line above. A key written twice in Creators
        // would not fail: the later entry would quietly replace the earlier one.
        container.RegisterFactory<IZorlaDataObjectsFactory, ZorlaDataObjectsFactory>();
    }
}
