/*
 * Builds a card with six facts and a copy button, and hands their texts to
 * DeviceInformationManagerController, which fills them. Fact makes one row and returns its empty
 * value text. The copy button is made first, because the controller needs its label, and is
 * connected once the controller exists. The controller joins the page last, with its texts already
 * set.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page with facts on the computer.</summary>
static class ComputerPage
{
    const float RowStep = 112;

    public static void Fill(SceneObject page, ConfigurationSceneController area)
    {
        var card = page.Card("This computer");
        card.Words("Whoever helps you may ask for this. Copy it and paste it into your message; Zorla sends nothing.",
            ParentPage.Margin, 140, 1440, 50, 36);
        var copy = card.Pill("Copy", "Copy", 420).At(0, -420);
        var facts = new DeviceInformationManagerController
        {
            sceneController = area,
            previousMenu = area.advancedMenu,
            ModelNumber = Fact(0, "Model"),
            OS = Fact(1, "System"),
            ProcessorType = Fact(2, "Processor"),
            ProcessorCount = Fact(3, "Cores"),
            GraphicsDeviceType = Fact(4, "Graphics"),
            SystemMemorySize = Fact(5, "Memory"),
            copyButtonText = copy.Find<Text>(inactive: true),
        };
        copy.OnClick(facts.HandleCopyButton);
        TesterPanel.AddTo(page);
        page.With(facts).LeadsBack(facts.HandleCancelButton);

        Text Fact(int row, string title)
        {
            // Row 0 starts 216 down and row 5 starts 776 down (216 + 5 * 112); at a height of 98,
            // 14 is left between rows.
            var fact = card.Child(title).At(Anchor.TopLeft, ParentPage.Margin, -(216 + row * RowStep)).Sized(1440, 98)
                .Plain(ParentPage.RowColour, 38);
            fact.Words(title, 40, 20, 320, 58, 40, Palette.Ink, FontWeight.SemiBold);
            return fact.Words("", 380, 20, 1020, 58, 36);
        }
    }
}
