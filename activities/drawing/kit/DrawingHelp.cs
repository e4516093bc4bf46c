using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Shows a child who waits what can be done: draw on the paper, fill a part of it, or pull something out of the open drawer. Each
/// comes only until the child has done it.
/// </summary>
public sealed class DrawingHelp : Component
{
    readonly HashSet<string> known = [];

    public required Tutorial Tutorial;

    /// <summary>The hand draws around it.</summary>
    public required SceneObject Place;

    public required StampDrawerController[] Drawers;

    /// <summary>The hand draws on the paper, for a child who has not yet.</summary>
    public static Signal drawingShown = new();

    protected override void OnCreate()
    {
        ZorlaScreenCameraController.canvasEndDragging += Learn;
        StampSheetController.stampingStampAudio += LearnStamping;
    }

    protected override void OnStart() =>
        Tutorial.Guide(new GameStep { NextMove = NextMove, Say = () => drawingShown.Raise(), SecondsToHelp = 8, IsPlay = true });

    static string Current => ToolController._CurrentTool is { } tool ? tool.Brush != null ? "brush" : tool.Object.Name : "";

    void Learn(Vector2 place) => known.Add(Current);

    void LearnStamping(string stamp) => known.Add(Current);

    Way? NextMove()
    {
        if (known.Contains(Current) || IsCovered)
            return null;
        if (Array.Find(Drawers, drawer => drawer.IsOpen) is { } open)
            return new Way.Drag(StampController.currentStamp is { IsOut: true } held ? held.Object : open.MiddleItem, Place);
        return ToolController._CurrentTool is ColouringBookBucketFill ? new Way.Tap(Place) : new Way.Turn(Place);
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
