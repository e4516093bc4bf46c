/*
 * Hands out content records: each blank one is resolved from the container, and the overloads that
 * take data fill it before returning it. InjectContainer has to run before any other method;
 * RegisterFactory sees to that when the container first makes the factory. As IoCRegistry
 * registers the records per request, each call gets its own, and filling one does not touch
 * another.
 */
using KVT.VornPlatform.Core.IoC;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public sealed class DataObjectsFactory : IDataObjectsFactory, IVornFactory
{
    /// <summary>
    /// Set after construction, because RegisterFactory needs a parameterless constructor; null
    /// until then, so an earlier request fails with a NullReferenceException.
    /// </summary>
    Container container = null!;

    public void InjectContainer(Container container) => this.container = container;

    public IActivityDataObject GetNewActivityDataObject() => container.Resolve<IActivityDataObject>();
    public IActivityDataObject GetNewActivityDataObject(JObject json) => Filled(GetNewActivityDataObject(), json);
    public IActivityDataObject GetNewActivityDataObject(string json) =>
        Filled(GetNewActivityDataObject(), JsonText.ParseObject(json));

    public IActivityDataObject GetNewActivityDataObject(string id, string title, string? thumbnail)
    {
        var record = GetNewActivityDataObject();
        record.InitializeWithParameters(id, title, thumbnail);
        return record;
    }

    /// <summary>
    /// No overload fills this one; it comes back as the container made it.
    /// </summary>
    public IThemeCustomizationDataObject GetNewThemeCustomizationDataObject() =>
        container.Resolve<IThemeCustomizationDataObject>();

    public IVimeoDataObject GetNewVimeoDataObject() => container.Resolve<IVimeoDataObject>();
    public IVimeoDataObject GetNewVimeoDataObject(JObject json) => Filled(GetNewVimeoDataObject(), json);
    public IVimeoDataObject GetNewVimeoDataObject(string json) => Filled(GetNewVimeoDataObject(), JsonText.ParseObject(json));

    public IVimeoDataObject GetNewVimeoDataObject(
        string id, string title, string? thumbnail, string? poster, string? vimeoId, bool isDownloadable)
    {
        var record = GetNewVimeoDataObject();
        record.InitializeWithParameters(id, title, thumbnail, poster, vimeoId, isDownloadable);
        return record;
    }

    public IGameTemplateDataObject GetNewGameTemplateDataObject() => container.Resolve<IGameTemplateDataObject>();
    public IGameTemplateDataObject GetNewGameTemplateDataObject(JObject json) => Filled(GetNewGameTemplateDataObject(), json);
    public IGameTemplateDataObject GetNewGameTemplateDataObject(string json) =>
        Filled(GetNewGameTemplateDataObject(), JsonText.ParseObject(json));

    public IGameTemplateDataObject GetNewGameTemplateDataObject(string id, string title, string? thumbnail)
    {
        var record = GetNewGameTemplateDataObject();
        record.InitializeWithParameters(id, title, thumbnail);
        return record;
    }

    /// <summary>
    /// TRecord keeps the caller's interface, so a filled IVimeoDataObject comes back as one without
    /// a cast. The instance returned is the one passed in.
    /// </summary>
    static TRecord Filled<TRecord>(TRecord record, JObject json) where TRecord : IActivityDataObject
    {
        record.InitializeWithJson(json);
        return record;
    }
}
