namespace QUIB.Framework;

/// <summary>
/// How things on the map lie over each other. All that stands still lies below all that moves by itself, so that it is drawn
/// once and kept while the child looks about.
/// </summary>
static class MapOrder
{
    public const int Buildings = 10;

    /// <summary>What swings, plays or rises on a building.</summary>
    public const int OnBuildings = 11;

    /// <summary>Clouds and birds. They keep above the roofs.</summary>
    public const int Air = 12;

    public const int BehindPath = 20;
    public const int Zorla = 30;
    public const int BeforePath = 40;

    /// <summary>What shows where to touch.</summary>
    public const int Hints = 50;

    /// <summary>What takes the child's finger.</summary>
    public const int Touch = 90;

    public const int Arrows = 91;

    /// <summary>Buttons take fingers for themselves.</summary>
    public const int Buttons = 92;
}
