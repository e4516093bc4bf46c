/*
 * Makes activity records by asking a container for the interface that the called method returns,
 * so the container's registrations decide which class comes back. InjectContainer has to run
 * before the first record is requested. The methods share that one container and keep no reference
 * to what they hand out. The factory creates nothing by itself, so the promise of a new record per
 * call is kept by the container, not here.
 */
using KVT.VornPlatform.Core.IoC;

namespace QUIB.Framework;

public sealed class ZorlaDataObjectsFactory : IZorlaDataObjectsFactory
{
    /// <summary>
    /// Null until InjectContainer is called; the "null!" merely quiets the compiler, and a record
    /// requested earlier would call Resolve on null.
    /// </summary>
    Container container = null!;

    /// <summary>
    /// The type argument has to be the interface under which the record is registered. The compiler
    /// checks that it fits the return type, but a missing registration shows up at run time, when
    /// this kind is first requested.
    /// </summary>
    public IGameTemplateColouringObject GetNewGameTemplateColouringObject() => container.Resolve<IGameTemplateColouringObject>();
    public IGameReadDataObject GetNewReadDataObject() => container.Resolve<IGameReadDataObject>();
    public IGameCustomDataObject GetNewGameCustomDataObject() => container.Resolve<IGameCustomDataObject>();
    public IGameTemplateMatchingObject GetNewGameTemplateMatchingObject() => container.Resolve<IGameTemplateMatchingObject>();
    public IGameTemplateDifferenceObject GetNewGameTemplateDifferenceObject() =>
        container.Resolve<IGameTemplateDifferenceObject>();
    public IGameTemplatePuzzleObject GetNewGameTemplatePuzzleObject() => container.Resolve<IGameTemplatePuzzleObject>();

    public IGameTemplateRandomWoodBlockPuzzleObject GetNewGameTemplateRandomWoodBlockPuzzleObject() =>
        container.Resolve<IGameTemplateRandomWoodBlockPuzzleObject>();

    public IGameTemplateWoodBlockPuzzleObject GetNewGameTemplateWoodBlockPuzzleObject() =>
        container.Resolve<IGameTemplateWoodBlockPuzzleObject>();

    public IGameTemplateDressUpObject GetNewGameTemplateDressUpObject() => container.Resolve<IGameTemplateDressUpObject>();
    public IGameTemplateFuzzyFeltObject GetNewGameTemplateFuzzyFeltObject() => container.Resolve<IGameTemplateFuzzyFeltObject>();

    public IGameTemplateConnectTheDotsObject GetNewGameTemplateConnectTheDotsObject() =>
        container.Resolve<IGameTemplateConnectTheDotsObject>();

    public IGameTemplateSortingObject GetNewGameTemplateSortingObject() => container.Resolve<IGameTemplateSortingObject>();
    public IGameTemplateShadowObject GetNewGameTemplateShadowObject() => container.Resolve<IGameTemplateShadowObject>();

    public IGameTemplateBuildWithKeltoObject GetNewGameTemplateBuildWithKeltoObject() =>
        container.Resolve<IGameTemplateBuildWithKeltoObject>();

    public IGameTemplateLaundryObject GetNewGameTemplateLaundryObject() => container.Resolve<IGameTemplateLaundryObject>();

    public IGameTemplateSmoothieMakerObject GetNewGameTemplateSmoothieMakerObject() =>
        container.Resolve<IGameTemplateSmoothieMakerObject>();

    public IGameTemplateShoppingObject GetNewGameTemplateShoppingObject() => container.Resolve<IGameTemplateShoppingObject>();

    public IGameTemplatePaintWithZorlaObject GetNewGameTemplatePaintWithZorlaObject() =>
        container.Resolve<IGameTemplatePaintWithZorlaObject>();

    public IGameTemplateHideAndSeekObject GetNewGameTemplateHideAndSeekObject() =>
        container.Resolve<IGameTemplateHideAndSeekObject>();
    public IGameTemplateTeaPartyObject GetNewGameTemplateTeaPartyObject() => container.Resolve<IGameTemplateTeaPartyObject>();

    /// <summary>
    /// Sets the container for later calls; records already handed out stay as they are.
    /// </summary>
    public void InjectContainer(Container container) => this.container = container;
}
