using Engine;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>What all games share, each by itself over a small board.</summary>
static class FrameworkSamples
{
    public static void Register()
    {
        Scenes.Register("Start button", root => StartGame(root, withLevels: false));
        Scenes.Register("Level chooser", root => StartGame(root, withLevels: true));
        foreach (var who in Enum.GetValues<CongratulationsScreen.CharacterType>())
            Scenes.Register($"Celebration {who}", root => Board(root).With(new Act(_ => Celebrate(who))));
        Scenes.Register("End screen", root => End(root, next: 4));
        Scenes.Register("End screen, one next", root => End(root, next: 1));
        Scenes.Register("Loading", root => LoadingDisplay.AddCover(root));
        Scenes.Register("Hint", root => Board(root).With(new Act(it => Hint(it))));
        Scenes.Register("Tutorial hand", root => Gesture(Board(root)));
        Scenes.Register("Tutorial tap", root => Board(root).With(new Act(it => Teach(it, Onboarding.HandMotionMode.Tap))));
        Scenes.Register("Tutorial drag",
            root => Board(root).With(new Act(it => Teach(it, Onboarding.HandMotionMode.DragAndDrop))));
    }

    static void StartGame(SceneObject root, bool withLevels)
    {
        var board = Board(root);
        root.Child("Game").With(new SampleGame
        {
            mainCanvas = board, InitialHUD = StartDisplay.Blueprint, StartButtonAtStart = !withLevels,
            DifficultySetInGame = withLevels,
        });
    }

    /// <summary>A table with an apple and a basket, which stands for any game.</summary>
    static SceneObject Board(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("jigsaw/background");
        board.Child("Basket").At(420, -60).Picture("library/things/picnic-basket").Scaled(1.4f);
        board.Child("Apple").At(-420, -60).Picture("library/fruit/apple").With<TutorialHintUI>();
        OnboardingCanvas.AddTo(root);
        return board;
    }

    static void Hint(SceneObject board)
    {
        board.FindChild("Apple")!.Get<TutorialHintUI>()!.ShowHint();
    }

    /// <summary>A hand by itself, as some games use it.</summary>
    static void Gesture(SceneObject board)
    {
        var hand = OnboardingCanvas.AddStandAlone(board.FindChild("Apple")!);
        board.With(new Act(_ =>
        {
            hand.HorizontalDrag();
            hand.PlayPulse();
        }));
    }

    static void Teach(SceneObject board, Onboarding.HandMotionMode mode)
    {
        var (apple, basket) = (board.FindChild("Apple")!, board.FindChild("Basket")!);
        var hand = Scenes.Find<Onboarding>()!;
        hand.SetHandMotionMode(mode);
        hand.fadeBackground = true;
        hand.SetHighlightItems(basket, mode == Onboarding.HandMotionMode.Tap ? apple : null);
        if (mode == Onboarding.HandMotionMode.DragAndDrop)
            hand.SetDraggedItem(apple);
        hand.SetStartLocation(mode == Onboarding.HandMotionMode.Tap ? default : apple.Transform.Position);
        hand.SetEndLocation(mode == Onboarding.HandMotionMode.Tap ? apple.Transform.Position : basket.Transform.Position);
        hand.StartOnboarding();
    }

    static void Celebrate(CongratulationsScreen.CharacterType who)
    {
        var celebration = CelebrationDisplay.Blueprint.CopyTo<CongratulationsScreen>(null);
        celebration.ShowCongratulationsSequence(null, (int)who);
    }

    static void End(SceneObject root, int next)
    {
        LastGallery.Show(next + 1);
        var screen = EndScreen.AddTo(root);
        Board(root).With(new Act(_ => screen.Delay(0.1f, screen.OnGameCompleted)));
    }

    /// <summary>As if the child had come from a gallery.</summary>
    sealed class LastGallery : GallerySceneController
    {
        public static void Show(int count)
        {
            var data = ZorlaAppController.Instance!.DataManager;
            lastActivities = [.. data.GetActivityDataObjects().OfType<IActivityDataObject>().Take(count)];
            data.CurrentActivity = lastActivities[0];
        }
    }

    sealed class SampleGame : TemplateGame;

    /// <summary>Does something with the board once the scene has started.</summary>
    sealed class Act(Action<SceneObject> act) : Component
    {
        protected override void OnStart() => act(Object);
    }
}
