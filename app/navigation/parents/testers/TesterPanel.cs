/*
 * Builds a panel at the bottom right of a page with a version field, a choice of content service,
 * a loading label and three buttons. Two buttons open text pages that lie in the same place, so
 * each hides the other's page before it shows its own. The panel is built in every build;
 * ShowInMagicMode, which sits on it, removes it with all its children on start where the symbol is
 * not set.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the tools of testers, which only their builds show.</summary>
static class TesterPanel
{
    const float Width = 700;

    /// <summary>Stands out from the white page.</summary>
    static readonly Colour Paper = "#ffe9a8";

    public static void AddTo(SceneObject page)
    {
        var panel = page.Child("Testers").At(Anchor.BottomRight, -20, 20).Sized(Width, 610).Plain(Paper, 50).Touchable()
            .With<ShowInMagicMode>();
        panel.Words("For testers", 50, 30, 400, 60, 42, Palette.Ink, FontWeight.Bold);

        // VersionOverrideTextField gets no field handed over and searches from its own object, so
        // the TextInput goes on the same object. The drop-down below works likewise.
        panel.Child("Version").At(Anchor.Top, 0, -110).Sized(Width - 100, 90).Plain(ParentPage.RowColour, 30)
            .With<TextInput>().With<VersionOverrideTextField>();
        var app = AppController.Instance.OrNone();
        // Services without an address are dropped: if only the first is set, "Production" is the
        // one choice. Without an app controller the list is empty.
        panel.Child("Service").At(Anchor.Top, 0, -220).Sized(Width - 100, 90).Plain(ParentPage.RowColour, 30).With<DropDown>()
            .With<CMSOverrideDropDown>(service => service.options = [.. new CMSOverrideDropDown.DropDownOptions[]
            {
                new("Production", app?._baseProdUrl ?? ""), new("Stage", app?._baseStageUrl ?? ""),
                new("Development", app?._baseDevUrl ?? ""),
            }.Where(option => option.OptionValue != "")]);

        panel.Child("Loading").At(Anchor.TopRight, -50, -30).Sized(280, 60)
            .Label("", 30, Palette.SoftInk, out var loading, text => text.Alignment = Anchor.Bottom)
            .With(new DownloadingCountText { LoadingLabel = loading });

        // The pages come before the components, whose required members need them. The components
        // sit on the panel, because the pages themselves start switched off.
        var counters = Page(panel, "Counters", out var counts);
        var analytics = new InternalAnalyticsTestButton { displayContainer = counters, displayAnalyticsText = counts };
        var list = Page(panel, "Values", out var values);
        var remote = new QuibABTestUi { _hiddenCanvas = list, _debugText = values };
        panel.With(analytics).With(remote);
        Tool("Show Counters", "Counters", -220, ParentPage.Aside, () =>
        {
            remote.Hide();
            analytics.ShowContainer();
        });
        Tool("Show Values", "Values × 3", 0, ParentPage.Aside, () =>
        {
            analytics.HideContainer();
            remote.RevealClicked();
        });
        // However often it is pressed, the panel holds one CrashTester, so the errors do not come
        // faster with each press.
        Tool("Raise Errors", "Raise errors", 220, ParentPage.Remove, () => panel.GetOrAdd<CrashTester>());

        // The three buttons stand in one line; x is the offset from the middle, 220 apart for a
        // width of 204.
        void Tool(string name, string words, float x, Colour colour, Action press) =>
            panel.Pill(name, words, 204, press, colour).At(x, -220);
    }

    /// <summary>The tools share one place for what they tell. It covers the fields above them, until a tap.</summary>
    static SceneObject Page(SceneObject panel, string name, out Text text)
    {
        // Starts hidden, and a tap on it hides it again. It is made after the fields and so lies
        // over them.
        var page = panel.Child(name).At(Anchor.Bottom, 0, 156).Sized(Width - 60, 350).Plain(Paper).Off();
        page.OnTap(() => page.SetActive(false));
        page.Child("Text").Stretched().Label("", 34, Palette.Ink, out text, label => label.ShrinksToFit = true);
        return page;
    }
}
