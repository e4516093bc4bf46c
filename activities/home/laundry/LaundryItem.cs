using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>
/// One piece of washing, on its way out of the basket, through the machine and over the line into a basket of its kind.
/// </summary>
public sealed class LaundryItem : Component
{
    const float PickSeconds = 0.3f;
    const float DropSeconds = 0.4f;

    float restingSize = 1;
    Tween? sizing;
    Tween? turning;

    /// <summary>Its finger, and its flights.</summary>
    public required DragOnto Drag;

    /// <summary>Shows the piece. It can move a little by itself, whoever holds the piece meanwhile.</summary>
    public required SceneObject Body;

    public required Image ItemImage;

    /// <summary>Keeps the dirt on the cloth.</summary>
    public required Mask Cloth;

    public required Image DirtBlob;

    public LaundryItemFilter Filter { get; private set; }

    public bool IsDirty
    {
        get => DirtBlob.Object.ActiveSelf;
        set
        {
            DirtBlob.Object.SetActive(value);
            if (value)
                RandomizeDirtBlob();
        }
    }

    /// <summary>Grows and rocks over the place where it may be dropped.</summary>
    public bool IsHovering
    {
        set => Object.GetOrAdd<Wobble>().IsHovered = value;
    }

    public void Show(Sprite picture, LaundryItemFilter filter)
    {
        (ItemImage.Sprite, Cloth.Shape, Filter) = (picture, picture, filter);
        Transform.Size = picture.Size;
    }

    protected override void OnCreate()
    {
        Drag.FlightSeconds = DropSeconds;
        Drag.Settled += Rest;
    }

    /// <summary>Unfolds in the hand.</summary>
    public void OnPick() => Change(1, 0, PickSeconds, Ease.OutBack);

    /// <summary>Flies to a place and stays there, in a size of its own.</summary>
    public void OnDrop(SceneObject place, float size)
    {
        restingSize = size;
        IsHovering = false;
        Drag.SettleIn(place);
        Change(size, place.Transform.Angle, DropSeconds, Ease.InOutCubic);
    }

    /// <summary>Leaps over the rim of a basket and stays there.</summary>
    public void LeapInto(SceneObject place, float size, Action lands)
    {
        const float AboveRim = 1.2f;
        restingSize = size;
        IsHovering = false;
        Change(size, place.Transform.Angle, DropSeconds, Ease.InOutCubic);
        Leap.Into(Object, place, DropSeconds, top: MathF.Max(Transform.Y, place.Transform.Y + AboveRim));
        Tween.Delay(Object, DropSeconds, () =>
        {
            Rest(Drag);
            lands();
        });
    }

    /// <summary>Is there at once.</summary>
    public void PutInto(SceneObject place, float size)
    {
        restingSize = size;
        Object.SetParent(place);
        Transform.LocalPosition = Vector3.Zero;
        Rest(Drag);
    }

    void Change(float size, float angle, float seconds, Ease how)
    {
        StopChanging();
        sizing = Tween.Scale(Object, size, seconds).Ease(how);
        turning = Tween.RotateTo(Object, angle, seconds).Ease(how);
    }

    void StopChanging()
    {
        sizing?.Cancel();
        turning?.Cancel();
    }

    void Rest(DragOnto drag)
    {
        StopChanging();
        (Transform.UniformScale, Transform.LocalAngle) = (restingSize, 0);
    }

    void RandomizeDirtBlob()
    {
        var blob = DirtBlob.Transform;
        var (width, height) = (Transform.Width, Transform.Height);
        blob.LocalAngle = MinMax.Between(0, 360);
        blob.UniformScale = MinMax.Between(1.2f, 2);
        // Not on the edge, and not so low that the basket hides it: dirt wants to be seen.
        blob.Anchored = new(MinMax.Between(-width / 6, width / 6), MinMax.Between(-0.55f * height, -0.35f * height));
    }
}
