/*
 * Collects addresses under keys through AddUrlKey and hands them out singly or as lists chosen by
 * the beginning or end of the key. Both list methods go through Find, which throws while there are
 * no addresses at all, whereas GetUrl answers the empty text. The addresses live in this object
 * alone; neither InitializeWithJson nor GetActivityJson of the base class touches them.
 */
namespace KVT.VornPlatform.Core;

/// <summary>The record of a game. Keeps the addresses of its pictures and sounds by key, in the order they were added.</summary>
public class GameTemplateDataObject : ActivityDataObject, IGameTemplateDataObject
{
    readonly Dictionary<string, string> addresses = [];

    enum KeySearchType
    {
        ENDSWITH = 0,
        STARTSWITH = 1,
    }

    /// <summary>
    /// Answers true or throws: here for a blank value, in Dictionary.Add for a key already present.
    /// </summary>
    public virtual bool AddUrlKey(string key, string? value)
    {
        if (string.IsNullOrWhiteSpace(value))
        {
            throw new ArgumentNullException(null, "[GameTemplateDataObject][AddUrlKey]: The value - " + value
                + " passed is null or empty or contains only whitespace.");
        }

        addresses.Add(key, value);
        return true;
    }

    public virtual bool RemoveUrlKey(string key) => addresses.Remove(key);

    public virtual string GetUrl(string key) => addresses.GetValueOrDefault(key, "");

    public virtual List<string> GetUrlsAsList(string? keyPrefix = null, IReadOnlyList<string>? ignore = null) =>
        Find(keyPrefix, KeySearchType.STARTSWITH, ignore);

    public List<string> GetUrlsAsListSuffix(string? keySuffix = null, IReadOnlyList<string>? ignore = null) =>
        Find(keySuffix, KeySearchType.ENDSWITH, ignore);

    /// <summary>Without a text to look for, every address is answered and nothing is ignored.</summary>
    List<string> Find(string? text, KeySearchType searchType, IReadOnlyList<string>? ignore)
    {
        if (addresses.Count == 0)
        {
            throw new InvalidOperationException(
                "[GameTemplateDataObject][GetURLsAsList]: GameTemplateDataObject.KeyURLPairs does not contain any data.");
        }

        if (string.IsNullOrWhiteSpace(text))
            return [.. addresses.Values];

        // With the prefix "bg_" and "old" to ignore, "bg_1" is found and "bg_old_1" is not; an
        // ignored part counts anywhere in the key.
        return [.. addresses
            .Where(entry => searchType == KeySearchType.STARTSWITH
                ? entry.Key.StartsWith(text, StringComparison.Ordinal)
                : entry.Key.EndsWith(text, StringComparison.Ordinal))
            .Where(entry => ignore == null || !ignore.Any(part => entry.Key.Contains(part, StringComparison.Ordinal)))
            .Select(entry => entry.Value)];
    }
}
