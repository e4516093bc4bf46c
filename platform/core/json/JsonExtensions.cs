using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>Finds values in catalogue objects and picks the address of a picture that fits the device.</summary>
public static class JsonExtensions
{
    static readonly (string LowEnd, string Other) thumbnailSizes = ("small", "medium");
    static readonly (string LowEnd, string Other) imageSizes = ("https", "https");
    static readonly (string LowEnd, string Other) backgroundSizes = ("large", "xlarge");

    /// <summary>Whether an object has the property itself, or any element of an array does.</summary>
    public static bool HasKey(this JToken containerToken, string name)
    {
        if (string.IsNullOrWhiteSpace(name))
            throw new ArgumentNullException(nameof(name));

        return containerToken switch
        {
            JObject container => container.ContainsKey(name),
            JArray elements => elements.Any(element => element.HasKey(name)),
            _ => false,
        };
    }

    /// <summary>The value of an object's own property, or the first one found in the elements of an array.</summary>
    public static JToken? FindFirstOrDefaultToken(this JToken containerToken, string name) => containerToken switch
    {
        JObject container => container[name],
        JArray elements => elements.Select(element => element.FindFirstOrDefaultToken(name)).OfType<JToken>().FirstOrDefault(),
        _ => null,
    };

    /// <summary>Every value stored under the name at any depth, in document order.</summary>
    public static List<JToken> FindTokens(this JToken containerToken, string name)
    {
        List<JToken> matches = [];
        containerToken.FindTokens(name, matches);
        return matches;
    }

    public static void FindTokens(this JToken containerToken, string name, List<JToken> matches)
    {
        if (containerToken is JObject container)
        {
            foreach (var property in container.Properties())
            {
                if (property.Name == name)
                    matches.Add(property.Value);

                property.Value.FindTokens(name, matches);
            }
        }
        else if (containerToken is JArray elements)
        {
            foreach (var element in elements)
                element.FindTokens(name, matches);
        }
    }

    /// <summary>The texts listed under the property, without the blank ones.</summary>
    public static List<string> GetChildTokenNames(this JObject container, string propertyName)
    {
        List<string> names = [];

        foreach (var element in container[propertyName] ?? Enumerable.Empty<JToken>())
        {
            var text = element.AsText();
            if (!string.IsNullOrWhiteSpace(text))
                names.Add(text);
        }

        return names;
    }

    /// <summary>
    /// The address in an image object: the one made for the device's size, else the resizing base with the size asked
    /// for, else the full picture. Null when the object holds none of them.
    /// </summary>
    public static string? GetUrl(this JToken containerToken, bool isDeviceLowEnd, (string LowEnd, string Other)? settings = null)
    {
        var (lowEnd, other) = settings ?? imageSizes;
        var key = isDeviceLowEnd ? lowEnd : other;

        if (containerToken.HasKey(key))
            return containerToken.FindFirstOrDefaultToken(key).AsText();

        if (containerToken.HasKey("imgix"))
            return containerToken.FindFirstOrDefaultToken("imgix").AsText() + Append(key);

        return containerToken.FindFirstOrDefaultToken("https").AsText();
    }

    /// <summary>The query that asks a resizing address for the given size.</summary>
    public static string Append(string size) => size switch
    {
        "small" => "?h=256&w=256",
        "medium" => "?h=512&w=512",
        "large" => "?h=1024&w=1024",
        "xlarge" => "?h=2048&w=2048",
        _ => "",
    };

    public static string? GetThumbnail(this JToken? containerToken, string name, bool isDeviceLowEnd) =>
        AddressOf(containerToken, name, isDeviceLowEnd, thumbnailSizes);

    public static string? GetMediumImage(this JToken? containerToken, string name, bool isDeviceLowEnd) =>
        AddressOf(containerToken, name, isDeviceLowEnd, thumbnailSizes);

    public static string? GetImage(this JToken? containerToken, string name, bool isDeviceLowEnd) =>
        AddressOf(containerToken, name, isDeviceLowEnd, imageSizes);

    public static string? GetBackground(this JToken? containerToken, string name, bool isDeviceLowEnd) =>
        AddressOf(containerToken, name, isDeviceLowEnd, backgroundSizes);

    static string? AddressOf(JToken? containerToken, string name, bool isDeviceLowEnd, (string, string) sizes)
    {
        if (containerToken == null || string.IsNullOrWhiteSpace(name) || !containerToken.HasKey(name))
            return null;

        return containerToken.FindFirstOrDefaultToken(name)?.GetUrl(isDeviceLowEnd, sizes);
    }
}
