using Engine;

namespace QUIB.Framework;

/// <summary>
/// What the pages for grown-ups are made of: a white card with a title, rows of plain words with something to press, and a way
/// back in the corner where every screen has it.
/// </summary>
public static class ParentPage
{
    public const float Margin = 90;
    public const float CardWidth = 1620;
    public const float CardHeight = 1060;
    public const float RowWidth = 704;
    public const float RowHeight = 190;
    public const float Gap = 26;

    const float TitleSize = 60;
    const float WordsSize = 44;
    const float SmallSize = 32;
    const float PillHeight = 108;
    const float RowRadius = 44;

    public static readonly Colour RowColour = "#eef4f1";

    // What buttons do: lead on, lead back or aside, take something away.
    public static readonly Colour Go = "#2b9d91";
    public static readonly Colour Aside = "#7d63c6";
    public static readonly Colour Remove = "#d9532c";

    /// <summary>Adds a page, still hidden and empty.</summary>
    public static SceneObject Page(this SceneObject canvas, string name) =>
        canvas.Child(name).Stretched().Off().With<KeyboardGuide>();

    /// <summary>Lays a card onto a page and answers it; all that the page shows goes onto the card.</summary>
    public static SceneObject Card(this SceneObject page, string title)
    {
        var card = page.Child("Card").Sized(CardWidth, CardHeight).At(70, 0).Panel();
        card.Words(title, Margin, 56, CardWidth - 2 * Margin, 80, TitleSize, Palette.Ink, FontWeight.Bold);
        return card;
    }

    /// <summary>Gives a page its way back.</summary>
    public static void LeadsBack(this SceneObject page, Action goBack) =>
        page.Child("Back").At(Anchor.TopLeft, 36, -36).Picture("ui/button/back").OnTap(goBack).With<AndroidBackButtonDelegate>();

    /// <summary>Writes from the left, measured from the upper left corner.</summary>
    public static Text Words(this SceneObject it, string words, float left, float top, float width, float height,
        float size = SmallSize, Colour? colour = null, FontWeight weight = FontWeight.Medium)
    {
        it.Child("Words").At(Anchor.TopLeft, left, -top).Sized(width, height)
            .Label(words, size, colour ?? Palette.SoftInk, out var text, text =>
            (text.Alignment, text.Weight, text.ShrinksToFit) = (Anchor.Left, weight, true));
        return text;
    }

    /// <summary>Says in a row what something is, and what it is good for.</summary>
    public static SceneObject Row(this SceneObject it, string name, string title, string words, float left, float top)
    {
        var row = it.Child(name).At(Anchor.TopLeft, left, -top).Sized(RowWidth, RowHeight).Plain(RowColour, RowRadius);
        row.Words(title, 40, 26, 460, 56, WordsSize, Palette.Ink, FontWeight.SemiBold);
        row.Words(words, 40, 90, 460, 82).Alignment = Anchor.TopLeft;
        return row;
    }

    /// <summary>Makes a row lead somewhere.</summary>
    public static SceneObject LeadsTo(this SceneObject row, Action go)
    {
        row.Child("Arrow").At(Anchor.Right, -36, 0).Sized(104, 104).Picture("ui/button/next");
        return row.OnTap(go, ButtonSound).Quietly();
    }

    public const string ButtonSound = "app/sfxUIConfirm1";

    /// <summary>A button with words on it. What it does may also be added later.</summary>
    public static SceneObject Pill(this SceneObject it, string name, string words, float width, Action? press = null,
        Colour? colour = null)
    {
        var pill = it.Child(name).Sized(width, PillHeight).Plain(colour ?? Go, out var image, PillHeight / 2).Touchable();
        image.Shadow = new(0, -8);
        pill.Child("Label").Stretched(36, 16).Label(words, 42, Colour.White, text =>
            (text.Weight, text.ShrinksToFit, text.Wraps) = (FontWeight.SemiBold, true, false));
        return pill.OnTap(press ?? (() => { }), ButtonSound);
    }

    /// <summary>Adds the question that comes before much is deleted.</summary>
    public static StorageModalController AskToDelete(this SceneObject root, string name, string title, string words,
        Action delete)
    {
        var question = new StorageModalController();
        new Dialog(name, "ui/button/question", "", "Odrey", Title: title, Words: words).Build(root.Child(name), question,
            ("Keep", "ui/button/close", dialog => dialog.OnCancelPressed),
            ("Delete", "ui/button/bin", dialog => () =>
            {
                dialog.OnConfirmationPressed();
                delete();
            }
        ));
        return question;
    }

    /// <summary>Something as wide as a row gives way only a little.</summary>
    static SceneObject Quietly(this SceneObject row)
    {
        row.Get<Button>()!.Squashes = false;
        return row;
    }
}
