using System.Collections.Immutable;
using System.Globalization;

namespace Zorla.Art;

/// <summary>A character as it is written down: the drawings it is put together from, its colours, skins and names for clips.</summary>
public sealed class CharacterSource
{
    public sealed record Outfit(string Skin, string[] Drawings, ImmutableDictionary<string, string> Colours);

    public string Name { get; }
    public float Size { get; private set; } = 1;

    /// <summary>What the character is made of, then what each skin lays over it.</summary>
    public List<Outfit> Outfits { get; } = [];

    /// <summary>Its own name for a clip, the clip, and the moments of the clip that it calls by another name ("cue>name").</summary>
    public List<(string Name, string Clip, string[] Cues)> Aliases { get; } = [];

    public CharacterSource(string file)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        var colours = ImmutableDictionary<string, string>.Empty;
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
                    Outfits.Add(new(words[1], words[2..], colours));
                    break;
                case "alias":
                    // alias Their Name = clip cue>name
                    var equals = Array.IndexOf(words, "=");
                    Aliases.Add((string.Join(' ', words[1..equals]), words[equals + 1], words[(equals + 2)..]));
                    break;
                default:
                    throw new PictureException(file, $"\"{words[0]}\" is not known here");
            }
        }
    }
}
