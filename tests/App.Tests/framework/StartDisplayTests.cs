/*
 * Follows a board from loading to the start of its game: by the start button, by choosing a level,
 * by waiting and by replaying. The nested Game writes down each StartGame and SetLevel in Heard,
 * and the tests compare that list after taps and waits. Open builds a board with a game and a
 * touchable piece behind the start display; BrokenGame covers a failure while loading.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>The ways from a loaded board into the game.</summary>
public class StartDisplayTests : AppTest
{
    /// <summary>
    /// The fade plus a tenth of a second, so that a check after it does not fall into its last
    /// frames.
    /// </summary>
    const float FadeSeconds = DifficultyHUD.FADE_OUT_TIME + 0.1f;

    /// <summary>
    /// Within this class the name hides the engine's Game. The order in Heard matters, as a level
    /// has to be chosen before the start.
    /// </summary>
    sealed class Game : TemplateGame
    {
        public readonly List<string> Heard = [];

        public override void StartGame() => Heard.Add("start");

        public override void SetLevel(int level)
        {
            base.SetLevel(level);
            Heard.Add($"level {level}");
        }
    }

    sealed class BrokenGame : TemplateGame
    {
        public override void LoadGame() => throw new InvalidOperationException("Nothing fits");
    }

    /// <summary>
    /// The builder passed to Register sets game while Enter builds the scene, so the variable can
    /// be returned only after that. With withLevels the display offers levels, without it the start
    /// button.
    /// </summary>
    static Game Open(bool withLevels)
    {
        Game game = null!;
        Scenes.Register("Board", root =>
        {
            var board = root.Child("Canvas").With<Canvas>();
            game = root.Child("Game").Add(new Game
            {
                mainCanvas = board, InitialHUD = StartDisplay.Blueprint, DifficultySetInGame = withLevels,
                StartButtonAtStart = true,
            });
            board.Child("Piece").Sized(2048, 1152).Touchable();
        });
        Player.Enter("Board");
        Player.Wait(0.3f);
        return game;
    }

    [Fact]
    public void ReplaysStartAtOnceAndEveryThirdOneIsHarder()
    {
        Game game = null!;
        Scenes.Register("Board", root =>
        {
            game = new()
            {
                InitialHUD = StartDisplay.Blueprint, DifficultySetInGame = true,
                mainCanvas = root.Child("Canvas").With<Canvas>()
            };
            root.Child("Game").With(game);
        });
        Enter("Board", "memory-1");
        StartAt("medium");

        var replays = new List<(int Level, string How)>();
        for (var replay = 0; replay < 4; replay++)
        {
            // A replay is asked for only once the last scene change is over, so that each of the
            // four counts.
            Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
            App.ReplayActivity();
            Player.Wait(2);
            replays.Add((game._CurrentLevel, Player.Sees("Difficulty Chooser") ? "asks" : string.Join(' ', game.Heard)));
        }
        // Medium is level 1. Two replays keep it and start at once, the third goes up to 2 and
        // shows the chooser, the fourth is at 1 again. One "start" each, not a growing row, means
        // that every replay has a new Game.
        Assert.Equal([(1, "start"), (1, "start"), (2, "asks"), (1, "start")], replays);
    }

    [Fact]
    public void AGameThatFailsIsNotTakenForOneWithoutFiles()
    {
        Scenes.Register("Board", root => root.Child("Game").With(new BrokenGame { mainCanvas = root }));
        Enter("Board", "tidyup-1");
        // Exactly one error is expected, and its text has to name LoadGame, so the exception must
        // arrive with its origin and not as a message about missing files.
        Assert.Contains(nameof(BrokenGame.LoadGame), Assert.Single(Errors).ToString());
    }

    [Fact]
    public void ADoubleTapOnTheStartButtonStartsOnceAndFreesTheBoard()
    {
        var game = Open(withLevels: false);
        Assert.Empty(game.Heard);

        Player.DoubleTap("Start");
        Player.Wait(0.2f);

        Assert.Equal(["start"], game.Heard);
        Player.Tap("Piece");
    }

    [Fact]
    public void TheFirstTapChoosesALevelAndTheSecondStarts()
    {
        var game = Open(withLevels: true);

        Player.Tap(Player.PlaceOf("hard"));
        Player.Wait(1);
        Assert.Equal(["level 2"], game.Heard);

        // Level 2 is chosen already, so the first of these taps starts the game, and the second
        // must not add another "start".
        Player.DoubleTap(Player.PlaceOf("hard"));
        Player.Wait(FadeSeconds);
        Assert.Equal(["level 2", "start"], game.Heard);
        Player.Tap("Piece");
    }

    [Fact]
    public void AFingerThatSlidesOverTheLevelsChoosesButDoesNotStart()
    {
        var game = Open(withLevels: true);

        // On the way from easy to hard the finger crosses medium, hence level 1, level 2 and level
        // 1 again. Touching down on easy reports nothing, and letting go does not start.
        Player.Drag(1, Player.PlaceOf("easy"), Player.PlaceOf("hard"), Player.PlaceOf("medium"));
        Player.Wait(FadeSeconds);

        Assert.Equal(["level 1", "level 2", "level 1"], game.Heard);
    }

    [Fact]
    public void LeftAloneTheGameStartsByItself()
    {
        var game = Open(withLevels: true);
        // Half a second before the time is up nothing may have happened. The rest of the wait and
        // the fade then bring "start" without any level before it.
        Player.Wait(DifficultyHUD.AUTOPLAY_WAIT_TIME - 0.5f);
        Assert.Empty(game.Heard);
        Player.Wait(0.5f + FadeSeconds);
        Assert.Equal(["start"], game.Heard);
    }
}
