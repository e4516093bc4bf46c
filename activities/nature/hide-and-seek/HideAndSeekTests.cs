/*
 * Plays the activity from outside, as a child would: choose a level, wait for the sweep to end,
 * then tap, drag or ask for hints. The helpers read the running scene afresh at each call, so they
 * stay valid after a replay builds new friends. Begin must come before FindNext, which relies on
 * somebody still hiding. Other tests cover early touches, repeated taps, surprises, a tiny
 * landscape and the reading of clothes.
 */
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.HideAndSeek;

public class HideAndSeekTests : AppTest
{
    static readonly string[] Levels = ["easy", "medium", "hard"];

    /// <summary>
    /// Empty while no level is loaded, so a wait may poll it between two games.
    /// </summary>
    static List<HidingSpotCharacterController> Hiders => Scenes.Find<HideAndSeekLevelController>()?.Hiders ?? [];

    /// <summary>
    /// Relies on the hint controller's flag, which turns true only for friends that were registered
    /// and then selected.
    /// </summary>
    static List<HidingSpotCharacterController> Hidden => Hiders.FindAll(hider => !hider.Get<HidingSpotHintController>()!.used);

    static ScrollingIntroOutro Sweep => Scenes.Find<ScrollingIntroOutro>()!;

    /// <summary>Chooses a level and waits until the child may scroll.</summary>
    static void Begin(int level)
    {
        StartAt(Levels[level]);
        // IsAutoScrolling is false until the level setup holds the view, so StartAt must have got
        // that far, or this wait would end at once.
        Player.WaitUntil(() => !Sweep.IsAutoScrolling, within: 20);
    }

    /// <summary>Asks for help, and taps whoever comes into view.</summary>
    static void FindNext()
    {
        // Picked before the hint scrolls the view, since nearness is measured from the middle of
        // the screen. Nearest is null once all are found, hence the check in the calling loop.
        var next = HidingSpotHintController.Nearest!.Object;
        Player.Tap("Hint Button");
        // Time for the view to come to rest: ScrollToHint passes a speed of 2, meaning seconds for
        // the whole width.
        Player.Wait(2.5f);
        Player.Tap(next);
    }

    [Theory]
    [InlineData(0, "hideandseek-1", 3)]
    [InlineData(1, "hideandseek-2", 6)]
    [InlineData(2, "hideandseek-3", 9)]
    public void EveryLevelIsPlayedToTheEnd(int level, string activity, int friends)
    {
        Enter("HideAndSeek", activity);
        Begin(level);
        Assert.Equal(friends, Hiders.Count);
        Assert.Contains(Hiders, hider => hider.Object.Name == "Zorla");
        while (Hidden.Count > 0)
            FindNext();
        PlayAgain(within: 12);

        // The second game counts as started only when new friends hide and its own sweep has
        // ended.
        Player.WaitUntil(() => Hidden.Count > 0 && !Sweep.IsAutoScrolling, within: 25);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheHandLeadsToEverybody()
    {
        Enter("HideAndSeek", "hideandseek-1");
        Begin(2);
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void NobodyIsFoundBeforeTheCountingIsOver()
    {
        Enter("HideAndSeek", "hideandseek-2");
        StartAt("easy");
        // The fixed seed repeats the same drags in each run, so a failure can be reproduced.
        var chance = new Random(5);
        var isOver = false;
        CountdownController.countdownCompleted.FollowAlways(() => isOver = true);
        while (!isOver)
            Player.DragTogether(0.05f, [Anywhere()], [Anywhere()]);
        // All three friends of the easy level must still be hiding, whatever the two fingers
        // touched during the countdown.
        Assert.Equal(3, Hidden.Count);

        System.Numerics.Vector2 Anywhere() => new(chance.Next(200, Screen.Width - 200), chance.Next(100, Screen.Height - 200));
    }

    [Fact]
    public void WhoIsTappedAgainCountsOnlyOnce()
    {
        Enter("HideAndSeek", "hideandseek-1");
        Begin(0);
        var first = Hidden[0].Object;
        var spot = first.Transform.Position;
        // The first tap raises selected, the later ones greeted, so only one of three friends
        // leaves the hidden list and two remain.
        for (var tap = 0; tap < 4; tap++)
            Player.Tap(first);
        Player.Wait(4);
        Assert.NotEqual(spot, first.Transform.Position);
        Assert.Equal(2, Hidden.Count);
        Assert.False(Player.Sees("ReplayButton"));
    }

    /// <summary>On the easiest level, two of the five can hide at a time.</summary>
    [Fact]
    public void WhoPlaysAgainMeetsAllSurprisesInTurn()
    {
        Enter("HideAndSeek", "hideandseek-1");
        var seen = new HashSet<string>();
        // Three games with two surprises each show six, just enough for five different ones if
        // none returns before the others had their turn.
        for (var game = 0; game < 3; game++)
        {
            StartAt("easy");
            seen.UnionWith(Scenes.FindAll<HidingSpotObjectController>().Select(it => it.Get<Image>()!.Sprite!.Texture.Name));
            App.ReplayActivity();
            Player.Wait(2);
        }
        Assert.Equal(5, seen.Count);
    }

    /// <summary>Two places, of which one can't be read: one friend hides, and to find them is enough.</summary>
    [Fact]
    public void ALandscapeWithFewPlacesCanBeWonToo()
    {
        Enter("HideAndSeek", "hideandseek-1");
        Player.Wait(1);
        PlayNew<IGameTemplateHideAndSeekObject>(new JObject
        {
            ["id"] = "small-1",
            ["title"] = "Small",
            ["background_center"] = Address("hideandseek/summer-center-back"),
            ["center_hiding_revealing_spots"] = new JArray("[1024,1400,1100]", "[here,300]"),
        });
        // "[here,300]" has no number where one is expected, so only the first place remains and
        // Assert.Single expects one friend.
        Begin(0);
        Player.Tap(Assert.Single(Hiders).Object);
        Player.WaitFor("ReplayButton", within: 12);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The name must match in case, while a number is taken as the enum's value: "3" gives
    /// Halloween, and "17", which is not defined, falls back to Normal.
    /// </summary>
    [Theory]
    [InlineData("Halloween", CharacterClothingTheme.Halloween)]
    [InlineData("halloween", CharacterClothingTheme.Normal)]
    [InlineData("3", CharacterClothingTheme.Halloween)]
    [InlineData("17", CharacterClothingTheme.Normal)]
    public void HidersWearTheClothesOfTheSeason(string text, CharacterClothingTheme theme) =>
        Assert.Equal(theme, Read<GameTemplateHideAndSeekObject>([], $$"""{"character_clothes":"{{text}}"}""")
            .CharacterClothesTheme);
}
