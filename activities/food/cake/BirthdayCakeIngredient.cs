using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Something that belongs into the cake and stands beside the bowl.</summary>
public sealed class BirthdayCakeIngredient : Component
{
    const float BackSeconds = 0.2f;
    const float LiftedScale = 1.12f;

    // How it empties itself into the bowl.
    const float TipSeconds = 0.3f;
    const float PourSeconds = 0.3f;
    const float TipAngle = -125;
    static readonly Vector2 Above = new(-230, 250);

    Tween? wayBack;

    /// <summary>What floats on the batter while it is stirred in.</summary>
    public required Sprite? mixSprite;

    /// <summary>How it looks while it is poured: without its lid, or broken.</summary>
    public Sprite? openSprite;

    /// <summary>What is left once all of it is in the bowl, where that can be seen.</summary>
    public Sprite? emptySprite;

    /// <summary>What it gives to the batter.</summary>
    public Colour ingredientsColor = Colour.White;

    /// <summary>The whole cake tastes of it.</summary>
    public bool GivesFlavour;

    public RectDrag? drag;

    public Vector2 startPos { get; private set; }

    /// <summary>Its name among the sounds.</summary>
    public string Word = "";

    /// <summary>A child has tapped or taken it.</summary>
    public static Signal<BirthdayCakeIngredient> Touched = new();

    public void Initialize()
    {
        drag ??= Object.GetOrAdd<RectDrag>();
        startPos = Transform.Anchored;
        Object.GetOrAdd<EventTrigger>()
            .On(PointerKind.Down, _ => Object.MoveToFront())
            .On(PointerKind.BeginDrag, Lift)
            .On(PointerKind.EndDrag, drag.OnDrag)
            .On(PointerKind.Click, Answer);
    }

    /// <summary>Stands at its place again; the call comes when it has arrived.</summary>
    public void MoveBack(Action? onComplete = null)
    {
        wayBack = Tween.Anchored(Object, startPos, BackSeconds).Ease(Ease.OutCirc).OnComplete(() => onComplete.Raise());
        Tween.Scale(Object, 1, BackSeconds);
    }

    /// <summary>Leaves a likeness that tips over the bowl and is gone when it is empty.</summary>
    public void PourInto(SceneObject bowl)
    {
        var likeness = Copying.PictureOf(Object, Object.Parent!);
        if (openSprite != null)
            likeness.Get<Image>()!.Sprite = openSprite;
        if (emptySprite != null)
            Tween.Delay(likeness, TipSeconds, () => likeness.Get<Image>()!.Sprite = emptySprite);
        var over = likeness.Parent!.Transform.ToLocal(bowl.Transform.Position);
        Tween.MoveLocal(likeness, new Vector2(over.X, over.Y) + Above, TipSeconds).Ease(Ease.OutQuad);
        Tween.RotateBy(likeness, TipAngle, TipSeconds).Ease(Ease.InOutSine);
        Tween.Scale(likeness, 0, TipSeconds).After(TipSeconds + PourSeconds).Ease(Ease.InBack).OnComplete(likeness.Destroy);
    }

    void Lift(PointerData pointer)
    {
        // Caught on its way home, it stays in the hand.
        wayBack?.Cancel();
        drag!.KeepGrip(pointer);
        Tween.Scale(Object, LiftedScale, BackSeconds).Ease(Ease.OutBack);
        Touched.Raise(this);
    }

    void Answer(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Wobble.Shake(Object);
        Touched.Raise(this);
    }
}
