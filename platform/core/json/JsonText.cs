using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>
/// Reads JSON text into a token tree and token values back into text. Texts stay texts: a value that looks like a
/// date is never turned into one.
/// </summary>
public static class JsonText
{
    /// <exception cref="JsonReaderException">The text is not exactly one JSON value.</exception>
    public static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var token = JToken.ReadFrom(reader);

        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.Comment)
                throw new JsonReaderException($"Unexpected text after the JSON value, line {reader.LineNumber}.");
        }

        return token;
    }

    public static JArray ParseArray(string text) =>
        Parse(text) as JArray ?? throw new JsonReaderException("The JSON text is not an array.");

    public static JObject ParseObject(string text) =>
        Parse(text) as JObject ?? throw new JsonReaderException("The JSON text is not an object.");

    /// <summary>The characters of a text, the JSON form of anything else, null for an absent value or a JSON null.</summary>
    public static string? AsText(this JToken? token) =>
        token is null or JValue { Value: null } ? null : token.ToString();

    /// <summary>The text of the object's own property, null when it is absent.</summary>
    public static string? TextOf(this JObject container, string name) => container[name].AsText();
}
