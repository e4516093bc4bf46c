/*
 * Builds the whole end screen in code and returns its controller: background, friends, a row of
 * frames and two arrows. The parts come first, because the controller takes references to them as
 * it is made; then the taps are wired to it, and last it joins the canvas object. From there on
 * the controller fills the frames, shows the screen and moves the row.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the end of every activity, with its celebration: <c>EndScreen.AddTo(root)</c>.</summary>
public static class EndScreen
{
    /// <summary>
    /// Matches the number of activities that the controller asks its host for, as each needs a
    /// frame here.
    /// </summary>
    const int MostNext = 4;
    /// <summary>
    /// From centre to centre: frames 640 wide leave gaps of 180. The controller measures its step
    /// from the first two next frames.
    /// </summary>
    const float FrameStep = 820;

    public static ActivityCompleteController AddTo(SceneObject scene)
    {
        // Only the canvas is off, not the object; Reveal enables it through the controller's own
        // object, so both must sit on this one.
        var it = scene.Child("End Screen")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order, canvas.Enabled) = (true, CanvasOrder.EndScreen, false));
        var screen = it.Child("Screen").Stretched().With<CanvasGroup>()
            .With<FadeTransition>(fade => fade.transitionTime = 0.4f);
        var background = screen.Child("Background").Stretched().Picture("endscreen/background").Touchable().With<EventTrigger>();
        // Both groups start switched off. The controller picks this one, or the next if nothing
        // can follow, and Reveal switches it on.
        var friends = screen.Child("Friends").At(Anchor.Bottom, 0, 36).Off();
        friends.Child("Zorla").At(Anchor.Bottom, 30, 8).Sized(300, 300).Figure("Zorla", "wave");
        friends.Child("Kelto").At(Anchor.Bottom, -140).Sized(260, 220).Figure("Kelto", "happy");
        var besideOne = screen.Child("Friends of One").At(Anchor.Bottom, 0, 90).Off();
        besideOne.Child("Kelto").At(Anchor.Bottom, -600).Sized(430, 430).Figure("Kelto", "happy");
        besideOne.Child("Zorla").At(Anchor.Bottom, 600).Sized(560, 560).Figure("Zorla");
        var row = screen.Child("Row").At(0, 40);

        var replay = Frame(row, "ReplayButton", -FrameStep / 2).With<EyeCatcher>();
        // Replay stands at -410 and these at 410, 1230, 2050 and 2870, so the unmoved row centres
        // replay and the first choice as a pair.
        var next = Enumerable.Range(0, MostNext).Select(i => Frame(row, "NextButton", FrameStep * (i + 0.5f))).ToList();
        next[0].With<EyeCatcher>();
        var backward = Arrow(screen, "Prev", Anchor.Left, "ui/button/previous");
        var forward = Arrow(screen, "Next", Anchor.Right, "ui/button/next");

        var controller = new ActivityCompleteController
        {
            congratsScreen = CelebrationDisplay.Blueprint,
            transition = screen.Get<Transition>(),
            // Here a child chooses as in a gallery.
            music = it.Music("gallery/zuveDedodivMusic"),
            bgObject = background.Get<Image>(),
            friends = friends,
            friendsOfOne = besideOne,
            row = row,
            replayButton = replay.Get<Button>()!,
            replayActivityContainer = replay.Find<ActivityCompleteGalleryItem>()!,
            replayIcon = replay.Child("Replay").At(0, -250).Picture("ui/button/replay").Scaled(1.25f).Touchable(),
            nextActivityContainers = [.. next.Select(frame => frame.Add(new ActivityCompleteNextGroup
            {
                nextButton = frame.Get<Button>()!,
                thumbnailParent = frame.Find<ActivityCompleteGalleryItem>()!,
            }))],
            autoPlayIcon = next[0].Child("Play").At(0, 20).Picture("endscreen/play").Off(),
            autoPlayRadialIcon = next[0].Child("Ring").At(0, 20).Picture("endscreen/ring", ring => ring.Fill = FillWay.Radial)
                .Off().Get<Image>()!,
            carouselBackwardButton = backward.Get<Button>()!,
            carouselForwardButton = forward.Get<Button>()!,
            carouselEventTriggers = screen.FindAll<EventTrigger>(inactive: true),
        };
        replay.OnTap(controller.OnReplayPressed);
        for (var i = 0; i < MostNext; i++)
        {
            // Each handler needs its own copy: the loop variable is shared, and would be 4 for all
            // of them by the time of a tap.
            var index = i;
            next[i].OnTap(() => controller.OnNextPressed(index));
        }
        // Going back moves the row to the right. The 0 means that no finger has shifted it
        // beforehand.
        backward.OnTap(() => controller.MoveCarouselRight(0));
        forward.OnTap(() => controller.MoveCarouselLeft(0));
        it.With(controller);
        return controller;
    }

    static SceneObject Frame(SceneObject row, string name, float x)
    {
        // The chosen one must not look refused.
        var frame = row.Child(name).At(x, 0).Sized(640, 560).Touchable().With<EventTrigger>()
            .With<Button>(button => button.PalesWhenOff = false);
        // The tile goes in a child, where the controller's setup finds it.
        frame.Child("Tile").Stretched().With(new ActivityCompleteGalleryItem());
        return frame;
    }

    static SceneObject Arrow(SceneObject screen, string name, Anchor side, string picture) =>
        screen.Child(name).At(side, side == Anchor.Left ? 40 : -40, 0).Picture(picture).With<Button>();
}
