using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>
/// A toy. It may come wrapped: then the first touch opens the present, and the next one can carry the toy away.
/// </summary>
public sealed class TidyUpSortingItem : Component
{
    public const float PICKED_UP_SCALE = 1.2f;

    const float PopSeconds = 0.75f;

    /// <summary>From the release of the finger that opened the present until the toy can be dragged.</summary>
    const float SecondsToMarvel = 0.5f;

    /// <summary>The same if that finger stays there.</summary>
    const float MostSecondsToMarvel = 1.5f;

    TidyPresent? present;

    /// <summary>Lies on the toy now.</summary>
    PointerData? finger;

    /// <summary>Opened the present, and does nothing else.</summary>
    PointerData? opener;

    bool isInteractable;

    public required DragOnto Drag;
    public required EventTrigger trigger;
    public required Image itemImage;
    public required ContactShadow shadow;

    /// <summary>Catches the fingers.</summary>
    public required Image touchArea;

    /// <summary>Shakes the toy while it hovers over the basket.</summary>
    public required Wobble wiggle;

    public TidyUpItemData? data { get; private set; }

    public bool XmasWrapped { get; private set; }

    /// <summary>Its place on the floor; none while it is in a zone.</summary>
    public SceneObject? FloorPlace { get; set; }

    /// <summary>Touched, but not carried away.</summary>
    public static Signal<TidyUpSortingItem> Tapped = new();

    public static Signal PickedUp = new();
    public static Signal<TidyUpSortingItem> PresentUnwrapped = new();

    protected override void OnCreate()
    {
        trigger.On(PointerKind.Down, ItemClickedDown).On(PointerKind.Up, ItemClickedUp).On(PointerKind.Click, Tap);
        Drag.PickedUp += _ => PickedUp.Raise();
    }

    public void SetItemData(TidyUpItemData kind)
    {
        data = kind;
        itemImage.Sprite = kind.sprite;
        Transform.Size *= kind.scale;
        itemImage.Transform.Size *= kind.scale;
    }

    public void WrapItemForXmas(Blueprint look)
    {
        present = look.CopyTo<TidyPresent>(Object);
        XmasWrapped = true;
        itemImage.Object.SetActive(false);
    }

    /// <summary>Only toys on the floor can be touched: a touch on one in the basket is meant for the basket.</summary>
    public void ToggleInteractability(bool on)
    {
        isInteractable = trigger.Enabled = touchArea.CatchesTouch = on;
        Drag.Enabled = on && !XmasWrapped;
    }

    /// <summary>As over the basket, which would take it.</summary>
    public void ToggleWiggle(bool on) => wiggle.IsHovered = on;

    public void ToggleFloorShadow(bool on) => (XmasWrapped ? present!.Shadow : shadow).Enabled = on;

    void ItemClickedDown(PointerData pointer)
    {
        finger = pointer;
        if (!XmasWrapped)
            return;
        opener = pointer;
        Unwrap();
        Delay(MostSecondsToMarvel, AllowDrag);
    }

    void ItemClickedUp(PointerData pointer)
    {
        finger = null;
        if (pointer != opener || Drag.Enabled)
            return;
        CancelDelay(nameof(AllowDrag));
        Delay(SecondsToMarvel, AllowDrag);
    }

    void AllowDrag()
    {
        Drag.Enabled = isInteractable;
        // Somebody who could not wait pulls at it already.
        finger?.HandTo(Object);
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging || pointer == opener)
            return;
        PressAnimation.SquashAndStretch(itemImage.Object);
        Tapped.Raise(this);
    }

    void Unwrap()
    {
        XmasWrapped = false;
        present!.Open();
        ToggleFloorShadow(true);
        itemImage.Object.SetActive(true);
        itemImage.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(itemImage.Object, 1, PopSeconds).Ease(Ease.OutBack);
        PresentUnwrapped.Raise(this);
    }
}
