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

    public static void Register(Container container)
    {
        PerRequest<IGameTemplateColouringObject, GameTemplateColouringObject>();
        PerRequest<IGameReadDataObject, ReadDataObject>();
        PerRequest<IGameCustomDataObject, GameCustomDataObject>();
        PerRequest<IGameTemplateMatchingObject, GameTemplateMatchingObject>();
        PerRequest<IGameTemplateDifferenceObject, GameTemplateDifferenceObject>();
        PerRequest<IGameTemplatePuzzleObject, GameTemplatePuzzleObject>();
        PerRequest<IGameTemplateRandomWoodBlockPuzzleObject, GameTemplateRandomWoodBlockPuzzleObject>();
        PerRequest<IGameTemplateWoodBlockPuzzleObject, GameTemplateWoodBlockPuzzleObject>();
        PerRequest<IGameTemplateDressUpObject, GameTemplateDressUpObject>();
        PerRequest<IGameTemplateFuzzyFeltObject, GameTemplateFuzzyFeltObject>();
        PerRequest<IGameTemplateConnectTheDotsObject, GameTemplateConnectTheDotsObject>();
        PerRequest<IGameTemplateSortingObject, GameTemplateSortingObject>();
        PerRequest<IGameTemplateShadowObject, GameTemplateShadowObject>();
        PerRequest<IGameTemplateBuildWithKeltoObject, GameTemplateBuildWithKeltoObject>();
        PerRequest<IGameTemplateLaundryObject, GameTemplateLaundryObject>();
        PerRequest<IGameTemplateSmoothieMakerObject, GameTemplateSmoothieMakerObject>();
        PerRequest<IGameTemplateShoppingObject, GameTemplateShoppingObject>();
        PerRequest<IGameTemplatePaintWithZorlaObject, GameTemplatePaintWithZorlaObject>();
        PerRequest<IGameTemplateHideAndSeekObject, GameTemplateHideAndSeekObject>();
        PerRequest<IGameTemplateTeaPartyObject, GameTemplateTeaPartyObject>();

        container.RegisterSingleton<IZorlaDataObjectsFactory>(services =>
        {
            var factory = new ZorlaDataObjectsFactory();
            factory.InjectContainer(services);
            return factory;
        });

        void PerRequest<TInterface, TRecord>()
            where TInterface : class
            where TRecord : ActivityDataObject, TInterface, new()
        {
            container.RegisterPerRequest<TInterface>(services =>
            {
                var record = new TRecord();
                record.InjectionMethod(services.Resolve<IApplicationCore>());
                return record;
            });
        }
    }
}
