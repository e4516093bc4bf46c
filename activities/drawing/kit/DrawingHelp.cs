using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Shows a child who waits what can be done: draw on the paper, or pull something out of the open drawer. Each comes only until
/// the child has done it.
/// </summary>
public sealed class DrawingHelp : Component
{
    readonly HashSet<string> known = [];

    public required GestureHand Hand;
    public required IdleClock Clock;

    /// <summary>The hand draws around it.</summary>
    public required SceneObject Place;

    public required StampDrawerController[] Drawers;

    /// <summary>The hand draws on the paper, for a child who has not yet.</summary>
    public static Signal drawingShown = new();

    protected override void OnCreate()
    {
        Clock.Idled += Help;
        ZorlaScreenCameraController.canvasEndDragging += Learn;
        StampSheetController.stampingStampAudio += LearnStamping;
    }

    static string Current => ToolController._CurrentTool is { } tool ? tool.Brush != null ? "brush" : tool.Object.Name : "";

    void Learn(Vector2 place) => known.Add(Current);

    void LearnStamping(string stamp) => known.Add(Current);

    void Help()
    {
        if (known.Contains(Current) || IsCovered)
            return;
        if (Array.Find(Drawers, drawer => drawer.IsOpen) is { } open)
        {
            Hand.ShowDrag(open.MiddleItem, Place);
            return;
        }
        Hand.ShowTurn(Place);
        drawingShown.Raise();
    }

    /// <summary>By a question, or by the pages to choose from.</summary>
    bool IsCovered
    {
        get
        {
            var middle = Camera.Showing(Place).ToScreen(Place.Transform.Position);
            return Input.ObjectAt(middle)?.FindAbove<ZorlaScreenCameraController>() == null;
        }
    }
}
