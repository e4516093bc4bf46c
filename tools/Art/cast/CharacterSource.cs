using System.Collections.Immutable;
using System.Globalization;

namespace Zorla.Art;

/// <summary>
/// A character as it is written down: the drawings it is put together from, its colours, skins and names for clips.
/// </summary>
public sealed class CharacterSource
{
    public sealed record Outfit(string Skin, string[] Drawings, ImmutableDictionary<string, string> Colours);

    public string Name { get; }
    public float Size { get; private set; } = 1;

    /// <summary>What the character is made of, then what each skin lays over it.</summary>
    public List<Outfit> Outfits { get; } = [];

    /// <summary>
    /// Lines that the app reads as they are: "alias" with its own name for a clip, "cue" with its own name for a moment.
    /// </summary>
    public List<(string Kind, string Name, string Means)> Names { get; } = [];

    /// <summary>The descriptions that it was read from, its own and those of characters that it is like.</summary>
    public List<string> Files { get; } = [];

    public CharacterSource(string file)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        Read(file, ImmutableDictionary<string, string>.Empty);
    }

    ImmutableDictionary<string, string> Read(string file, ImmutableDictionary<string, string> colours)
    {
        Files.Add(file);
        foreach (var line in File.ReadLines(file))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            switch (words.FirstOrDefault())
            {
                case null or ['#', ..]:
                    break;
                case "size":
                    Size = float.Parse(words[1], CultureInfo.InvariantCulture);
                    break;
                case "colour":
                    colours = colours.SetItem(words[1], words[2]);
                    break;
                case "drawn":
                    Outfits.Add(new(Engine.SkeletonData.DefaultSkin, words[1..], colours));
                    break;
                case "skin":
                    var named = Array.IndexOf(words, "=");
                    Outfits.Add(named < 0
                        ? new(words[1], words[2..], colours)
                        : new(string.Join(' ', words[1..named]), words[(named + 1)..], colours));
                    break;
                case "clothes":
                    Outfits.AddRange(words[1..].Select(garment => new Outfit(garment, [garment], colours)));
                    break;
                case "like":
                    colours = Read(Path.Combine(Path.GetDirectoryName(file)!, words[1] + ".txt"), colours);
                    break;
                case "alias" or "cue":
                    var equals = Array.IndexOf(words, "=");
                    Names.Add((words[0], string.Join(' ', words[1..equals]), words[equals + 1]));
                    break;
                default:
                    throw new PictureException(file, $"\"{words[0]}\" is not known here");
            }
        }
        return colours;
    }
}
