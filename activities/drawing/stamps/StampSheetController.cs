using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Lies over the paper and puts stickers on it: where a child taps, or lets go of one.</summary>
public sealed class StampSheetController : Component
{
    /// <param name="Place">Of the page.</param>
    /// <param name="IsOwnStep">Undo takes back just this; otherwise also what the same finger strewed before it.</param>
    sealed record Landing(Texture Picture, Vector2 Place, float Scale, bool IsOwnStep, StampAnimation Shown);

    readonly List<Landing> landings = [];

    bool isFinishing;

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
        injector.Canvas.UndoList.Changing += FinishAll;
    }

    void OnClick(PointerData pointer)
    {
        if (!screen.IsPalm(pointer.Finger)
            && ToolController._CurrentTool?.currentStamp.OrNone() is { } stamp and not FreeDrawFXTool)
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
        Land(position, stamp.stampTexture, stamp._PulledOutScale, stamp.stampAnimation);
    }

    void StampByFXTool(Vector2 position, FreeDrawFXTool wand, FXStamps strewn)
    {
        if (!screen.TouchInCanvas(position))
            return;
        sheetClicked.Raise(wand);
        Land(position, strewn.Sprite, scale: 1, strewn.StampAnime, wand);
        wand.BeginsAnew = false;
    }

    void Land(Vector2 position, Texture picture, float scale, Blueprint? motion, FreeDrawFXTool? wand = null)
    {
        var shown = (motion ?? drop).CopyTo<StampAnimation>(animationCanvas, it =>
        {
            it.animationTarget.Sized(picture.Width * scale, picture.Height * scale)
                .With<Image>(image => image.Sprite = new(picture));
            var place = animationCanvas.Transform.FromScreen(position);
            it.Object.At(place.X, place.Y);
        });
        var onPage = screen.ConvertScreenPositionToCanvasPosition(position);
        landings.Add(new(picture, onPage, scale, IsOwnStep: wand is not { BeginsAnew: false }, shown));
        injector.Canvas.UndoList.Coming = landings.Count;
    }

    protected override void OnFrame()
    {
        // In their order, so that the later one lies on top.
        while (landings is [{ Shown.complete: true } first, ..])
            Finish(first);
    }

    /// <summary>What was put down before lies below what comes now, and has its own step of undo.</summary>
    void FinishAll()
    {
        while (!isFinishing && landings is [var first, ..])
            Finish(first);
    }

    void Finish(Landing landing)
    {
        landings.Remove(landing);
        // To keep a state for undo calls for the end of all landings.
        isFinishing = true;
        injector.StampTexture(landing.Picture, landing.Place, landing.Scale, landing.IsOwnStep);
        isFinishing = false;
        injector.Canvas.UndoList.Coming = landings.Count;
        landing.Shown.OrNone()?.Object.Destroy();
    }
}
