using Engine;

namespace QUIB.Framework;

/// <summary>The caption of a tile, as wide as its words.</summary>
public sealed class GallerySubTextDisplay : Component
{
    public Text? Textbox;
    public Image? Background;
    public SceneObject? playIcon;
    public float WidthBuffer = 10;
    public float widthBufferWithIcon = 75;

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
        Textbox!.Transform.Size = Textbox.Transform.Size with { X = textWidth };
        Background!.Transform.Size = Background.Transform.Size with { X = textWidth };
    }
}
