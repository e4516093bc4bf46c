using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page with facts on the computer.</summary>
static class ComputerPage
{
    const float RowStep = 112;

    public static SceneObject AddTo(SceneObject canvas, ConfigurationSceneController area)
    {
        var facts = new DeviceInformationManagerController { sceneController = area, previousMenu = area.advancedMenu };
        var page = canvas.Page("DeviceInformationManagerMenu", "This computer", facts.HandleCancelButton, out var card);
        card.Words("Whoever helps you may ask for this. Copy it and paste it into your message; Zorla sends nothing.",
            ParentPage.Margin, 140, 1440, 50, 36);
        facts.ModelNumber = Fact(0, "Model");
        facts.OS = Fact(1, "System");
        facts.ProcessorType = Fact(2, "Processor");
        facts.ProcessorCount = Fact(3, "Cores");
        facts.GraphicsDeviceType = Fact(4, "Graphics");
        facts.SystemMemorySize = Fact(5, "Memory");
        facts.copyButtonText = card.Pill("Copy", "Copy", 420, facts.HandleCopyButton).At(0, -420).Find<Text>(inactive: true);
        TesterPanel.AddTo(page);
        return page.With(facts);

        Text Fact(int row, string title)
        {
            var fact = card.Child(title).At(Anchor.TopLeft, ParentPage.Margin, -(216 + row * RowStep)).Sized(1440, 98)
                .Plain(ParentPage.RowColour, 38);
            fact.Words(title, 40, 20, 320, 58, 40, Palette.Ink, FontWeight.SemiBold);
            return fact.Words("", 380, 20, 1020, 58, 36);
        }
    }
}
