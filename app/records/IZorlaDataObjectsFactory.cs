using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Makes the app's activity records. Each call gives a new one, still to be filled.</summary>
public interface IZorlaDataObjectsFactory : IVornFactory
{
    /// <summary>A record of any of the <see cref="ActivityKinds"/>. The other operations are this one for a certain kind.</summary>
    TRecord GetNew<TRecord>() where TRecord : class, IActivityDataObject;

    IGameTemplateColouringObject GetNewGameTemplateColouringObject() => GetNew<IGameTemplateColouringObject>();
    IGameReadDataObject GetNewReadDataObject() => GetNew<IGameReadDataObject>();
    IGameCustomDataObject GetNewGameCustomDataObject() => GetNew<IGameCustomDataObject>();
    IGameTemplateMatchingObject GetNewGameTemplateMatchingObject() => GetNew<IGameTemplateMatchingObject>();
    IGameTemplateDifferenceObject GetNewGameTemplateDifferenceObject() => GetNew<IGameTemplateDifferenceObject>();
    IGameTemplatePuzzleObject GetNewGameTemplatePuzzleObject() => GetNew<IGameTemplatePuzzleObject>();
    IGameTemplateRandomWoodBlockPuzzleObject GetNewGameTemplateRandomWoodBlockPuzzleObject() =>
        GetNew<IGameTemplateRandomWoodBlockPuzzleObject>();
    IGameTemplateWoodBlockPuzzleObject GetNewGameTemplateWoodBlockPuzzleObject() => GetNew<IGameTemplateWoodBlockPuzzleObject>();
    IGameTemplateDressUpObject GetNewGameTemplateDressUpObject() => GetNew<IGameTemplateDressUpObject>();
    IGameTemplateFuzzyFeltObject GetNewGameTemplateFuzzyFeltObject() => GetNew<IGameTemplateFuzzyFeltObject>();
    IGameTemplateConnectTheDotsObject GetNewGameTemplateConnectTheDotsObject() => GetNew<IGameTemplateConnectTheDotsObject>();
    IGameTemplateSortingObject GetNewGameTemplateSortingObject() => GetNew<IGameTemplateSortingObject>();
    IGameTemplateShadowObject GetNewGameTemplateShadowObject() => GetNew<IGameTemplateShadowObject>();
    IGameTemplateBuildWithKeltoObject GetNewGameTemplateBuildWithKeltoObject() => GetNew<IGameTemplateBuildWithKeltoObject>();
    IGameTemplateLaundryObject GetNewGameTemplateLaundryObject() => GetNew<IGameTemplateLaundryObject>();
    IGameTemplateSmoothieMakerObject GetNewGameTemplateSmoothieMakerObject() => GetNew<IGameTemplateSmoothieMakerObject>();
    IGameTemplateShoppingObject GetNewGameTemplateShoppingObject() => GetNew<IGameTemplateShoppingObject>();
    IGameTemplatePaintWithZorlaObject GetNewGameTemplatePaintWithZorlaObject() => GetNew<IGameTemplatePaintWithZorlaObject>();
    IGameTemplateHideAndSeekObject GetNewGameTemplateHideAndSeekObject() => GetNew<IGameTemplateHideAndSeekObject>();
    IGameTemplateTeaPartyObject GetNewGameTemplateTeaPartyObject() => GetNew<IGameTemplateTeaPartyObject>();
}
