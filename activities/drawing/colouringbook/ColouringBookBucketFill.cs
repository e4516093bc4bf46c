using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// The magic bucket: one tap fills a whole region with the colour that it has in the finished picture, or with one that the child
/// dips it into.
/// </summary>
public sealed class ColouringBookBucketFill : ToolController
{
    const float PixelsPerSecond = 300_000;
    const float LeastSeconds = 0.2f;

    ColouringBookBucketSplat? currentSplat;
    Tween? spreading;

    public required ZorlaCanvasController Canvas;
    public required ColouringBookPalletAssigner Palette;

    /// <summary>Those of the page that lies there; none until its picture is known.</summary>
    public Regions? Regions;

    public bool IsFilling => currentSplat != null;

    /// <summary>A child takes it up.</summary>
    public static Signal BucketSelect = new();

    public static Signal StartOfBucketFill = new();
    public static Signal DoneBucketFill = new();

    /// <summary>There was nothing left to fill.</summary>
    public static Signal NothingToFill = new();

    protected override void StartListening()
    {
        base.StartListening();
        toolSelected += AnnounceChoice;
        ZorlaScreenCameraController.bucketPressStarted += PaintBucketFillAreaPressed;
        Canvas.Settling.Add(Finish);
        Canvas.UndoList.Changing += Finish;
    }

    void AnnounceChoice(ToolController tool)
    {
        if (tool == this)
            BucketSelect.Raise();
    }

    /// <param name="point">In pixels of the page, from its lower left.</param>
    void PaintBucketFillAreaPressed(Vector2 point)
    {
        // A quick child fills one after the other.
        Finish();
        if (Regions != null)
            Regions.Chosen = Palette.Chosen is { IsMultiColor: false } paint ? (Colour?)paint.Colour : null;
        var place = point with { Y = ZorlaCanvasController.PageSize - point.Y };
        if (Regions?.FindSeed(place, MemoryMarshal.Cast<byte, uint>(Canvas.Page.Rows)) is not { } seed)
        {
            Wobble.Shake(_TransitionTransform);
            NothingToFill.Raise();
            return;
        }
        Canvas.UndoList.Keep();
        var splat = currentSplat = new(Canvas, Regions, seed);
        var seconds = LeastSeconds + splat.Count / PixelsPerSecond;
        spreading = Tween.Value(Object, 0, 1, seconds, Spread).Ease(Ease.OutCirc).OnComplete(Finish);
        StartOfBucketFill.Raise();
    }

    void Spread(float percentDone) => currentSplat?.UpdateTimer(percentDone);

    void Finish()
    {
        if (currentSplat == null)
            return;
        spreading?.Cancel();
        currentSplat.UpdateTimer(1);
        currentSplat.Dispose();
        currentSplat = null;
        Canvas.MarkChanged();
        DoneBucketFill.Raise();
    }
}
