using System.Security.Cryptography;
using Engine;
using KVT.VornPlatform.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorla.Catalogue;

/// <summary>The folder that a content service hands out as it stands. What an earlier build left over goes at the end.</summary>
public sealed class ContentFolder(string root, string baseUrl)
{
    const int FingerprintLength = 8;
    readonly HashSet<string> files = [];
    readonly bool isBundled = BundledContent.IsFor(new(baseUrl));

    /// <summary>
    /// Copies a file under a name that changes with its content: apps never fetch an address twice, so only a new
    /// address brings a changed picture to them.
    /// </summary>
    /// <returns>The path in the folder.</returns>
    public string Add(string source, string name)
    {
        var bytes = File.ReadAllBytes(source);
        var fingerprint = Convert.ToHexStringLower(SHA256.HashData(bytes))[..FingerprintLength];
        var path = $"{name}-{fingerprint}{Path.GetExtension(source)}";
        var target = Claim(path);

        if (!File.Exists(target))
            NewFile.Write(target, bytes);

        // The app opens its own pictures where they lie; those from a server come alone.
        if (isBundled && Texture.PrepareCopy(source, target) is { } ready)
            files.Add(ready);

        return path;
    }

    /// <summary>Without spaces for the eye: apps fetch it at each start.</summary>
    public void Write(string path, JToken json) => NewFile.Write(Claim(path), json.ToString(Formatting.None));

    public string AddressOf(string path) => baseUrl + path;

    /// <summary>Apps that ask for a size which is not there take the "https" one.</summary>
    public JObject AddressesOf(string path, params IEnumerable<string> sizes) =>
        new(sizes.DefaultIfEmpty("https").Select(size => new JProperty(size, AddressOf(path))));

    public void DeleteWhatIsLeftOver()
    {
        foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories))
        {
            if (!files.Contains(file))
                File.Delete(file);
        }
    }

    string Claim(string path)
    {
        var target = Path.GetFullPath(Path.Combine(root, path));
        files.Add(target);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        return target;
    }
}
