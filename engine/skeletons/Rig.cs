using System.Numerics;

namespace Engine;

/// <summary>A joint. <paramref name="Place"/> is where it sits in the drawing that shows the rig at rest, y down.</summary>
/// <param name="Parent">Index of the bone it hangs on, or -1.</param>
/// <param name="Depth">
/// How far it stands out of its parent, so that it moves across when the parent turns or nods. None: unmoved.
/// </param>
/// <param name="Spring">From the joint to the tip that lags behind and swings on, if it does.</param>
public sealed record Bone(string Name, int Parent, Vector2 Place, float? Depth, Vector2? Spring, float Stiffness);

public enum SlotShape
{
    /// <summary>Moves with its bone as it is.</summary>
    Stiff,

    /// <summary>Bends smoothly from its bone to a second one.</summary>
    Bending,

    /// <summary>A tube from its bone to a second one that bows out when the two come closer.</summary>
    Limb,
}

/// <summary>A place in the drawing order that shows one picture at a time.</summary>
/// <param name="Shown">The picture it shows when no clip says otherwise; empty for the one without a name of its own.</param>
/// <param name="End">The second bone of a bending or limb slot.</param>
/// <param name="Length">Length at which a limb is straight.</param>
/// <param name="Bow">To which side a limb bends: 1 for the right, -1 for the left.</param>
/// <param name="Alpha">Its opacity at rest.</param>
public sealed record Slot(string Name, int Bone, string Shown, SlotShape Shape, int End, float Length, float Bow, float Alpha);

/// <summary>What a clip can move of a bone. Places and angles add to the pose at rest, sizes to 1.</summary>
public enum BoneChannel { X, Y, Angle, WidthChange, HeightChange, Turn, Nod, Count }

/// <summary>What a clip can move of a slot, as a change from the slot at rest.</summary>
public enum SlotChannel { Alpha, Order, Bow, Count }

/// <summary>Bones, slots and clips that any number of characters share.</summary>
public sealed class Rig
{
    /// <summary>Width and height that a figure of size 1 takes at rest, above its feet.</summary>
    public Vector2 Box { get; internal set; }

    public List<Bone> Bones { get; } = [];
    public List<Slot> Slots { get; } = [];
    public Dictionary<string, SkeletonClip> Clips { get; } = [];

    /// <summary>Other names of clips.</summary>
    public Dictionary<string, string> Aliases { get; } = [];

    /// <summary>Runs underneath everything else, for as long as the skeleton lives: blinking, for one.</summary>
    public SkeletonClip? Undertone { get; internal set; }

    /// <summary>What it looks around with; null for those who cannot.</summary>
    public GazeBones? Gaze { get; internal set; }

    public int ChannelCount => Bones.Count * (int)BoneChannel.Count + Slots.Count * (int)SlotChannel.Count;
    public int Channel(int bone, BoneChannel channel) => bone * (int)BoneChannel.Count + (int)channel;
    public int Channel(int slot, SlotChannel channel) =>
        Bones.Count * (int)BoneChannel.Count + slot * (int)SlotChannel.Count + (int)channel;

    /// <summary>Whether a slot shows a picture at rest or in any clip.</summary>
    public bool Shows(int slot, string picture) => Slots[slot].Shown == picture
        || Clips.Values.SelectMany(clip => clip.Pictures).Any(shown =>
            shown.Slot == slot && shown.Swaps.Any(swap => swap.Picture == picture));

    public int FindBone(string name) => Bones.FindIndex(bone => bone.Name == name);
    public int FindSlot(string name) => Slots.FindIndex(slot => slot.Name == name);
}
