/*
 * Sets out, per record type, a blank form and forms filled from a JSON object, JSON text or single
 * values; the theme record has only the blank one.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>Makes the platform's content records. Each call gives a new one.</summary>
public interface IDataObjectsFactory
{
    /// <summary>
    /// Blank, but already tied to the service hub, which RegisterRecord injects before the record
    /// is returned.
    /// </summary>
    IActivityDataObject GetNewActivityDataObject();
    IActivityDataObject GetNewActivityDataObject(JObject json);
    IActivityDataObject GetNewActivityDataObject(string json);
    IActivityDataObject GetNewActivityDataObject(string id, string title, string? thumbnail);
    /// <summary>
    /// Made without the hub: IoCRegistry gives it only the native support and the utilities.
    /// </summary>
    IThemeCustomizationDataObject GetNewThemeCustomizationDataObject();
    IVimeoDataObject GetNewVimeoDataObject();
    IVimeoDataObject GetNewVimeoDataObject(JObject json);
    IVimeoDataObject GetNewVimeoDataObject(string json);
    IVimeoDataObject GetNewVimeoDataObject(
        string id, string title, string? thumbnail, string? poster, string? vimeoId, bool isDownloadable);
    IGameTemplateDataObject GetNewGameTemplateDataObject();
    IGameTemplateDataObject GetNewGameTemplateDataObject(JObject json);
    IGameTemplateDataObject GetNewGameTemplateDataObject(string json);
    IGameTemplateDataObject GetNewGameTemplateDataObject(string id, string title, string? thumbnail);
}
