using Engine;

namespace QUIB.Framework;

/// <summary>The caption of a tile, as wide as its words or, with many of them, as there is room.</summary>
public sealed class GallerySubTextDisplay : Component
{
    public Text? Textbox;
    public Image? Background;
    public SceneObject? playIcon;
    public float WidthBuffer = 10;
    public float widthBufferWithIcon = 75;

    /// <summary>The widest caption that keeps clear of the signs beside it.</summary>
    public float MostWidth = 430;

    public void SetText(string text, bool useIcon)
    {
        if (!Textbox.Exists() || !Background.Exists())
            return;
        Textbox.Content = text;
        if (useIcon)
            playIcon?.SetActive(true);
        AdjustWidthToMatchTextSize(Textbox.PreferredWidth + (useIcon ? widthBufferWithIcon : WidthBuffer));
    }

    public void Hide()
    {
        Textbox.OrNone()?.Object.SetActive(false);
        Background.OrNone()?.Object.SetActive(false);
    }

    public void AdjustWidthToMatchTextSize(float textWidth)
    {
        var width = MathF.Min(textWidth, MostWidth);
        Textbox!.Transform.Size = Textbox.Transform.Size with { X = width - WidthBuffer / 2 };
        Background!.Transform.Size = Background.Transform.Size with { X = width };
    }
}
