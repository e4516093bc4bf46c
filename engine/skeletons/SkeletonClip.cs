namespace Engine;

/// <summary>A named movement: curves for the channels it uses, pictures for slots, and events at their moments.</summary>
public sealed class SkeletonClip(string name, float length)
{
    public readonly record struct Cue(float Time, string Name);
    public readonly record struct Swap(float Time, string Picture);

    public string Name { get; } = name;

    GazePart? gaze;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    internal List<(int Channel, KeyedCurve Curve)> Curves { get; } = [];
    internal List<(int Slot, Swap[] Swaps)> Pictures { get; } = [];
    internal List<Cue> Cues { get; } = [];

    /// <summary>
    /// What the figure may look around with meanwhile. A clip that moves the eyes or the head on purpose keeps them, unless its
    /// line "gaze" says otherwise.
    /// </summary>
    internal GazePart LeavesFree(Rig rig)
    {
        return gaze ??= rig.Gaze is not { } bones || bones.Eyes.Any(eye => Leads(eye, BoneChannel.X) || Leads(eye, BoneChannel.Y))
            ? GazePart.None
            : Leads(bones.Head, BoneChannel.Turn) || Leads(bones.Head, BoneChannel.Nod) ? GazePart.Eyes : GazePart.All;

        bool Leads(int bone, BoneChannel channel) =>
            Curves.Exists(known => known.Channel == rig.Channel(bone, channel) && known.Curve.HasKeys);
    }

    internal void Free(GazePart part) => gaze = part;

    internal void Apply(float time, float[] channels, string[] pictures)
    {
        foreach (var (channel, curve) in Curves)
            channels[channel] = curve.At(time, Length);
        foreach (var (slot, swaps) in Pictures)
        {
            var now = swaps[0].Picture;
            foreach (var swap in swaps)
                if (swap.Time <= time)
                    now = swap.Picture;
            pictures[slot] = now;
        }
    }
}
