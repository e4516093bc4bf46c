/*
 * OnStart fills the grid once with swatches and then hides them; from there ShowMe and HideMe fade
 * the whole wall through the alpha of one CanvasGroup. A click on a swatch also leads to HideMe.
 */
using Engine;
using SkiaSharp;

namespace QUIB.Activities.Drawing;

/// <summary>A wall of chance colours that fades in and out.</summary>
public sealed class ColouringBookPaintColourDisplay : Component
{
    const int Count = 200;
    const float FadeSeconds = 0.5f;

    CanvasGroup group = null!;

    public required SceneObject GridTransform;
    public required Blueprint ColorDisplayElement;

    protected override void OnStart()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        for (var i = 0; i < Count; i++)
        {
            var swatch = ColorDisplayElement.CopyTo<Image>(GridTransform);
            swatch.Colour = RandomColour();
            swatch.Object.OnClick(HideMe);
        }
        HideMe();
    }

    /// <summary>Hides the colours when they show already.</summary>
    public void ShowMe()
    {
        // Below full alpha, say 0.6 in the middle of a fade, a call starts a fade in instead of
        // hiding.
        if (group.Alpha == 1)
            HideMe();
        else
            Tween.Alpha(group, 1, FadeSeconds).OnComplete(() => group.BlocksTouch = true);
    }

    public void HideMe()
    {
        // Touch goes off before the fade out begins, whereas ShowMe turns it on only when its fade
        // is complete.
        group.BlocksTouch = false;
        Tween.Alpha(group, 0, FadeSeconds);
    }

    /// <summary>Any hue, saturation and brightness.</summary>
    static Colour RandomColour()
    {
        var chance = Game.Chance;
        var colour = SKColor.FromHsv(chance.NextSingle() * 360, chance.NextSingle() * 100, chance.NextSingle() * 100);
        // SKColor channels are bytes, so each is divided by 255 to give a fraction: 51 becomes
        // 0.2.
        return new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f);
    }
}
