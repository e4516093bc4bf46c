/*
 * Declares how the app asks for an empty activity record of a given kind without knowing its
 * class, since the methods return interfaces. ZorlaDataObjectsFactory carries this out by
 * resolving the returned interface from its container. A new kind of record therefore needs a
 * method here, its counterpart there, and a registration in the container.
 */
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Makes the app's activity records. Each call gives a new one, still to be filled.</summary>
public interface IZorlaDataObjectsFactory : IVornFactory
{
    IGameTemplateColouringObject GetNewGameTemplateColouringObject();
    IGameReadDataObject GetNewReadDataObject();
    IGameCustomDataObject GetNewGameCustomDataObject();
    IGameTemplateMatchingObject GetNewGameTemplateMatchingObject();
    /// <summary>
    /// GameTemplateDifferenceObject implements this interface; its hotspot lists are empty until
    /// InitializeWithJson has run, so fill the record before reading them.
    /// </summary>
    IGameTemplateDifferenceObject GetNewGameTemplateDifferenceObject();
    IGameTemplatePuzzleObject GetNewGameTemplatePuzzleObject();
    IGameTemplateRandomWoodBlockPuzzleObject GetNewGameTemplateRandomWoodBlockPuzzleObject();
    IGameTemplateWoodBlockPuzzleObject GetNewGameTemplateWoodBlockPuzzleObject();
    IGameTemplateDressUpObject GetNewGameTemplateDressUpObject();
    IGameTemplateFuzzyFeltObject GetNewGameTemplateFuzzyFeltObject();
    IGameTemplateConnectTheDotsObject GetNewGameTemplateConnectTheDotsObject();
    IGameTemplateSortingObject GetNewGameTemplateSortingObject();
    IGameTemplateShadowObject GetNewGameTemplateShadowObject();
    IGameTemplateBuildWithKeltoObject GetNewGameTemplateBuildWithKeltoObject();
    IGameTemplateLaundryObject GetNewGameTemplateLaundryObject();
    IGameTemplateSmoothieMakerObject GetNewGameTemplateSmoothieMakerObject();
    IGameTemplateShoppingObject GetNewGameTemplateShoppingObject();
    IGameTemplatePaintWithZorlaObject GetNewGameTemplatePaintWithZorlaObject();
    IGameTemplateHideAndSeekObject GetNewGameTemplateHideAndSeekObject();
    IGameTemplateTeaPartyObject GetNewGameTemplateTeaPartyObject();
}
