using System.Collections.Concurrent;
using Engine;

namespace Zorla.Art;

/// <summary>The cast's sources in content/cast and the characters made of them, drawn at any size.</summary>
public sealed class CastFolder
{
    readonly string folder;
    readonly PictureComposer composer;
    readonly ConcurrentDictionary<(string Name, float PixelsPerUnit), Lazy<SkeletonData>> drawn = [];

    public CastFolder(ProjectFolders project)
    {
        folder = Path.Combine(project.Root, "content", "cast");
        composer = new(project);
        RigText = string.Concat(new[] { Path.Combine(folder, "people.rig") }
            .Concat(Directory.GetFiles(Path.Combine(folder, "clips")).Order(StringComparer.Ordinal))
            .Select(File.ReadAllText));
        Rig = RigReader.Read(new[] { Path.Combine(folder, "people.rig") }
            .Concat(Directory.GetFiles(Path.Combine(folder, "clips")).Order(StringComparer.Ordinal))
            .Select(file => (Path.GetFileName(file), File.ReadAllText(file))));
    }

    public Rig Rig { get; }

    /// <summary>Bones, slots and clips as one text, as the app reads them.</summary>
    public string RigText { get; }

    public IEnumerable<string> Names => Directory.GetFiles(Path.Combine(folder, "characters"))
        .Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    /// <summary>The character with its parts drawn so many pixels to a unit; it stands about 270 units high.</summary>
    public SkeletonData Load(string name, float pixelsPerUnit) => drawn.GetOrAdd((name, pixelsPerUnit), _ => new(() =>
    {
        var (atlas, description) = Paint(name, pixelsPerUnit);
        return SkeletonData.Read(name, description, Rig, atlas);
    })).Value;

    internal CharacterPainter.Result Paint(string name, float pixelsPerUnit)
    {
        var file = Path.Combine(folder, "characters", name + ".txt");
        if (!File.Exists(file))
            throw new PictureException("cast:" + name, "there is no such character");
        return new CharacterPainter(composer, Rig, Path.Combine(folder, "parts")).Paint(new(file), pixelsPerUnit);
    }
}
