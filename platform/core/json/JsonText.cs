using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>
/// Reads JSON text into a token tree and token values back into text. Texts stay texts: a value that looks like a
/// date is never turned into one.
/// </summary>
public static class JsonText
{
    static readonly JsonLoadSettings withoutLineNumbers = new() { LineInfoHandling = LineInfoHandling.Ignore };

    /// <exception cref="JsonReaderException">The text is not exactly one JSON value.</exception>
    public static JToken Parse(string text)
    {
        using var reader = Open(text);
        var token = JToken.ReadFrom(reader, withoutLineNumbers);
        ReadToEnd(reader);
        return token;
    }

    /// <summary>Reads the text through without keeping anything of it.</summary>
    /// <exception cref="JsonReaderException">The text is not exactly one JSON value.</exception>
    public static void Check(string text)
    {
        using var reader = Open(text);
        reader.Read();
        reader.Skip();

        if (reader.TokenType == JsonToken.None)
            throw new JsonReaderException("The JSON text ends too early.");

        ReadToEnd(reader);
    }

    public static JArray ParseArray(string text) =>
        Parse(text) as JArray ?? throw new JsonReaderException("The JSON text is not an array.");

    public static JObject ParseObject(string text) =>
        Parse(text) as JObject ?? throw new JsonReaderException("The JSON text is not an object.");

    static ThriftyReader Open(string text) => new(text)
    {
        DateParseHandling = DateParseHandling.None,
        PropertyNameTable = new DefaultJsonNameTable(),
    };

    /// <summary>Catalogues repeat names and addresses many thousand times, so each is kept only once.</summary>
    sealed class ThriftyReader(string text) : JsonTextReader(new StringReader(text))
    {
        readonly HashSet<string> known = [];

        public override object? Value
        {
            get
            {
                if (base.Value is not string value)
                    return base.Value;
                if (known.TryGetValue(value, out var same))
                    return same;
                known.Add(value);
                return value;
            }
        }
    }

    static void ReadToEnd(JsonTextReader reader)
    {
        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.Comment)
                throw new JsonReaderException($"Unexpected text after the JSON value, line {reader.LineNumber}.");
        }
    }

    /// <summary>The characters of a text, the JSON form of anything else, null for an absent value or a JSON null.</summary>
    public static string? AsText(this JToken? token) =>
        token is null or JValue { Value: null } ? null : token.ToString();

    /// <summary>The text of the object's own property, null when it is absent.</summary>
    public static string? TextOf(this JObject container, string name) => container[name].AsText();
}
