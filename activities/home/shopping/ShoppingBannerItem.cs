using System.Globalization;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>One thing on the shopping list.</summary>
public sealed class ShoppingBannerItem : Component
{
    const float RevealSeconds = 0.15f;

    bool animatingImage;
    bool isActive;
    bool isComplete;

    public required Image image;
    public required Text countText;
    public Colour EnabledColour = Colour.White;
    public Colour DisabledColour = Colour.White.Fade(0.35f);

    /// <summary>The one to fetch next; it shows its number.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            isActive = value;
            countText.Object.SetActive(value);
        }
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
            RefreshColour();
        }
    }

    public void Initialize(Sprite? sprite, int count, bool active)
    {
        if (count <= 0 || sprite == null)
            return;
        image.Sprite = sprite;
        countText.Content = count.ToString(CultureInfo.InvariantCulture);
        IsActive = active;
        RefreshColour();
    }

    public void Reveal()
    {
        animatingImage = true;
        Tween.Colour(image, EnabledColour, RevealSeconds).Ease(Ease.InOutSine).OnComplete(() => animatingImage = false);
    }

    public void RefreshColour()
    {
        if (!animatingImage)
            image.Colour = isComplete ? EnabledColour : DisabledColour;
    }
}
