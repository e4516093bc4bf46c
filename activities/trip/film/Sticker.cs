using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>A sticker in the tray. Pulled up, it lies on the set, and only its shadow stays behind until it comes back.</summary>
public sealed class Sticker : Component
{
    /// <summary>How far a finger has to rise, in pixels of the screen.</summary>
    const float STICKER_THRESHOLD = 50;

    static readonly Colour COLOR_VALUE_NOT_USED = Colour.White;
    static readonly Colour COLOR_VALUE_ON_USE = new(0, 0, 0, 0.2f);

    readonly VainTaps taps = new();

    public required Image imageInMenu;

    /// <summary>The one for the set, off while it is in the tray.</summary>
    public required DragAndDroppable imageInScene;

    /// <summary>The set.</summary>
    public required SceneObject sceneParent;

    public static Signal Pulled = new();
    public static Signal PutBack = new();

    public static Signal Touched = new();

    /// <summary>Somebody taps what wants to be pulled.</summary>
    public static Signal Tapped = new();

    public bool IsOut => imageInScene.Object.ActiveSelf;

    protected override void OnCreate()
    {
        Object.Add<DragViewCustom>(strip => strip.WayOut = new(0, STICKER_THRESHOLD)).Pulled += PullStickerOut;
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tap);
        imageInScene.PutAway += PutStickerBackIn;
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Touched.Raise();
        if (IsOut)
            return;
        PressAnimation.SquashAndStretch(imageInMenu.Object);
        if (taps.AskForHelp())
            Tapped.Raise();
    }

    void PullStickerOut(PointerData pointer)
    {
        if (IsOut)
            return;
        imageInMenu.Colour = COLOR_VALUE_ON_USE;
        var copy = imageInScene.Object;
        copy.SetActive(true);
        copy.SetParent(sceneParent);
        // Where the finger was pressed: the drag adds the way that it has gone since.
        copy.Transform.Position = Camera.Showing(copy).ToWorld(pointer.PressPosition, copy.Transform.Position.Z);
        Pulled.Raise();
        pointer.HandTo(copy);
    }

    public void PutStickerBackIn()
    {
        imageInMenu.Colour = COLOR_VALUE_NOT_USED;
        PressAnimation.SquashAndStretch(imageInMenu.Object);
        imageInScene.Object.SetActive(false);
        PutBack.Raise();
    }
}
