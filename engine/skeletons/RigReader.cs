/*
 * Builds one Rig from rows of text, whose first word picks what a row does. A single reader goes
 * through the files in the order given, so bones, groups and poses from one file can be named in
 * the next, while an open clip or pose ends with its file. Names of bones and poses are looked up
 * as soon as they are needed, so they must stand above the rows that use them. Rows with no
 * keyword of their own go to the open pose, or through AddToClip to the ClipWriter of the open
 * clip.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads bones, slots and clips from text. The cast's README describes the language.</summary>
public sealed class RigReader
{
    /// <summary>Several bones or slots under one name; a mirrored group turns every second one around.</summary>
    internal readonly record struct Group(string[] Members, bool IsMirrored);

    readonly Rig rig = new();
    readonly Dictionary<string, Group> groups = [];
    /// <summary>
    /// Rows of a pose stay unread words until a clip uses them, so a mistake in one is reported at
    /// the line of that "use".
    /// </summary>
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
        ClipWriter? clip = null;
        List<string[]>? pose = null;
        foreach (var row in text.Split('\n'))
        {
            line++;
            // Trimming also takes the carriage return off rows that end in one; a tab between two
            // words does not part them.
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
                    // Inside a clip or pose the guard fails, and the row goes on to the default
                    // case as part of that clip or pose.
                    case "gaze" when clip is null && pose is null:
                        rig.Gaze = new(Bone(words[1]), Bone(words[2]), [.. words[3..].Select(Bone)]);
                        break;
                    case "alias":
                        // "alias walk fast = run" maps "walk fast" to "run".
                        var equals = Array.IndexOf(words, "=");
                        rig.Aliases[string.Join(' ', words[1..equals])] = words[equals + 1];
                        break;
                    case "pose":
                        // The dictionary and the local share one list, so rows added below land in
                        // the stored pose.
                        poses[words[1]] = pose = [];
                        clip = null;
                        break;
                    case "clip" or "undertone":
                        // KeyedCurve.At divides by the length.
                        if (Number(words[2]) <= 0)
                            throw Error("a clip needs a length");
                        var begun = new SkeletonClip(words[1], Number(words[2]));
                        // A second clip of the same name throws in Add, whereas a later undertone
                        // replaces the earlier one.
                        if (words[0] == "undertone")
                            rig.Undertone = begun;
                        else
                            rig.Clips.Add(begun.Name, begun);
                        clip = new(rig, begun, words.Contains("loop"), groups);
                        pose = null;
                        break;
                    default:
                        if (pose is not null)
                            pose.Add(words);
                        else if (clip is not null)
                            AddToClip(clip, words);
                        else
                            throw Error($"\"{words[0]}\" stands outside of a clip");
                        break;
                }
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                // Rows with too few words end up here too, through their index errors.
                throw new FormatException($"{file}({line}): {error.Message}", error);
            }
        }
    }

    void AddToClip(ClipWriter clip, string[] words)
    {
        if (words[0] != "use")
            clip.Add(words);
        else if (poses.TryGetValue(words[1], out var pose))
            pose.ForEach(posed => AddToClip(clip, posed));
        else
            throw Error($"no pose above is called \"{words[1]}\"");
    }

    static FormatException Error(string message) => new(message);

    internal static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>
    /// "12,-30" becomes (12, -30); a space after the comma would split it into two words.
    /// </summary>
    internal static Vector2 Point(string word)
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

    /// <summary>
    /// Since a parent must already be listed, it has a lower index than its children; Skeleton.Pose
    /// relies on that when it places all bones in one pass.
    /// </summary>
    int Bone(string name) =>
        rig.FindBone(name) is >= 0 and var bone ? bone : throw Error($"no bone is called \"{name}\"");

    // bone NAME PARENT X,Y [depth Z] [spring X,Y STIFFNESS]
    void AddBone(string[] words)
    {
        var spring = Option(words, "spring");
        // A missing depth stays null instead of 0, because Skeleton.Local still shifts and narrows
        // a bone of depth 0.
        rig.Bones.Add(new(words[1], words[2] == "-" ? -1 : Bone(words[2]), Point(words[3]),
            Option(words, "depth") is { } depth ? Number(depth) : null,
            spring is null ? null : Point(spring), spring is null ? 0 : Number(words[Array.IndexOf(words, "spring") + 2])));
    }

    // slot NAME BONE [show PICTURE] [alpha A] [bend BONE | limb BONE LENGTH BOW]
    void AddSlot(string[] words)
    {
        var bone = Bone(words[2]);
        // The end defaults to the slot's own bone, as Skeleton.Add looks up the joint of End for
        // stiff slots too.
        var (shape, end, length, bow) = (SlotShape.Stiff, bone, 0f, 0f);
        if (Option(words, "bend") is { } second)
            (shape, end) = (SlotShape.Bending, Bone(second));
        else if (Array.IndexOf(words, "limb") is > 0 and var at)
            (shape, end, length, bow) = (SlotShape.Limb, Bone(words[at + 1]), Number(words[at + 2]), Number(words[at + 3]));
        rig.Slots.Add(new(words[1], bone, Option(words, "show") ?? "", shape, end, length, bow,
            Option(words, "alpha") is { } alpha ? Number(alpha) : 1));
    }
}
