/*
 * Shows the celebration screen as a game would: a scene called Board is registered and entered, a
 * copy of the screen's blueprint is made, and ShowCongratulationsSequence gets a callback, or
 * null, and the index of a character. The tests then let game time pass through Player and look at
 * the callback, the figures on the board, the balloons and a speaker that is still talking.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

public class CelebrationTests : AppTest
{
    /// <summary>
    /// The keys are the words in the InlineData rows below. CopyTo gets the action, which takes the
    /// named part out of the copy before the sequence starts. Without the characters, index 1
    /// points at nothing in the list.
    /// </summary>
    static readonly Dictionary<string, Action<CongratulationsScreen>> Losses = new()
    {
        ["nothing"] = _ => { },
        ["the characters"] = screen => screen.characters = [],
        ["the balloons"] = screen => (screen.props, screen.balloonGroups) = ([], []),
        ["the dimming"] = screen => screen.bgFade = null,
        ["the animations"] = screen => screen.CharacterAnimationNames = [],
    };

    /// <summary>A game waits for the callback; without it the child would be stuck, with two the game would end twice.</summary>
    [Theory]
    [InlineData("nothing", 0)]
    [InlineData("nothing", 2)]
    [InlineData("nothing", 7)]
    [InlineData("the characters", 1)]
    [InlineData("the balloons", 1)]
    [InlineData("the dimming", 2)]
    [InlineData("the animations", 0)]
    public void TheGameHearsOfTheEndOnceWhateverIsMissing(string missing, int character)
    {
        Scenes.Register("Board", root => root.Child("Board").With<Canvas>());
        Player.Enter("Board");
        var screen = CelebrationDisplay.Blueprint.CopyTo(null, Losses[missing]);
        Player.Wait(0.1f);
        var ends = 0;

        screen.ShowCongratulationsSequence(() => ends++, character);
        // The callback has to come between 0.1 and 0.3 seconds after both spans are over: not yet
        // here, but once after the next wait.
        Player.Wait(screen.SecondsToAdmire + screen.SecondsToCelebrate + 0.1f);
        Assert.Equal(0, ends);
        Player.Wait(0.2f);
        Assert.Equal(1, ends);
        // Gives a second call the time to show itself, and the character the time to leave its
        // parent.
        Player.Wait(5);

        Assert.Equal(1, ends);
        Assert.Empty(screen.characterParent.Children);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheGamesOwnFiguresCheerAndAFingerPopsTheBalloons()
    {
        Scenes.Register("Board", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Friend").Figure("Vinka");
            board.Child("Car").Sized(600, 400).With(it => new Vehicle(it, "Car", "Bramwick"));
        });
        Player.Enter("Board");
        var screen = CelebrationDisplay.Blueprint.CopyTo<CongratulationsScreen>(null);
        Player.Wait(0.1f);

        screen.ShowCongratulationsSequence(null, 0);
        Assert.Equal("cheer", Player.Find<SkeletonGraphic>("Friend").AnimationName);
        // Whoever jumps in a car goes through its roof.
        Assert.Equal("cheer-seated", Player.Find<SkeletonGraphic>("Bramwick").AnimationName);
        Player.WaitUntil(() => Player.CanReach("orange"));
        // More than one object may be called orange, so this takes one whose middle is below the
        // top edge, where a finger can reach it.
        var balloon = Player.FindAll("orange").First(it => Player.PlaceOf(it).Y < Screen.Height);
        Player.Tap(balloon);
        Assert.False(balloon.ActiveSelf);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoCelebratesLetsTheLastSentenceOfTheGameEnd()
    {
        Scenes.Register("Board", root => root.Child("Board").With<Canvas>());
        Player.Enter("Board");
        var screen = CelebrationDisplay.Blueprint.CopyTo<CongratulationsScreen>(null);
        var speaker = screen.Object.Child("Speaker").Add<AudioSource>(it => it.Clip = new("All done!", 1000, 1, new short[2000]));
        Player.Wait(0.1f);
        screen.Object.Add<Bank>().PlayVoiceOver(speaker);

        screen.ShowCongratulationsSequence(null, 0);
        var character = screen.characterParent.Children[0];
        // The moment the character appears is the one that counts: by then the sentence must be
        // over or cut off.
        Player.WaitUntil(() => character.ActiveSelf);
        Assert.False(speaker.IsPlaying);
    }

    sealed class Bank : SoundController;
}
