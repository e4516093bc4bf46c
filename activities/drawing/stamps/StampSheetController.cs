using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Lies over the paper and puts stickers on it: where a child taps, or lets go of one.</summary>
public sealed class StampSheetController : Component
{
    sealed record Landing(StampController Stamp, Vector2 Place, StampAnimation Shown);

    const float SecondsSeen = 0.35f;

    static readonly ParticleLook Sparkle = Burst.Click with { Burst = 4, Size = (14, 30) };

    readonly List<Landing> landings = [];

    public required ColouringBookTextureInjector injector;
    public required ZorlaScreenCameraController screen;

    /// <summary>Stickers land on it, in front of the paper and its lines.</summary>
    public required SceneObject animationCanvas;

    /// <summary>A sticker that has no motion of its own drops like this.</summary>
    public required Blueprint drop;

    /// <summary>A sticker or a wand is about to leave its picture.</summary>
    public static Signal<StampController> sheetClicked = new();

    /// <summary>Carries the sticker's name for its sound.</summary>
    public static Signal<string> stampingStampAudio = new();

    protected override void OnCreate()
    {
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, OnClick);
        StampController.PerformStamping += StampByDragging;
        FreeDrawFXTool.PerformFXStamping += StampByFXTool;
        injector.Canvas.Settling.Add(FinishAll);
    }

    protected override void OnDestroy()
    {
        StampController.PerformStamping -= StampByDragging;
        FreeDrawFXTool.PerformFXStamping -= StampByFXTool;
    }

    void OnClick(PointerData pointer)
    {
        if (ToolController._CurrentTool?.currentStamp.OrNone() is { } stamp and not FreeDrawFXTool)
            StampByDragging(pointer.Position, stamp);
    }

    void StampByDragging(Vector2 position, StampController stamp)
    {
        if (!screen.TouchInCanvas(position))
        {
            stamp.PutBack();
            return;
        }
        sheetClicked.Raise(stamp);
        stampingStampAudio.Raise(stamp.StickerAudioName);
        var clone = Show(position, stamp.stampTexture, stamp._PulledOutScale, stamp.stampAnimation ?? drop);
        landings.Add(new(stamp, screen.ConvertScreenPositionToCanvasPosition(position), clone));
    }

    /// <summary>What a wand strews is on the page at once, below what is seen of its landing.</summary>
    void StampByFXTool(Vector2 position, FreeDrawFXTool stamp, Texture picture)
    {
        if (!screen.TouchInCanvas(position))
            return;
        sheetClicked.Raise(stamp);
        injector.StampTexture(picture, screen.ConvertScreenPositionToCanvasPosition(position), isOwnStep: stamp.BeginsAnew);
        var seen = Show(position, picture, 1, drop).Object;
        Burst.At(seen, Sparkle);
        seen.Destroy(SecondsSeen);
    }

    StampAnimation Show(Vector2 position, Texture picture, float scale, Blueprint motion) =>
        motion.CopyTo<StampAnimation>(animationCanvas, it =>
        {
            it.animationTarget.Sized(picture.Width * scale, picture.Height * scale)
                .With<Image>(image => image.Sprite = new(picture));
            var place = animationCanvas.Transform.FromScreen(position);
            it.Object.At(place.X, place.Y);
        });

    protected override void OnFrame()
    {
        // In their order, so that the later one lies on top.
        while (landings is [{ Shown.complete: true } first, ..])
            Finish(first);
    }

    void FinishAll()
    {
        while (landings is [var first, ..])
            Finish(first);
    }

    void Finish(Landing landing)
    {
        landings.Remove(landing);
        injector.StampTexture(landing.Stamp.stampTexture, landing.Place, landing.Stamp._PulledOutScale);
        landing.Shown.OrNone()?.Object.Destroy();
    }
}
