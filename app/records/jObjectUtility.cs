using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>Reads plain values of a content object. A missing key gives the default; a JSON null gives no value.</summary>
public static class jObjectUtility
{
    public static void GetStringFromJson(JObject? json, string key, out string? value, string? defaultValue = null) =>
        value = json?[key] is { } token ? token.AsText() : defaultValue;

    public static void GetGenericFromJson<T>(JObject? json, string key, out T? value, T? defaultValue = default) =>
        value = json?[key] is { } token ? token.ToObject<T>() : defaultValue;

    /// <summary>The values of an object's properties as texts, in document order; empty for anything but an object.</summary>
    public static void GetListFromJson(JObject? json, string key, out List<string> list) =>
        list = json?[key] is JObject container
            ? [.. container.Properties().Select(property => property.Value.AsText() ?? "")]
            : [];
}
