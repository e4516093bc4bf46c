using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>The sticker under the finger, between its drawer and the paper.</summary>
public sealed class StampDragClone : Component
{
    const float Seconds = 0.35f;
    const float SizeInDrawer = 0.6f;

    static readonly Vector2 WandTip = new(0.2f, 0.8f);

    StampController? home;
    Tween? flight;

    public required Image _Image;

    protected override void OnCreate()
    {
        _Image.Enabled = false;
        StampController.StampDragBegin += CloneAndDrag;
        StampController.StampOnDrag += DragClone;
        StampController.StampDragEnd += StopDrag;
        StampController.StampPlacedBack += PlaceStampBackToOriginalPos;
    }

    void CloneAndDrag(StampController stamp)
    {
        flight?.Cancel();
        home = stamp;
        _Image.Sprite = new(stamp.stampTexture);
        _Image.SetNativeSize();
        _Image.Enabled = true;
        // A wand is held by its end.
        Transform.Pivot = stamp is FreeDrawFXTool ? WandTip : new(0.5f);
        Object.Scaled(stamp._PulledOutScale * SizeInDrawer);
        flight = Tween.Scale(Object, stamp._PulledOutScale, Seconds).Ease(Ease.OutBack);
    }

    void DragClone(Vector2 position) => Transform.Position = Camera.Showing(Object).ToWorld(position, Transform.Position.Z);

    /// <summary>Flies to its button, which may be scrolling.</summary>
    void PlaceStampBackToOriginalPos()
    {
        if (!home.Exists())
            return;
        flight?.Cancel();
        Tween.Scale(Object, home._PulledOutScale * SizeInDrawer, Seconds);
        flight = Tween.Follow(Object, home.Object, Seconds).Ease(Ease.OutCirc).OnComplete(() => _Image.Enabled = false);
        home = null;
    }

    void StopDrag()
    {
        // On its way back it arrives first.
        if (home != null)
            _Image.Enabled = false;
        home = null;
    }
}
