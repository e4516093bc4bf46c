/*
 * Fills the about page with a card that holds the version, a scrolling column of titled paragraphs
 * and, where the app has addresses for them, a row of link buttons. ConfigurationScene calls Fill
 * while it builds the area, and the way back asks the given controller for its menu. Chapters
 * supplies the words, Paragraph lays out each piece, and AddLinks closes the column.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the page that tells what the app is and what it keeps to itself.</summary>
static class AboutPage
{
    /// <summary>
    /// 1620 - 2 * 90 = 1440 units, the card without its margins.
    /// </summary>
    const float TextWidth = ParentPage.CardWidth - 2 * ParentPage.Margin;

    /// <summary>
    /// Put together anew at each read, so the chapter on journeys goes by HasAllContent at the
    /// moment Fill runs. Without an AppController it takes the second wording, about the blue
    /// cloud.
    /// </summary>
    static (string Title, string Words)[] Chapters =>
    [
        ("For children of two to five",
            "They play alone, without reading a word. What is meant for you stands behind the question for your year of birth; "
            + "after a right answer it stays open for a minute."),
        ("What stays with you",
            "Everything. Zorla sends nothing to anybody: no names, no numbers, no pictures. "
            + "There is no advertising and nothing to buy."),
        ("Where it lies",
            $"Drawings, settings and notes on what was played: {AppFolders.Root}, which only you can read. "
            + $"Photos: {Path.Combine(AppFolders.Pictures, "Zorla")}. Copy both folders to keep a copy. To remove all, end Zorla and "
            + "delete them."),
        ("On a journey", AppController.Instance.OrNone() is { HasAllContent: true }
            ? "All games and films came with the app. They need no network."
            : "Games stay here once they were played. For films, press the blue cloud on the map."),
        ("Thanks",
            "The letters are Fredoka, under the SIL Open Font License. The voices come from Kokoro, under the Apache License; "
            + "the instruments from FluidR3 by Frank Wen, under the MIT License. The animals, bells and coins were recorded by "
            + "Joseph Sardin (BigSoundBank) and by people of Freesound and Sonic Pi, who gave them to all. SDL, Skia, VLC, "
            + "Aether.Physics2D, NVorbis and Newtonsoft.Json do much of the work. LICENCES.md names all licences."),
    ];

    public static void Fill(SceneObject page, ConfigurationSceneController area)
    {
        page.LeadsBack(() => area.ShowMenu(area.configMenu));
        var card = page.Card("About Zorla");
        card.Child("Version").At(Anchor.TopRight, -ParentPage.Margin, -70).Sized(600, 56)
            .Label("Version", 38, Palette.SoftInk, text => text.Alignment = Anchor.Right).With<AppVersionDisplay>();

        // The view is 1060 - 230 = 830 units high, and the mask cuts off what reaches beyond it.
        var view = card.Child("Text").At(Anchor.Top, 10, -160).Sized(TextWidth + 20, ParentPage.CardHeight - 230).With<Mask>();
        // The width is fixed, while the height starts at 0 and is left to the fitter.
        var text = view.Child("Chapters").At(Anchor.TopLeft).Sized(TextWidth, 0)
            .With<Column>(column => column.Spacing = 12).With<ContentFitter>(fitter => fitter.FitsWidth = false);
        foreach (var (title, words) in Chapters)
        {
            Paragraph(text, title, 42, Palette.Ink, FontWeight.SemiBold);
            Paragraph(text, words, 34, Palette.SoftInk, FontWeight.Medium);
            text.Child("Gap").Sized(TextWidth, 2);
        }
        AddLinks(text);
        // PageScroll hangs its bar on the card, the view's parent, so the mask does not cut it
        // off. It takes the arrow keys only while the view holds no Control.
        view.With<PageScroll>();
    }

    static void Paragraph(SceneObject text, string words, float size, Colour colour, FontWeight weight) =>
        text.Child("Paragraph").Sized(TextWidth, 0)
            .Label(words, size, colour, label => (label.Alignment, label.Weight) = (Anchor.Left, weight))
            .With<ContentFitter>(fitter => fitter.FitsWidth = false);

    /// <summary>The maker's pages, as far as this build has any.</summary>
    static void AddLinks(SceneObject text)
    {
        if (AppController.Instance.OrNone() is not { } app)
            return;
        var links = text.Child("Links").Sized(TextWidth, 128).With<Row>(row => row.Spacing = 20);
        if (app.webSiteHost != "")
        {
            links.Pill("Privacy", "Privacy Policy", 440, app.OpenPrivacyPolicyPage);
            links.Pill("Terms", "Terms of Use", 440, app.OpenTermsOfUsePage);
        }
        if (app.helpCenterUrl != "")
            links.Pill("Help", "Help", 440, app.OpenHelpCenterPage);
        // With neither a host nor a help address the row stays empty and is switched off.
        if (links.Children.Count == 0)
            links.Off();
    }
}
