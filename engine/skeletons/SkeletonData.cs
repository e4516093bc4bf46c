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

    readonly Dictionary<string, Dictionary<(int Slot, string Name), Picture>> skins = [];
    readonly Dictionary<string, string> aliases = [];
    readonly Dictionary<string, string> cues = [];
    readonly Func<SKCanvas, float, SKShader?> atlas;

    SkeletonData(string name, Rig rig, Func<SKCanvas, float, SKShader?> atlas)
    {
        Name = name;
        Rig = rig;
        this.atlas = atlas;
        Joints = [.. rig.Bones.Select(bone => bone.Place)];
    }

    public string Name { get; }

    public Rig Rig { get; }

    /// <summary>How tall the character stands among the others; 1 is the rig as it is drawn.</summary>
    public float Size { get; private set; } = 1;

    /// <summary>The clips by their own names; aliases can be played too.</summary>
    public IEnumerable<string> Animations => Rig.Clips.Keys;

    public IEnumerable<string> Skins => skins.Keys;

    /// <summary>All pictures to paint with, for a figure whose units take so many pixels of the screen.</summary>
    internal SKShader? AtlasFor(SKCanvas canvas, float scale) => atlas(canvas, scale / PixelsPerUnit);

    /// <summary>How finely the pictures are drawn.</summary>
    float PixelsPerUnit => field > 0
        ? field
        : field = skins.Values.SelectMany(skin => skin.Values).Max(picture => picture.Source.Width / picture.Place.Width);

    /// <summary>Where this character's bones sit: mostly where the rig has them.</summary>
    internal Vector2[] Joints { get; }

    public bool HasAnimation(string name) => FindClip(name) is not null;
    public bool HasSkin(string name) => skins.ContainsKey(name);

    internal Picture? Find(string skin, int slot, string name) => skins.GetValueOrDefault(skin)?.GetValueOrDefault((slot, name));

    /// <summary>
    /// What a slot shows in a skin, which the default one completes. Where neither has that picture, the plain one serves: most
    /// shoes look the same from all sides, slippers with a face do not.
    /// </summary>
    internal Picture? Wearing(string skin, int slot, string name) => Find(skin, slot, name) ?? Find(DefaultSkin, slot, name)
        ?? (name == Skeleton.Nothing ? null : Find(skin, slot, "") ?? Find(DefaultSkin, slot, ""));

    /// <summary>The slots for which a skin has pictures of its own.</summary>
    internal IEnumerable<int> SlotsOf(string skin) => skins[skin].Keys.Select(key => key.Slot).Distinct();

    internal TrackEntry MakeEntry(string animation, bool loop, float delay) => FindClip(animation) is { } clip
        ? new(animation, clip, loop, delay)
        : throw new ArgumentException($"{Name} has no animation \"{animation}\".");

    /// <summary>
    /// By its own name or an alias, of this character first. The character's name may stand before it, as in "Zorla_Jump".
    /// </summary>
    SkeletonClip? FindClip(string animation)
    {
        var clip = aliases.GetValueOrDefault(animation) ?? Rig.Aliases.GetValueOrDefault(animation) ?? animation;
        if (Rig.Clips.TryGetValue(clip, out var found))
            return found;
        var prefix = Name + "_";
        return animation.StartsWith(prefix, StringComparison.Ordinal) ? FindClip(animation[prefix.Length..]) : null;
    }

    /// <summary>What this character calls a moment of a shared clip; "*" in it stands for the character's name.</summary>
    internal string CueName(string cue) => cues.GetValueOrDefault(cue) ?? cue.Replace("*", Name);

    /// <summary>The name of the rig that a description was made for; it stands in the first line.</summary>
    public static string RigOf(string description) => description.Split('\n', 2)[0].Split('\t')[1];

    /// <summary>
    /// Reads the description that the cast tool writes beside an atlas: one thing a line, its columns parted by tabs.
    /// </summary>
    public static SkeletonData Read(string name, string description, Rig rig, SKImage atlas)
    {
        var shader = atlas.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paints.Fine);
        return Read(name, description, rig, (_, _) => shader);
    }

    /// <param name="atlas">All pictures to paint with on that canvas, for a view of that scale.</param>
    internal static SkeletonData Read(string name, string description, Rig rig, Func<SKCanvas, float, SKShader?> atlas)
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
                case "skin":
                    data.skins[columns[1]] = [];
                    break;
                case "joint":
                    data.Joints[rig.FindBone(columns[1])] = new(Number(columns[2]), Number(columns[3]));
                    break;
                case "alias":
                    data.aliases[columns[1]] = columns[2];
                    break;
                case "cue":
                    data.cues[columns[1]] = columns[2];
                    break;
                case "picture":
                    var place = (rig.FindSlot(columns[2]), columns[3]);
                    data.skins[columns[1]][place] = new(Rectangle(columns, 4), Rectangle(columns, 8));
                    break;
            }
        }

        return data;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static SKRect Rectangle(string[] columns, int at) =>
        SKRect.Create(Number(columns[at]), Number(columns[at + 1]), Number(columns[at + 2]), Number(columns[at + 3]));
}
