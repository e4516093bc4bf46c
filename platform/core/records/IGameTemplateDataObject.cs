namespace KVT.VornPlatform.Core;

/// <summary>The record of a game, with the addresses of its pictures and sounds by key.</summary>
public interface IGameTemplateDataObject : IActivityDataObject
{
    bool AddUrlKey(string key, string? value);
    bool RemoveUrlKey(string key);

    /// <summary>The empty text when the key is absent.</summary>
    string GetUrl(string key);

    List<string> GetUrlsAsList(string? keyPrefix = null, IReadOnlyList<string>? ignore = null);
    List<string> GetUrlsAsListSuffix(string? keySuffix = null, IReadOnlyList<string>? ignore = null);
}
