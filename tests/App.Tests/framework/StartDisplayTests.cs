using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>The ways from a loaded board into the game.</summary>
public class StartDisplayTests : AppTest
{
    const float FadeSeconds = DifficultyHUD.FADE_OUT_TIME + 0.1f;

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

    static Game Open(bool withLevels)
    {
        var game = new Game { InitialHUD = StartDisplay.Blueprint, DifficultySetInGame = withLevels, StartButtonAtStart = true };
        Scenes.Register("Board", root =>
        {
            game.mainCanvas = root.Child("Canvas").With<Canvas>();
            root.Child("Game").With(game);
            game.mainCanvas.Child("Piece").Sized(2048, 1152).Touchable();
        });
        Player.Enter("Board");
        Player.Wait(0.3f);
        return game;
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

        Player.DoubleTap(Player.PlaceOf("hard"));
        Player.Wait(FadeSeconds);
        Assert.Equal(["level 2", "start"], game.Heard);
        Player.Tap("Piece");
    }

    [Fact]
    public void AFingerThatSlidesOverTheLevelsChoosesButDoesNotStart()
    {
        var game = Open(withLevels: true);

        Player.Drag(1, Player.PlaceOf("easy"), Player.PlaceOf("hard"), Player.PlaceOf("medium"));
        Player.Wait(FadeSeconds);

        Assert.Equal(["level 1", "level 2", "level 1"], game.Heard);
    }

    [Fact]
    public void LeftAloneTheGameStartsByItself()
    {
        var game = Open(withLevels: true);
        Player.Wait(DifficultyHUD.AUTOPLAY_WAIT_TIME - 0.5f);
        Assert.Empty(game.Heard);
        Player.Wait(0.5f + FadeSeconds);
        Assert.Equal(["start"], game.Heard);
    }
}
