/*
 * Plays the scenes of one table in two ways. The first test spoils moves at random for a while,
 * then follows the hand to the end; the second only taps figures and expects the hand to appear.
 * Both set the scene field first, because the check for the end compares the current scene with
 * it. In the first, each move goes through Do, which remembers it for later repetition and logs it
 * for the failure message.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests;

/// <summary>
/// A child who knows what to do but not how: right moves come too early, twice, half, with a second finger, at the edge of the
/// screen. Whatever that leaves behind, whoever follows the hand then reaches the end. For other seeds see <see cref="Seeds"/>.
/// </summary>
public class ClumsyChildTests : AppTest
{
    /// <summary>
    /// This limit and the next are measured in Game.Time, not by the clock on the wall.
    /// </summary>
    const float SecondsOfClumsiness = 40;
    const float MostSecondsToTheEnd = 600;

    /// <summary>The thumb of the other hand, which lies on the screen in every second play.</summary>
    const int Thumb = 9;

    /// <summary>Here it is as good to tickle everybody as to do anything else.</summary>
    static readonly string[] Playgrounds = ["DinoPark", "TripCity", "BookBand", "BookRain", "BookBedtime", "BookGarden"];

    /// <summary>After so many moves of a game without an end it counts as going on.</summary>
    const int MovesWithoutEnd = 4;

    /// <summary>
    /// The tests look up activities by scene name and take the first match, so a scene needs a
    /// single entry. An empty list opens the scene without an activity.
    /// </summary>
    static readonly (string Scene, string[] Activities)[] Games =
    [
        ("BirthdayCake", ["cake-1"]),
        ("SmoothieMaker", ["smoothie-1", "smoothie-2", "smoothie-3"]),
        ("TeaPartyGame", ["teaparty-1", "teaparty-2", "teaparty-3"]),
        ("LaundryGame", ["laundry-1", "laundry-2", "laundry-3"]),
        ("ShoppingGame", ["shopping-1", "shopping-2", "shopping-3"]),
        ("TidyUp", ["tidyup-1"]),
        ("TidyUpChristmas", ["tidyup-2"]),
        ("BuildWithKelto", ["builder-1"]),
        ("Firetruck", ["firetruck-1"]),
        ("Garage", ["garage-1"]),
        ("ConnectTheDots", ["dots-1", "dots-2", "dots-3"]),
        ("GuineaPigs", ["guineapigs-1"]),
        ("HideAndSeek", ["hideandseek-1", "hideandseek-2", "hideandseek-3"]),
        ("Planting", ["planting-1"]),
        ("TreeTop", ["treetop-1"]),
        ("DinoPark", ["dinopark-1"]),
        ("TripDiner", []),
        ("TripCanyon", []),
        ("TripMud", []),
        ("TripCamp", []),
        ("TripCity", []),
        ("TripFilm", []),
        ("MotorhomeGame", ["trip-1"]),
        ("Jigsaw", ["jigsaw-1", "jigsaw-2", "jigsaw-3", "jigsaw-4", "jigsaw-5", "jigsaw-6"]),
        ("MemoryPairs", ["memory-1", "memory-2", "memory-3"]),
        ("ShadowGame", ["shadow-1", "shadow-2", "shadow-3", "shadow-4"]),
        ("SortingGameTemplate", ["sorting-1", "sorting-2", "sorting-3", "sorting-4"]),
        ("SpotTheDifference", ["difference-1", "difference-2", "difference-3"]),
        ("WoodBlockPuzzle", ["woodblock-1", "woodblock-3", "woodblock-5", "woodblock-6"]),
        ("RandomWoodBlockPuzzleGame", ["woodblock-2", "woodblock-4", "woodblock-7"]),
        ("BookBand", ["book-1"]),
        ("BookRain", ["book-2"]),
        ("BookBedtime", ["book-3"]),
        ("BookGarden", ["book-4"]),
        ("ToothBrushing", ["teeth-1"]),
    ];

    /// <summary>What was asked for so far, to be done again at the wrong time.</summary>
    readonly List<Way> known = [];

    readonly List<string> acts = [];
    Random chance = new();
    string scene = "";
    bool hasThumb;

    /// <summary>By hand, CLUMSY_SEEDS=1-100 plays a hundred times.</summary>
    static IEnumerable<int> Seeds
    {
        get
        {
            // A single number works too: "7" has the same first and last part and gives one seed.
            // The default "1-2" gives one play without the thumb and one with it.
            var ends = (Environment.GetEnvironmentVariable("CLUMSY_SEEDS") ?? "1-2").Split('-').Select(int.Parse).ToArray();
            return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
        }
    }

    public static TheoryData<string, int> Plays
    {
        get
        {
            var plays = new TheoryData<string, int>();
            foreach (var (scene, _) in Games)
            {
                foreach (var seed in Seeds)
                    plays.Add(scene, seed);
            }
            return plays;
        }
    }

    public static TheoryData<string> Tasks => [.. Games.Select(game => game.Scene).Except(Playgrounds)];

    /// <summary>
    /// Leaving the scene counts as an end too, not just the replay button.
    /// </summary>
    bool IsOver => Scenes.Current.Name != scene || Player.Sees("ReplayButton");

    [Theory]
    [MemberData(nameof(Plays))]
    public void WhateverHandsDoTheHandLeadsToTheEnd(string scene, int seed)
    {
        // The same seed drives the game, the choice of moves, the toddler and the activity, so
        // that a failed play can be repeated from its number.
        Restart(seed);
        this.scene = scene;
        (chance, hasThumb) = (new(seed), seed % 2 == 0);
        var activities = Games.First(game => game.Scene == scene).Activities;
        // The remainder picks the activity: of three, seed 1 takes the second, seed 2 the third
        // and seed 3 the first. The default seeds thus leave out the first of three.
        Enter(scene, activities.Length == 0 ? null : activities[seed % activities.Length]);
        TakeMenuAway();
        try
        {
            var toddler = new Toddler(seed);
            for (var end = Game.Time + SecondsOfClumsiness; Game.Time < end && !IsOver; Player.Wait(chance.NextSingle() / 2))
            {
                Prepare();
                // A quarter of the turns goes to the toddler. A third of the rest, another
                // quarter, repeats a known move that is open now; if none is, the turn falls to
                // the move due now, like the remaining half.
                if (chance.Next(4) == 0)
                    toddler.Play(0.5f);
                else if (chance.Next(3) == 0 && known.FindAll(way => way.IsOpen) is { Count: > 0 } open)
                    Do("again", open[chance.Next(open.Count)]);
                else if (NextMove is { } move)
                    Do("now", move);
            }
            var moves = 0;
            FollowTheHand(() =>
            {
                Prepare();
                // FollowTheHand asks this before each move. In DinoPark the count rises only when
                // a next move exists, so the fifth such check ends the play.
                return IsOver || scene == "DinoPark" && NextMove != null && ++moves > MovesWithoutEnd;
            }, "the end", MostSecondsToTheEnd);
        }
        catch (Exception error) when (error is not PlayException)
        {
            // The last twenty acts join the message to show what led to the failure; a
            // PlayException passes unchanged.
            throw new PlayException($"{error.Message}\nAfter:\n{string.Join('\n', acts.TakeLast(20))}");
        }
        Assert.True(Errors.Count == 0, $"{Errors.FirstOrDefault()}\nAfter:\n{string.Join('\n', acts.TakeLast(20))}");
    }

    /// <summary>However much they all chat and laugh.</summary>
    [Theory]
    [MemberData(nameof(Tasks))]
    public void WhoOnlyTapsTheOthersIsShownTheWayAgainAndAgain(string scene)
    {
        const float MostSeconds = 60;
        this.scene = scene;
        Enter(scene, Games.First(game => game.Scene == scene).Activities.FirstOrDefault());
        TakeMenuAway();
        for (var (helps, taps, end) = (0, 0, Game.Time + MostSeconds); helps < 3 && !IsOver; Player.Wait(1))
        {
            Assert.True(Game.Time < end, $"No hand comes after {helps} times. Next: {NextMove}\n{Player.DescribeScreen()}");
            // Each sighting of the hand starts the limit anew, so the sixty seconds hold for one
            // wait and not for the whole test.
            if (Scenes.Find<GestureHand>() is { IsShowing: true })
                (helps, end) = (helps + 1, Game.Time + MostSeconds);
            // Figures outside the screen are dropped, as no finger reaches them; the running count
            // then taps the others in turn.
            var figures = Scenes.FindAll<SkeletonGraphic>().ConvertAll(figure => Player.PlaceOf(figure.Object))
                .FindAll(place => place == Screen.Inside(place));
            if (figures.Count > 0)
                Player.Tap(figures[taps++ % figures.Count]);
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Runs before each turn and each check for the end, because the next move, and with it the one
    /// map button that may be touched, changes during play. The thumb is pressed again only when no
    /// touch has its number.
    /// </summary>
    void Prepare()
    {
        // Nobody leaves a stop of the trip before its time.
        foreach (var way in Player.FindAll("Map Button"))
            way.Get<Graphic>()!.CatchesTouch = NextMove is Way.Tap { Thing: var thing } && thing == way;
        if (hasThumb && !Input.Touches.Any(touch => touch.Finger == Thumb))
            Player.Press(Anywhere(), Thumb);
    }

    /// <summary>Makes a move as it should not be made.</summary>
    void Do(string when, Way move)
    {
        // Remembered before the check of the screen, so a move that cannot start now may still be
        // repeated later.
        if (!known.Contains(move))
            known.Add(move);
        var way = PathOf(move);
        if (way[0] != Screen.Inside(way[0]))
            return;
        // Holding and rubbing need their own time; other moves take 0.05 to 0.45 seconds.
        var seconds = move is Way.Hold or Way.Rub ? move.Seconds : 0.05f + chance.NextSingle() * 0.4f;
        // Seven of the nine ways spoil the move; 7 and 8 reach the default and make it properly.
        var how = chance.Next(9);
        acts.Add($"{Game.Time:0.00} s: {when} {move}, way {how}");
        switch (how)
        {
            case 0:
                Player.Drag(seconds, way);
                Player.Drag(seconds, way);
                break;
            case 1:
                // A path has 25 points. This takes the first 2 to 21 of them, so the finger lifts
                // before the end.
                Player.Drag(seconds, way[..(2 + chance.Next(20))]);
                break;
            case 2:
                // Point 12 is the middle of the path: the finger goes half the way, then off to
                // the edge.
                Player.Drag(seconds, way[0], way[12], Edge());
                break;
            case 3:
                Player.Drag(seconds, way[0], Anywhere());
                break;
            case 4:
                Player.DragTogether(seconds, way, [.. way.Select(place => place + new Vector2(25, 15))]);
                break;
            case 5:
                // The finger is still down when the window is hidden, so the game is paused in the
                // middle of a drag.
                Player.Press(way[0]);
                Player.Move(way[chance.Next(way.Length)], seconds);
                LookAway();
                break;
            case 6:
                for (var tap = 0; tap < 4; tap++)
                    Player.Tap(way[0]);
                break;
            default:
                Player.Drag(seconds, way);
                break;
        }
    }

    Vector2 Anywhere() => new(chance.Next(Screen.Width), chance.Next(Screen.Height));

    /// <summary>
    /// One draw picks the pair of sides, another the side: a factor of 0 or 1 gives zero or the
    /// full width or height, while the other coordinate is free.
    /// </summary>
    Vector2 Edge() => chance.Next(2) == 0
        ? new(chance.Next(2) * Screen.Width, chance.Next(Screen.Height))
        : new(chance.Next(Screen.Width), chance.Next(2) * Screen.Height);
}
