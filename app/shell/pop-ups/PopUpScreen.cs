/*
 * Puts together the objects for messages and hands their parts to a PopUpController. The trigger
 * controller gets an object of its own, while the PopUpController sits on the screen object, where
 * it looks for its Canvas. All five buttons are made once, and the controller later switches on
 * those that a message needs.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the screen for messages: a large picture with its buttons below.</summary>
public static class PopUpScreen
{
    const float FadeSeconds = 0.3f;
    const float SlideSeconds = 0.5f;

    public static void AddTo(SceneObject root)
    {
        root.Child("Messages").With<InAppEventTriggerController>();
        var screen = root.Child("Message Screen")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.PopUp));
        // Starts invisible and lets touches through. Add comes last because it gives back the
        // transition, which the controller takes as bgTransition.
        var veil = screen.Child("Veil").Stretched().Plain("#3a2b3399").Touchable()
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false))
            .Add<FadeTransition>(fade => fade.transitionTime = FadeSeconds);
        // The hidden place lies 1200 away, more than the panel's height of 1000, so the two places
        // don't overlap.
        var panel = screen.Child("Panel").Sized(1400, 1000).Panel()
            .With<CardTransition>(out var card,
                card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, -1200, 0)));
        var picture = panel.Child("Picture").At(Anchor.Top, 0, -60).Sized(1280, 700)
            .With<Image>(image => (image.KeepsRatio, image.CornerRadius) = (true, 40));

        var controller = new PopUpController
        {
            soloAction = Answer(panel, "Answer", 0, ParentPage.Go),
            actionOne = Answer(panel, "Left Answer", -300, ParentPage.Aside),
            actionTwo = Answer(panel, "Right Answer", 300, ParentPage.Go),
            textActionOne = TextAnswer(panel, "Left Words", -300),
            textActionTwo = TextAnswer(panel, "Right Words", 300),
            backgroundImage = picture.Get<Image>()!,
            displayAudio = screen.Add<AudioSource>(),
            transition = card,
            bgTransition = veil,
        };
        // Made after the controller, whose method it calls.
        panel.Child("Close").At(Anchor.TopRight, 40, 40).Picture("ui/button/close").OnTap(controller.ExitButtonPressed)
            .With<AndroidBackButtonDelegate>();
        screen.With(controller);
    }

    static Button Answer(SceneObject panel, string name, float x, Colour colour) =>
        panel.Pill(name, "", 520, colour: colour).At(x, -400).Get<Button>()!;

    /// <summary>
    /// Two of these stand 600 apart and are 520 wide, which leaves a gap of 80.
    /// </summary>
    static Button TextAnswer(SceneObject panel, string name, float x)
    {
        var answer = panel.Child(name).At(x, -400).Sized(520, 128);
        answer.Child("Label").Stretched().Label("", 44, Palette.Ink, text => text.ShrinksToFit = true);
        // The controller looks this child up by the name "Line" to colour it, so the name has to
        // stay the same in both places.
        answer.Child("Line").At(Anchor.Bottom, 0, 26).Sized(360, 4).Plain(Palette.Ink);
        // The tap does nothing yet; SetUpButtonAction gives the button its action for each
        // message.
        return answer.Touchable().OnTap(() => { }).Get<Button>()!;
    }
}
