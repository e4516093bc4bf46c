namespace QUIB.Framework;

/// <summary>How things on the map lie over each other; grounds are the lowest.</summary>
static class MapOrder
{
    public const int Buildings = 10;
    public const int BehindPath = 20;
    public const int Zorla = 30;
    public const int BeforePath = 40;

    /// <summary>What takes the child's finger.</summary>
    public const int Touch = 90;

    public const int Arrows = 91;
}
