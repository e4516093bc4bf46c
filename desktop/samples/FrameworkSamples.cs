/*
 * Registers named scenes that show the shared parts of games one at a time. Each name goes with a
 * lambda that builds its scene from the root it is given. Many of them lay out the same apple and
 * basket, then leave the part itself to an Act, which runs its callback in OnStart, when the board
 * is already there. The end screen also needs a list of activities, which is filled before the
 * screen is added.
 */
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
        // Each turn of the loop has its own who, so the lambda still holds the right character
        // when the scene is opened later.
        foreach (var who in Enum.GetValues<CongratulationsScreen.CharacterType>())
            Scenes.Register($"Celebration {who}", root => Board(root).With(new Act(_ => Celebrate(who))));
        Scenes.Register("End screen", root => End(root, next: 4));
        Scenes.Register("End screen, one next", root => End(root, next: 1));
        Scenes.Register("End screen, none next", root => End(root, next: 0));
        Scenes.Register("Loading", root => LoadingDisplay.AddCover(root));
        Scenes.Register("Hint", root => Board(root).With(new Act(it => Hint(it))));
        Scenes.Register("Tutorial tap", root => ShowHow(root, (apple, _) => new Way.Tap(apple)));
        Scenes.Register("Tutorial drag", root => ShowHow(root, (apple, basket) => new Way.Drag(apple, basket)));
    }

    /// <summary>
    /// The two start flags are opposites: either the start button is there at once, or the
    /// difficulty is set in the game.
    /// </summary>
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
        return board;
    }

    static void Hint(SceneObject board)
    {
        board.FindChild("Apple")!.Get<TutorialHintUI>()!.ShowHint();
    }

    /// <summary>The hand that helps who waits.</summary>
    static void ShowHow(SceneObject root, Func<SceneObject, SceneObject, Way> move)
    {
        // The children are looked up by the names that Board gives them, so renaming one there
        // breaks this and Hint.
        var board = Board(root);
        var hand = GestureHand.AddTo(root);
        board.With(new Act(_ => hand.Show(move(board.FindChild("Apple")!, board.FindChild("Basket")!))));
    }

    static void Celebrate(CongratulationsScreen.CharacterType who)
    {
        var celebration = CelebrationDisplay.Blueprint.CopyTo<CongratulationsScreen>(null);
        celebration.ShowCongratulationsSequence(null, (int)who);
    }

    static void End(SceneObject root, int next)
    {
        // The current activity takes the first place in the list, hence the one more: next 4
        // stores five activities, and next 0 stores just the current one.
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
            // Take gives fewer when there are not enough activities, but there must be at least
            // one, as the first becomes the current one.
            lastActivities.Value = [.. data.GetActivityDataObjects().OfType<IActivityDataObject>().Take(count)];
            data.CurrentActivity = lastActivities.Value[0];
        }
    }

    sealed class SampleGame : TemplateGame;

    /// <summary>Does something with the board once the scene has started.</summary>
    sealed class Act(Action<SceneObject> act) : Component
    {
        protected override void OnStart() => act(Object);
    }
}
