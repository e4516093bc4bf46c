/*
 * Fills one clip from its text lines, each already split into words. The public Add stores cues
 * and gaze parts itself and passes other lines, once per group member, to the private Add, which
 * tells by the channel or the look of the first value what to write. Bone and slot names become
 * rig indexes; unknown ones throw a FormatException. Curves get clip.Length as it stands at that
 * call, so it must be set before lines are added.
 */
namespace Engine;

/// <summary>Turns the lines below a "clip" into curves, pictures and moments.</summary>
sealed class ClipWriter(Rig rig, SkeletonClip clip, bool loops, IReadOnlyDictionary<string, RigReader.Group> groups)
{
    public void Add(string[] words)
    {
        if (words[0] == "event")
        {
            clip.Cues.Add(new(RigReader.Number(words[1]), string.Join(' ', words[2..])));
            return;
        }

        if (words[0] == "gaze")
        {
            clip.Free(Enum.Parse<GazePart>(words[1], ignoreCase: true));
            return;
        }

        // Only a single dot splits: "arm.r" gives "arm" and "r", while a word with none or several
        // stays whole, with no channel.
        var (target, channel) = words[0].Split('.') is [var name, var part] ? (name, part) : (words[0], "");
        // A group name hides a bone or slot of the same name. In a mirrored group the second,
        // fourth and further even members get the sign change.
        if (!groups.TryGetValue(target, out var group))
            Add(target, channel, words[1..], mirrored: false);
        else
            for (var i = 0; i < group.Members.Length; i++)
                Add(group.Members[i], channel, words[1..], group.IsMirrored && i % 2 == 1);
    }

    void Add(string target, string channel, string[] values, bool mirrored)
    {
        // Without a channel, only the first value decides: a comma there means places of a bone,
        // otherwise the values are pictures of a slot.
        if (channel != "")
            AddChannel(target, channel, values, mirrored);
        else if (values[0] == "below")
            AddOrder(Slot(target), Slot(values[1]));
        else if (values[0].Contains(','))
            AddPlaces(Bone(target), values, mirrored ? -1 : 1);
        else
            AddPictures(Slot(target), values);
    }

    void AddChannel(string target, string channel, string[] values, bool mirrored)
    {
        switch (channel)
        {
            case "x":
                AddCurve(rig.Channel(Bone(target), BoneChannel.X), values, mirrored ? -1 : 1);
                break;
            case "y":
                AddCurve(rig.Channel(Bone(target), BoneChannel.Y), values);
                break;
            case "r":
                AddCurve(rig.Channel(Bone(target), BoneChannel.Angle), values, mirrored ? -1 : 1);
                break;
            case "w":
                AddCurve(rig.Channel(Bone(target), BoneChannel.WidthChange), values);
                break;
            case "h":
                AddCurve(rig.Channel(Bone(target), BoneChannel.HeightChange), values);
                break;
            case "squash":
                // Flatter and wider by much the same, so that the body keeps its bulk.
                AddCurve(rig.Channel(Bone(target), BoneChannel.HeightChange), values, -1);
                // "0:0.5" gives height -0.5 and width 0.4, on the same curves that "h" and "w"
                // write to.
                AddCurve(rig.Channel(Bone(target), BoneChannel.WidthChange), values, 0.8f);
                break;
            case "turn":
                AddCurve(rig.Channel(Bone(target), BoneChannel.Turn), values);
                break;
            case "nod":
                AddCurve(rig.Channel(Bone(target), BoneChannel.Nod), values);
                break;
            case "alpha":
                AddCurve(rig.Channel(Slot(target), SlotChannel.Alpha), values);
                break;
            case "bow":
                AddCurve(rig.Channel(Slot(target), SlotChannel.Bow), values);
                break;
            default:
                throw new FormatException($"\"{channel}\" cannot be moved");
        }
    }

    /// <summary>Keys, or "~ AMPLITUDE SWINGS [PHASE]" for a wave on top of them.</summary>
    void AddCurve(int channel, string[] values, float factor = 1)
    {
        // The factor scales the amplitude alone, so a mirrored "~ 4 2" swings by -4, still twice,
        // with phase 0.
        if (values[0] == "~")
            CurveOf(channel).AddWave(RigReader.Number(values[1]) * factor, RigReader.Number(values[2]),
                values.Length > 3 ? RigReader.Number(values[3]) : 0);
        else
            SetKeys(channel, values, value => RigReader.Number(value) * factor);
    }

    void AddPlaces(int bone, string[] values, float side)
    {
        // Channels hold the distance from the rest place: with rest 10,5 the value "12,8" becomes
        // 2 and 3. The side flips X before the bone's own rest is taken off, so a mirrored bone
        // resting at -10 gets -2.
        var rest = rig.Bones[bone].Place;
        SetKeys(rig.Channel(bone, BoneChannel.X), values, value => RigReader.Point(value).X * side - rest.X);
        SetKeys(rig.Channel(bone, BoneChannel.Y), values, value => RigReader.Point(value).Y - rest.Y);
    }

    /// <summary>Moves a slot just below another; several moved there keep their own order.</summary>
    void AddOrder(int slot, int other) =>
        CurveOf(rig.Channel(slot, SlotChannel.Order)).SetKeys([new(0, other - slot - 0.5f + slot * 0.001f)], clip.Length, loops);

    void AddPictures(int slot, string[] values)
    {
        // A later line for the same slot replaces the earlier one.
        clip.Pictures.RemoveAll(known => known.Slot == slot);
        clip.Pictures.Add((slot, [.. values.Select(value => value.Split(':') is [var time, var picture]
            ? new SkeletonClip.Swap(RigReader.Number(time), picture)
            : new(0, value))]));
    }

    /// <summary>
    /// TIME:VALUE; "^" after it makes a corner, "|" holds the value until the next key. A value alone holds for the whole clip.
    /// </summary>
    void SetKeys(int channel, string[] values, Func<string, float> read) =>
        CurveOf(channel).SetKeys([.. values.Select(word =>
        {
            var colon = word.IndexOf(':');
            var time = colon < 0 ? 0 : RigReader.Number(word[..colon]);
            // Without a colon the index is -1, so the slice starts at 0 and takes the whole word;
            // "0.5:3^" reads as 3 at 0.5 with a corner.
            var value = read(word[(colon + 1)..].TrimEnd('^', '|'));
            return new KeyedCurve.Mark(time, value, word.EndsWith('^'), word.EndsWith('|'));
        })], clip.Length, loops);

    KeyedCurve CurveOf(int channel)
    {
        // One curve per channel, so that keys and waves from separate lines meet on it.
        var at = clip.Curves.FindIndex(known => known.Channel == channel);
        if (at >= 0)
            return clip.Curves[at].Curve;
        var curve = new KeyedCurve();
        clip.Curves.Add((channel, curve));
        return curve;
    }

    int Bone(string name) =>
        rig.FindBone(name) is >= 0 and var bone ? bone : throw new FormatException($"no bone is called \"{name}\"");

    int Slot(string name) =>
        rig.FindSlot(name) is >= 0 and var slot ? slot : throw new FormatException($"no slot is called \"{name}\"");
}
