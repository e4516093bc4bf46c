using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>A shelf of things to choose from. It slides in from the side, and scrolls if they need more room.</summary>
public sealed class SmoothieMakerScrollRect : ScrollView
{
    const float SlideSeconds = 1.5f;

    /// <summary>What slides, with all that is on it.</summary>
    public required SceneObject panel;

    public required Grid grid;

    /// <summary>Where the panel stands when it is there, and the way on which it comes and goes.</summary>
    public required float place;

    public float wayIn = 2200;
    public float wayOut = -2200;

    protected override void OnCreate()
    {
        base.OnCreate();
        panel.Transform.AnchoredX = place + wayIn;
    }

    /// <summary>The shelf scrolls along when a child moves one of its things to the side.</summary>
    public void Fill(IReadOnlyList<SmoothieMakerIngredient> pieces)
    {
        foreach (var piece in pieces)
        {
            piece.OnDragBegin += OnBeginDrag;
            piece.OnDrag += OnDrag;
            piece.OnDragEnd += OnEndDrag;
        }
        var step = grid.Spacing.X + grid.Cell.X;
        var needed = step * pieces.Count + grid.Padding.Left;
        IsHorizontal = Transform.Width < needed;
        grid.Alignment = IsHorizontal ? Anchor.Left : Anchor.Center;
        grid.Object.Transform.Size = grid.Object.Transform.Size with { X = IsHorizontal ? needed + step / 2 : Transform.Width };
    }

    /// <summary>Its things stand close to its left edge at first, and spread once it is nearly there.</summary>
    public void SlideIn(Action? arrived = null)
    {
        var spread = grid.Padding;
        grid.Padding = spread with { Left = 0 };
        Tween.Value(panel, 0, spread.Left, SlideSeconds / 2, left => grid.Padding = spread with { Left = left })
            .After(SlideSeconds / 2);
        Tween.AnchoredX(panel, place, SlideSeconds).Ease(Ease.OutBack).OnComplete(() => arrived?.Invoke());
    }

    public void SlideOut() => Tween.AnchoredX(panel, place + wayOut, SlideSeconds).Ease(Ease.OutSine);
}
