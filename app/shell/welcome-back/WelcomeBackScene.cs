/*
 * Builds the welcome-back overlay as one fading panel: meadow, far blots, two clean figures with
 * their muddy doubles, near blots and a close button. The order in which the children are made is
 * their order in the panel, so the near blots come after the figures. Build then hands the
 * figures, blots and transitions to a WelcomeBackSceneController, which runs the show, and adds
 * the soundbank beside it.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>A meadow after the rain, with a puddle that two cannot resist.</summary>
public static class WelcomeBackScene
{
    const float FadeSeconds = 0.6f;
    /// <summary>
    /// The controller also waits this long before the jump, because the close button is the first
    /// of its supporting transitions.
    /// </summary>
    const float SlideSeconds = 0.5f;

    // Place, size and turn of each blot; the first ones hit the screen.
    static readonly (float X, float Y, float Scale, float Angle)[] CoverBlots =
        [(-560, 190, 1.5f, 0), (480, 260, 1.7f, 70), (-40, -60, 1.9f, 160), (760, -260, 1.3f, 30), (-760, -300, 1.2f, 210)];

    static readonly (float X, float Y, float Scale, float Angle)[] BackgroundBlots =
        [(-330, 330, 0.5f, 20), (210, 380, 0.6f, 100), (880, 130, 0.5f, 200), (-900, 60, 0.6f, 140), (20, 200, 0.4f, 300)];

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Welcome Back")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Overlay));
        // The fade of 0.6 seconds ends before the controller's full second of concealing is over.
        var panel = screen.Child("Panel").Stretched().With<CanvasGroup>()
            .With<FadeTransition>(fade => fade.transitionTime = FadeSeconds);
        panel.Child("Meadow").Stretched().Picture("welcome-back/background")
            .AnswersWhereTapped("games/pop", Burst.Touch);

        var behind = panel.Child("Blots Behind").Stretched().With<CanvasGroup>(LetTouchesPass);
        var backgroundSplats = BackgroundBlots.Select(blot => Blot(behind, blot)).ToList();
        var zorla = Jumper(panel, "Zorla", -190, 620);
        var kelto = Jumper(panel, "Kelto", 230, 480);
        // The doubles are made from the finished clean figures, whose place and size they copy, so
        // the jumpers must exist first.
        var zorlaMuddy = Muddy(zorla, "laughing");
        var keltoMuddy = Muddy(kelto, "happy");
        var before = panel.Child("Blots Before").Stretched().With<CanvasGroup>(LetTouchesPass);
        var coverSplats = CoverBlots.Select(blot => Blot(before, blot)).ToList();

        var controller = new WelcomeBackSceneController
        {
            transition = panel.Get<Transition>(),
            keltoAnimation = kelto.Get<SkeletalAnimationAction>(),
            zorlaAnimation = zorla.Get<SkeletalAnimationAction>(),
            keltoMuddy = keltoMuddy,
            zorlaMuddy = zorlaMuddy,
            coverSplatsParent = before.Get<CanvasGroup>(),
            coverSplats = coverSplats,
            backgroundSplatsParent = behind.Get<CanvasGroup>(),
            backgroundSplats = backgroundSplats,
        };
        // Made after the controller, since the tap handler needs it; that is why the button's
        // transition can be handed over only afterwards.
        var close = panel.Child("Close").At(Anchor.TopRight, -36, -36).Picture("ui/button/close")
            .OnTap(controller.CloseNowButtonPressed)
            .With<AndroidBackButtonDelegate>()
            .With<CardTransition>(card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, 260, 0)));
        controller.supportingTransitions = [close.Get<Transition>()!];
        // Added once supportingTransitions is filled, so the controller enters the scene complete.
        screen.With(controller).With<WelcomeBackSoundbank>();
    }

    /// <summary>
    /// The width follows from the height: 620 gives 372, and 480 gives 288.
    /// </summary>
    static SceneObject Jumper(SceneObject panel, string who, float x, float height) =>
        panel.Child(who).At(Anchor.Bottom, x, 100).Sized(height * 0.6f, height).Figure(who)
            .With<SkeletalAnimationAction>().With<SkeletalAnimationEvent>();

    /// <summary>Takes the place of a figure once the mud has come down.</summary>
    static SceneObject Muddy(SceneObject clean, string pose)
    {
        // Made as a sibling, not a child, so that switching the clean figure off leaves the double
        // in view.
        var muddy = clean.Parent!.Child(clean.Name + " Muddy")
            .At(Anchor.Bottom, clean.Transform.AnchoredX, clean.Transform.AnchoredY)
            .Sized(clean.Transform.Width, clean.Transform.Height)
            .Figure(clean.Name, pose, figure => figure.Skeleton?.SetSkin("Muddy"));
        // Starts switched off; the controller turns it on when the mud has hit the screen.
        return muddy.Touchable().With(new Ticklish { Who = clean.Name }).Off();
    }

    static WelcomeBackSplat Blot(SceneObject parent, (float X, float Y, float Scale, float Angle) blot)
    {
        var it = parent.Child("Blot").At(blot.X, blot.Y);
        // The new blot already counts among its parent's children, so the pictures go round: the
        // first blot gets 1 % 3 + 1 = 2, the second 3, the third 1.
        var picture = it.Child("Picture").Picture("ui/splash/mud-" + (parent.Children.Count % 3 + 1)).Scaled(blot.Scale)
            .Turned(blot.Angle);
        return it.Add<WelcomeBackSplat>(splat => splat.splat = picture);
    }

    /// <summary>
    /// The blot layers stretch over the whole panel; if they blocked touches, the near one would
    /// keep taps from the muddy figures.
    /// </summary>
    static void LetTouchesPass(CanvasGroup group) => group.BlocksTouch = false;
}
