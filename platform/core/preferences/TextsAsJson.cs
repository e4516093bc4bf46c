using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>Texts by key as one JSON object, the form in which preferences are stored.</summary>
static class TextsAsJson
{
    /// <exception cref="JsonException">The text is not exactly one JSON object.</exception>
    public static Dictionary<string, string?> Read(string json) =>
        JsonText.ParseObject(json).Properties().ToDictionary(entry => entry.Name, entry => entry.Value.AsText());

    public static string Write(IEnumerable<KeyValuePair<string, string?>> texts, Formatting formatting) =>
        new JObject(texts.Select(entry => new JProperty(entry.Key, entry.Value))).ToString(formatting);
}
