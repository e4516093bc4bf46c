using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Zorla.Art;

/// <summary>
/// The sources in content/cast. Each folder holds one rig with its clips (.rig, .clip), the drawings of its parts (.svg) and a
/// description of each character (.txt), in subfolders as it likes.
/// </summary>
public sealed class CastSources
{
    /// <param name="Text">Bones, slots and clips as one text, as the app reads them.</param>
    public sealed record Kind(string Name, Rig Rig, string Text, IReadOnlyDictionary<string, string> Drawings);

    readonly PictureComposer composer;
    readonly Dictionary<string, (Kind Kind, string File)> characters = [];
    readonly ConcurrentDictionary<(string Name, float PixelsPerUnit), Lazy<SkeletonData>> drawn = [];

    readonly ConcurrentDictionary<string, string> fingerprints = [];

    public CastSources(ProjectFolders project)
    {
        composer = new(project);
        foreach (var folder in Directory.GetDirectories(Path.Combine(project.Root, "content", "cast")))
        {
            var texts = Files(folder, "*.rig").Concat(Files(folder, "*.clip"))
                .Select(file => (Name: Path.GetFileName(file), Text: File.ReadAllText(file))).ToArray();
            var kind = new Kind(
                Path.GetFileName(folder), RigReader.Read(texts), string.Join('\n', texts.Select(file => file.Text)),
                Files(folder, "*.svg").ToDictionary(file => Path.GetFileNameWithoutExtension(file)));
            Kinds.Add(kind);
            foreach (var file in Files(folder, "*.txt"))
                characters.Add(Path.GetFileNameWithoutExtension(file), (kind, file));
        }
    }

    public List<Kind> Kinds { get; } = [];
    public IEnumerable<string> Names => characters.Keys;

    static string[] Files(string folder, string pattern)
    {
        var files = Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    /// <summary>The character with its parts drawn so many pixels to a unit; a grown one stands about 300 units high.</summary>
    public SkeletonData Load(string name, float pixelsPerUnit) => drawn.GetOrAdd((name, pixelsPerUnit), _ => new(() =>
    {
        var (atlas, description) = Paint(name, pixelsPerUnit);
        return SkeletonData.Read(name, description, characters[name].Kind.Rig, atlas);
    })).Value;

    internal CharacterPainter.Result Paint(string name, float pixelsPerUnit)
    {
        var (kind, file) = Find(name);
        return new CharacterPainter(composer, kind.Name, kind.Rig, kind.Drawings).Paint(new(file), pixelsPerUnit);
    }

    /// <summary>Changes with anything that can change how the character looks or moves.</summary>
    internal string Fingerprint(string name) => fingerprints.GetOrAdd(name, _ =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Find(name).Kind.Text + Ingredients(name)))));

    /// <summary>Everything that the character's pictures are made of, as one text.</summary>
    internal string Ingredients(string name)
    {
        var (kind, file) = Find(name);
        var source = new CharacterSource(file);
        var drawings = source.Outfits.SelectMany(outfit => outfit.Drawings).Distinct()
            .Select(drawing => kind.Drawings.GetValueOrDefault(drawing)).OfType<string>();
        return string.Concat(kind.Rig.Bones) + string.Concat(kind.Rig.Slots)
            + string.Concat(source.Files.Concat(drawings).Select(File.ReadAllText));
    }

    (Kind Kind, string File) Find(string name) =>
        characters.TryGetValue(name, out var found)
            ? found
            : throw new PictureException("cast:" + name, "there is no such character");
}
