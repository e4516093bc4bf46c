using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the end of every activity, with its celebration: <c>EndScreen.AddTo(root)</c>.</summary>
public static class EndScreen
{
    const int MostNext = 4;
    const float FrameStep = 820;

    public static ActivityCompleteController AddTo(SceneObject scene)
    {
        var it = scene.Child("End Screen").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order, canvas.Enabled) = (true, CanvasOrder.EndScreen, false));
        var screen = it.Child("Screen").Stretched().With<CanvasGroup>()
            .With<FadeTransition>(fade => fade.transitionTime = 0.4f);
        var background = screen.Child("Background").Stretched().Picture("endscreen/background").Touchable().With<EventTrigger>();
        var friends = screen.Child("Friends").At(Anchor.Bottom, 0, 36).Off();
        friends.Child("Zorla").At(Anchor.Bottom, 70, 8).Sized(300, 300).Figure("Zorla", "wave");
        friends.Child("Kelto").At(Anchor.Bottom, -100).Sized(260, 220).Figure("Kelto", "happy");
        var row = screen.Child("Row").At(0, 40);

        var controller = new ActivityCompleteController
        {
            congratsScreen = CelebrationDisplay.Blueprint,
            transition = screen.Get<Transition>(),
            bgObject = background.Get<Image>(),
            friends = friends,
            row = row,
        };
        var replay = Frame(row, "ReplayButton", -FrameStep / 2, controller.OnReplayPressed);
        controller.replayButton = replay.Get<Button>()!;
        controller.replayActivityContainer = replay.Find<ActivityCompleteGalleryItem>()!;
        controller.replayIcon = replay.Child("Replay").At(0, -250).Picture("ui/button/replay").Scaled(1.25f);

        for (var i = 0; i < MostNext; i++)
        {
            var index = i;
            var next = Frame(row, "NextButton", FrameStep * (i + 0.5f), () => controller.OnNextPressed(index));
            controller.nextActivityContainers.Add(next.Add<ActivityCompleteNextGroup>(group =>
                (group.nextButton, group.thumbnailParent) = (next.Get<Button>()!, next.Find<ActivityCompleteGalleryItem>()!)));
        }
        var first = controller.nextActivityContainers[0].Object;
        controller.autoPlayIcon = first.Child("Play").At(0, 20).Picture("endscreen/play").Off();
        controller.autoPlayRadialIcon = first.Child("Ring").At(0, 20).Picture("endscreen/ring", ring => ring.Fill = FillWay.Radial).Off().Get<Image>()!;

        controller.carouselBackwardButton = Arrow(screen, "Prev", Anchor.Left, "ui/button/previous", () => controller.MoveCarouselRight(0));
        controller.carouselForwardButton = Arrow(screen, "Next", Anchor.Right, "ui/button/next", () => controller.MoveCarouselLeft(0));
        controller.carouselEventTriggers = screen.FindAll<EventTrigger>(inactive: true);
        it.With(controller);
        return controller;
    }

    static SceneObject Frame(SceneObject row, string name, float x, Action press)
    {
        var frame = row.Child(name).At(x, 0).Sized(640, 560).Touchable().With<EventTrigger>().OnTap(press);
        // The chosen one must not look refused.
        frame.Get<Button>()!.PalesWhenOff = false;
        frame.Child("Tile").Stretched().With<ActivityCompleteGalleryItem>(item => item.thumbnail = GalleryTile.Blueprint);
        return frame;
    }

    static Button Arrow(SceneObject screen, string name, Anchor side, string picture, Action press) =>
        screen.Child(name).At(side, side == Anchor.Left ? 40 : -40, 0).Picture(picture).OnTap(press).Get<Button>()!;
}
