namespace Engine;

/// <summary>A named movement: curves for the channels it uses, pictures for slots, and events at their moments.</summary>
public sealed class SkeletonClip(string name, float length)
{
    public readonly record struct Cue(float Time, string Name);
    public readonly record struct Swap(float Time, string Picture);

    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    internal List<(int Channel, KeyedCurve Curve)> Curves { get; } = [];
    internal List<(int Slot, Swap[] Swaps)> Pictures { get; } = [];
    internal List<Cue> Cues { get; } = [];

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
