namespace QUIB.Framework;

/// <summary>How the overlay canvases that outlive scenes lie above each other; those of scenes stay below all of them.</summary>
public static class CanvasOrder
{
    public const int Celebration = 700;
    public const int EndScreen = 800;

    /// <summary>Scenes that open on top of another one.</summary>
    public const int Overlay = 900;

    public const int TopMenu = 1000;
    public const int StartCover = 1100;
    public const int Black = 1200;
    public const int Loading = 1250;

    /// <summary>Messages for grown-ups, whose links lead through the gate.</summary>
    public const int PopUp = 1280;

    public const int Campaign = 1290;

    public const int Gate = 1300;
    public const int Dialog = 1400;

    /// <summary>The frame around what the keyboard would press.</summary>
    public const int Keyboard = 1500;
}
