using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads bones, slots and clips from text. The cast's README describes the language.</summary>
public sealed class RigReader
{
    readonly record struct Group(string[] Members, bool Mirrored);

    readonly Rig rig = new();
    readonly Dictionary<string, Group> groups = [];
    readonly Dictionary<string, List<string[]>> poses = [];
    string file = "";
    int line;

    public static Rig Read(params IEnumerable<(string Name, string Text)> files)
    {
        var reader = new RigReader();
        foreach (var (name, text) in files)
            reader.ReadFile(name, text);
        return reader.rig;
    }

    void ReadFile(string name, string text)
    {
        file = name;
        line = 0;
        SkeletonClip? clip = null;
        var loops = false;
        List<string[]>? pose = null;
        foreach (var row in text.Split('\n'))
        {
            line++;
            var words = row.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0)
                continue;
            try
            {
                switch (words[0])
                {
                    case "box":
                        rig.Box = Point(words[1]);
                        break;
                    case "bone":
                        AddBone(words);
                        break;
                    case "slot":
                        AddSlot(words);
                        break;
                    case "group" or "mirror":
                        groups[words[1]] = new(words[2..], words[0] == "mirror");
                        break;
                    case "alias":
                        var equals = Array.IndexOf(words, "=");
                        rig.Aliases[string.Join(' ', words[1..equals])] = words[equals + 1];
                        break;
                    case "pose":
                        poses[words[1]] = pose = [];
                        clip = null;
                        break;
                    case "clip" or "undertone":
                        clip = new(words[1], Number(words[2]) is > 0 and var length ? length : throw Error("a clip needs a length"));
                        loops = words.Contains("loop");
                        pose = null;
                        if (words[0] == "undertone")
                            rig.Undertone = clip;
                        else
                            rig.Clips.Add(clip.Name, clip);
                        break;
                    default:
                        if (pose is not null)
                            pose.Add(words);
                        else if (clip is not null)
                            AddToClip(clip, loops, words);
                        else
                            throw Error($"\"{words[0]}\" stands outside of a clip");
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException && !e.Message.StartsWith(file))
            {
                throw Error(e.Message);
            }
        }
    }

    FormatException Error(string message) => new($"{file}({line}): {message}");

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static Vector2 Point(string word)
    {
        var comma = word.IndexOf(',');
        return new(Number(word[..comma]), Number(word[(comma + 1)..]));
    }

    /// <summary>The word after <paramref name="name"/>, if it is there.</summary>
    static string? Option(string[] words, string name)
    {
        var at = Array.IndexOf(words, name);
        return at < 0 ? null : words[at + 1];
    }

    int Bone(string name) => rig.FindBone(name) is >= 0 and var bone ? bone : throw Error($"no bone is called \"{name}\"");

    // bone NAME PARENT X,Y [depth Z] [spring X,Y STIFFNESS]
    void AddBone(string[] words)
    {
        var spring = Option(words, "spring");
        rig.Bones.Add(new(words[1], words[2] == "-" ? -1 : Bone(words[2]), Point(words[3]),
            Option(words, "depth") is { } depth ? Number(depth) : null,
            spring is null ? null : Point(spring), spring is null ? 0 : Number(words[Array.IndexOf(words, "spring") + 2])));
    }

    // slot NAME BONE [show PICTURE] [alpha A] [bend BONE | limb BONE LENGTH BOW]
    void AddSlot(string[] words)
    {
        var bone = Bone(words[2]);
        var (shape, end, length, bow) = (SlotShape.Stiff, bone, 0f, 0f);
        if (Option(words, "bend") is { } second)
            (shape, end) = (SlotShape.Bending, Bone(second));
        else if (Array.IndexOf(words, "limb") is > 0 and var at)
            (shape, end, length, bow) = (SlotShape.Limb, Bone(words[at + 1]), Number(words[at + 2]), Number(words[at + 3]));
        rig.Slots.Add(new(words[1], bone, Option(words, "show") ?? "", shape, end, length, bow,
            Option(words, "alpha") is { } alpha ? Number(alpha) : 1));
    }

    void AddToClip(SkeletonClip clip, bool loops, string[] words)
    {
        if (words[0] == "use")
        {
            foreach (var posed in poses.GetValueOrDefault(words[1]) ?? throw Error($"no pose above is called \"{words[1]}\""))
                AddToClip(clip, loops, posed);
            return;
        }

        if (words[0] == "event")
        {
            clip.Cues.Add(new(Number(words[1]), string.Join(' ', words[2..])));
            return;
        }

        var dot = words[0].LastIndexOf('.');
        var target = dot < 0 ? words[0] : words[0][..dot];
        var channel = dot < 0 ? "" : words[0][(dot + 1)..];
        if (!groups.TryGetValue(target, out var group))
            AddLine(clip, loops, target, channel, words, mirrored: false);
        else
            for (var i = 0; i < group.Members.Length; i++)
                AddLine(clip, loops, group.Members[i], channel, words, group.Mirrored && i % 2 == 1);
    }

    void AddLine(SkeletonClip clip, bool loops, string target, string channel, string[] words, bool mirrored)
    {
        var slot = rig.FindSlot(target);
        if (words[1] == "below")
            AddKeys(clip, rig.Channel(slot, SlotChannel.Order), loops, [new(0, rig.FindSlot(words[2]) - slot - 0.5f + slot * 0.001f)]);
        else if (channel == "" && words[1].Contains(','))
        {
            var bone = Bone(target);
            var marks = words[1..].Select(word => Mark(word, value => Point(value).X)).ToArray();
            var rest = rig.Bones[bone].Place;
            AddKeys(clip, rig.Channel(bone, BoneChannel.X), loops, marks.Select(mark => mark with { Value = mirrored ? -mark.Value - rest.X : mark.Value - rest.X }));
            marks = words[1..].Select(word => Mark(word, value => Point(value).Y)).ToArray();
            AddKeys(clip, rig.Channel(bone, BoneChannel.Y), loops, marks.Select(mark => mark with { Value = mark.Value - rest.Y }));
        }
        else if (channel == "")
            AddPictures(clip, slot >= 0 ? slot : throw Error($"no slot is called \"{target}\""), words[1..]);
        else if (channel == "squash")
        {
            // Flatter and wider by the same amount, so that the body keeps its bulk.
            AddCurve(clip, rig.Channel(Bone(target), BoneChannel.HeightChange), loops, words, -1);
            AddCurve(clip, rig.Channel(Bone(target), BoneChannel.WidthChange), loops, words, 0.8f);
        }
        else
        {
            var index = channel switch
            {
                "x" => rig.Channel(Bone(target), BoneChannel.X),
                "y" => rig.Channel(Bone(target), BoneChannel.Y),
                "r" => rig.Channel(Bone(target), BoneChannel.Angle),
                "w" => rig.Channel(Bone(target), BoneChannel.WidthChange),
                "h" => rig.Channel(Bone(target), BoneChannel.HeightChange),
                "turn" => rig.Channel(Bone(target), BoneChannel.Turn),
                "nod" => rig.Channel(Bone(target), BoneChannel.Nod),
                "alpha" => rig.Channel(slot, SlotChannel.Alpha),
                "bow" => rig.Channel(slot, SlotChannel.Bow),
                _ => throw Error($"\"{channel}\" cannot be moved"),
            };
            AddCurve(clip, index, loops, words, mirrored && channel is "x" or "r" ? -1 : 1);
        }
    }

    /// <summary>Keys as TIME:VALUE, or "~ AMPLITUDE SWINGS [PHASE]" for a wave.</summary>
    void AddCurve(SkeletonClip clip, int channel, bool loops, string[] words, float factor)
    {
        if (words[1] == "~")
            CurveOf(clip, channel).AddWave(Number(words[2]) * factor, Number(words[3]), words.Length > 4 ? Number(words[4]) : 0);
        else
            AddKeys(clip, channel, loops, words[1..].Select(word => Mark(word, Number)).Select(mark => mark with { Value = mark.Value * factor }));
    }

    void AddKeys(SkeletonClip clip, int channel, bool loops, IEnumerable<KeyedCurve.Mark> marks) =>
        CurveOf(clip, channel).SetKeys([.. marks], clip.Length, loops);

    static KeyedCurve CurveOf(SkeletonClip clip, int channel)
    {
        var at = clip.Curves.FindIndex(known => known.Channel == channel);
        if (at >= 0)
            return clip.Curves[at].Curve;
        var curve = new KeyedCurve();
        clip.Curves.Add((channel, curve));
        return curve;
    }

    /// <summary>TIME:VALUE; "^" after it makes a corner, "|" holds the value until the next key. A value alone holds for the whole clip.</summary>
    static KeyedCurve.Mark Mark(string word, Func<string, float> value)
    {
        var colon = word.IndexOf(':');
        var time = colon < 0 ? 0 : Number(word[..colon]);
        return new(time, value(word[(colon + 1)..].TrimEnd('^', '|')), word.EndsWith('^'), word.EndsWith('|'));
    }

    static void AddPictures(SkeletonClip clip, int slot, string[] words)
    {
        var swaps = words.Select(word => word.Split(':')).Select(parts =>
            parts.Length == 1 ? new SkeletonClip.Swap(0, parts[0]) : new(Number(parts[0]), parts[1])).ToArray();
        clip.Pictures.RemoveAll(known => known.Slot == slot);
        clip.Pictures.Add((slot, swaps));
    }
}
