using Engine;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>The base of both drawing games. They have no end: the child leaves, and the drawing stays.</summary>
public abstract class DrawGameController : TemplateGame
{
    public required ZorlaCanvasController CanvasController;
    public required ColouringBookPalletAssigner pallet;

    const int StatesOnWeakDevices = 6;

    /// <summary>The page lies there.</summary>
    public bool Initialized { get; protected set; }

    /// <summary>A finger has strewn something over the page with a wand, and lets go.</summary>
    public static Signal magicWandApplied = new();

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is ActivityDataObject record && record.ApplicationCore.Utils.IsDeviceLowEnd())
            CanvasController.UndoList.MostStates = StatesOnWeakDevices;
    }
}
