using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A character: the rig it shares with others, the pictures it wears, and its own names for the clips.</summary>
public sealed class SkeletonData
{
    public const string DefaultSkin = "default";

    /// <summary>One picture of a slot: its place in the drawing of the character at rest, and in the atlas.</summary>
    internal sealed record Picture(SKRect Place, SKRect Source);

    readonly record struct Alias(string Clip, Dictionary<string, string> CueNames);

    readonly Dictionary<string, Dictionary<(int Slot, string Name), Picture>> skins = [];
    readonly Dictionary<string, Alias> aliases = [];

    SkeletonData(string name, Rig rig, SKImage atlas)
    {
        Name = name;
        Rig = rig;
        Atlas = atlas.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        Joints = [.. rig.Bones.Select(bone => bone.Place)];
    }

    public string Name { get; }
    public Rig Rig { get; }

    /// <summary>How tall the character stands among the others; 1 is the rig as it is drawn.</summary>
    public float Size { get; private set; } = 1;

    /// <summary>All names that can be played, aliases included.</summary>
    public IEnumerable<string> Animations => Rig.Clips.Keys.Concat(aliases.Keys).Distinct();

    public IEnumerable<string> Skins => skins.Keys;

    internal SKShader Atlas { get; }

    /// <summary>Where this character's bones sit: mostly where the rig has them.</summary>
    internal Vector2[] Joints { get; }

    public bool HasAnimation(string name) => aliases.ContainsKey(name) || Rig.Clips.ContainsKey(name);
    public bool HasSkin(string name) => skins.ContainsKey(name);

    internal Picture? Find(string skin, int slot, string name) => skins.GetValueOrDefault(skin)?.GetValueOrDefault((slot, name));

    internal TrackEntry MakeEntry(string animation, bool loop, float delay)
    {
        var clip = aliases.TryGetValue(animation, out var alias) ? alias.Clip : animation;
        return Rig.Clips.TryGetValue(clip, out var found)
            ? new(animation, found, loop, delay)
            : throw new ArgumentException($"{Name} has no animation \"{animation}\".");
    }

    /// <summary>What this character calls a moment of a shared clip; "*" in it stands for the character's name.</summary>
    internal string CueName(string animation, string cue) =>
        aliases.GetValueOrDefault(animation).CueNames?.GetValueOrDefault(cue) ?? cue.Replace("*", Name);

    /// <summary>The name of the rig that a description was made for; it stands in the first line.</summary>
    public static string RigOf(string description) => description.Split('\n', 2)[0].Split('\t')[1];

    /// <summary>Reads the description that the cast tool writes beside an atlas: one thing a line, its columns parted by tabs.</summary>
    public static SkeletonData Read(string name, string description, Rig rig, SKImage atlas)
    {
        var data = new SkeletonData(name, rig, atlas);
        foreach (var line in description.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var columns = line.Split('\t');
            switch (columns[0])
            {
                case "size":
                    data.Size = Number(columns[1]);
                    break;
                case "joint":
                    data.Joints[rig.FindBone(columns[1])] = new(Number(columns[2]), Number(columns[3]));
                    break;
                case "alias":
                    data.aliases[columns[1]] = new(columns[2], columns.Skip(3).Select(pair => pair.Split('>')).ToDictionary(p => p[0], p => p[1]));
                    break;
                case "picture":
                    if (!data.skins.TryGetValue(columns[1], out var pictures))
                        data.skins[columns[1]] = pictures = [];
                    pictures[(rig.FindSlot(columns[2]), columns[3])] = new(Rectangle(columns, 4), Rectangle(columns, 8));
                    break;
            }
        }

        return data;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static SKRect Rectangle(string[] columns, int at) =>
        SKRect.Create(Number(columns[at]), Number(columns[at + 1]), Number(columns[at + 2]), Number(columns[at + 3]));
}
