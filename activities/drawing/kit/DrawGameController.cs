using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>The base of both drawing games. They have no end: the child leaves, and the drawing stays.</summary>
public abstract class DrawGameController : TemplateGame
{
    public required ZorlaCanvasController CanvasController;
    public required ColouringBookPalletAssigner pallet;

    /// <summary>The page lies there.</summary>
    public bool Initialized { get; protected set; }

    /// <summary>A finger has strewn something over the page with a wand, and lets go.</summary>
    public static Signal magicWandApplied = new();
}
