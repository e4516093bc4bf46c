using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the bar with the ways out of a screen.</summary>
public static class TopMenu
{
    const float Margin = 36;
    const float SlideSeconds = 0.6f;

    public static void AddTo(SceneObject root)
    {
        var menu = root.Child("Top Menu").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.TopMenu));
        var header = menu.Child("Header").Stretched()
            .With<CardTransition>(card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, 260, 0)));
        var controller = new ZorlaMenuController
        {
            headerContainer = header,
            backButton = Corner(header, "Back", "ui/button/back"),
            homeButton = Corner(header, "Home", "ui/button/home"),
            transitions = [header.Get<CardTransition>()!],
        };
        controller.backButton.OnTap(controller.OnBackButtonSelected);
        controller.homeButton.OnTap(controller.OnBackButtonSelected);
        menu.With(controller);
    }

    static SceneObject Corner(SceneObject header, string name, string picture) =>
        header.Child(name).At(Anchor.TopLeft, Margin, -Margin).Picture(picture);
}
