namespace Engine;

/// <summary>Room between the edges of a layout group and its children.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top)
{
    public Padding(float all) : this(all, all, all, all) { }
}
