using System.Globalization;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>One thing on the shopping list.</summary>
public sealed class ShoppingBannerItem : Component
{
    const float RevealSeconds = 0.3f;

    bool isComplete;

    public required Image image;
    public required Text countText;

    /// <summary>Carries the number of the one that comes next.</summary>
    public required SceneObject badge;

    public required SceneObject tick;

    /// <summary>The one to fetch next; it shows its number.</summary>
    public bool IsActive
    {
        get => badge.ActiveSelf;
        set => badge.SetActive(value);
    }

    /// <summary>It lies in the cart.</summary>
    public bool IsComplete
    {
        get => isComplete;
        set
        {
            if (value && !isComplete)
                Reveal();
            isComplete = value;
        }
    }

    public void Initialize(Sprite? sprite, int count, bool active)
    {
        if (count <= 0 || sprite == null)
            return;
        image.Sprite = sprite;
        countText.Content = count.ToString(CultureInfo.InvariantCulture);
        IsActive = active;
    }

    public void Reveal()
    {
        tick.SetActive(true);
        var size = tick.Transform.UniformScale;
        tick.Transform.UniformScale = 0;
        Tween.Scale(tick, size, RevealSeconds).Ease(Ease.OutBack);
    }
}
