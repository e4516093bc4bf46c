using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>The sticker or the wand under the finger, between its drawer and the paper.</summary>
public sealed class StampDragClone : Component
{
    const float Seconds = 0.35f;
    const float SizeInDrawer = 0.6f;

    StampController? home;
    Tween? flight;

    /// <summary>A wand as it is waved.</summary>
    SceneObject? _DraggingAnimation;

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
        if (stamp is FreeDrawFXTool { OnDragAnimation: { } waved })
        {
            _Image.Enabled = false;
            _DraggingAnimation = waved.CopyTo(Object.Scaled(1));
            return;
        }
        _Image.Sprite = new(stamp.stampTexture);
        _Image.SetNativeSize();
        _Image.Enabled = true;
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
        if (home is FreeDrawFXTool wand && _DraggingAnimation.Exists())
            LayDown(_DraggingAnimation, wand._DestroyCloneDelay);
        // On its way back it arrives first.
        if (home != null)
            _Image.Enabled = false;
        home = null;
    }

    /// <summary>It stays where the finger has left it, and is gone a moment later.</summary>
    void LayDown(SceneObject wand, float seconds)
    {
        wand.SetParent(Object.Parent, keepWorld: true);
        Tween.Scale(wand, 0, seconds).Ease(Ease.InBack).OnComplete(wand.Destroy);
        _DraggingAnimation = null;
    }
}
