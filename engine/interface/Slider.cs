using System.Numerics;

namespace Engine;

/// <summary>
/// A value that a finger drags along the object's rectangle. A plain press does not move it; listeners hear real changes only.
/// </summary>
public class Slider : Control, IBeginDrag, IDrag, IEndDrag
{
    float value;
    float largest = 1;
    bool isUpright;
    SceneObject? handle;
    SceneObject? filling;
    float grip;

    public Slider() => Squashes = false;

    /// <summary>Comes with the new value, also when code has set it.</summary>
    public event Action<float>? Changed;

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, largest);
            if (value == this.value)
                return;
            this.value = value;
            Show();
            Changed.Raise(value);
        }
    }

    public float Max
    {
        get => largest;
        set
        {
            largest = value;
            Value = this.value;
            Show();
        }
    }

    /// <summary>The value on the way from 0 to the largest, which is 1 here.</summary>
    public float Share
    {
        get => largest > 0 ? value / largest : 0;
        set => Value = largest * value;
    }

    /// <summary>Runs from the bottom to the top instead of from left to right.</summary>
    public bool IsUpright
    {
        get => isUpright;
        set
        {
            isUpright = value;
            Show();
        }
    }

    public bool IsDragging { get; private set; }

    /// <summary>A child that stands at the value.</summary>
    public SceneObject? Handle
    {
        get => handle.OrNone();
        set
        {
            handle = value;
            Show();
        }
    }

    /// <summary>A child that reaches from the beginning to the value.</summary>
    public SceneObject? Filling
    {
        get => filling.OrNone();
        set
        {
            filling = value;
            Show();
        }
    }

    public virtual void OnBeginDrag(PointerData pointer)
    {
        IsDragging = Reacts;
        // A handle is held where it was taken, else it jumps to the finger.
        var isHeld = Handle is { } it && it.Transform.IsUnder(pointer.PressPosition);
        grip = isHeld ? Share - ShareAt(pointer.PressPosition) : 0;
    }

    public virtual void OnDrag(PointerData pointer)
    {
        if (IsDragging && Reacts)
            Share = Math.Clamp(ShareAt(pointer.Position) + grip, 0, 1);
    }

    public virtual void OnEndDrag(PointerData pointer) => IsDragging = false;

    protected override void OnDisable()
    {
        base.OnDisable();
        IsDragging = false;
    }

    float ShareAt(Vector2 screenPoint)
    {
        var place = (Transform.FromScreen(screenPoint) - Transform.Rect.Min) / Vector2.Max(Transform.Size, Vector2.One);
        return isUpright ? place.Y : place.X;
    }

    void Show()
    {
        if (Handle?.Transform is { } grasp)
        {
            grasp.AnchorMin = grasp.AnchorMax = isUpright ? new(0.5f, Share) : new(Share, 0.5f);
            grasp.Anchored = Vector2.Zero;
        }
        if (Filling?.Transform is { } bar)
        {
            bar.AnchorMin = Vector2.Zero;
            bar.AnchorMax = isUpright ? new(1, Share) : new(Share, 1);
            bar.SizeDelta = bar.Anchored = Vector2.Zero;
        }
    }
}
