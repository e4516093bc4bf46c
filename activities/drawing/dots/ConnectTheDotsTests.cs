/*
 * Plays the connect-the-dots scene with simulated fingers and checks what the controller, its line
 * and the sounds make of it. Most tests call Begin, which enters the scene and waits for the dots;
 * then Draw, or presses and moves of their own, go from dot to dot by the places that PlaceOf
 * gives. Round, Line and Dots look the scene up at each use, so they follow a change of picture.
 * The last test needs no scene: it reads a record and compares its lists.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Dots;

public class ConnectTheDotsTests : AppTest
{
    const string Meadow = "dots-1";

    static ConnectTheDotsGameController Round => Scenes.FindAll<ConnectTheDotsGameController>()[0];

    static Polyline Line => Round.lineRenderer;

    static List<ConnectTheDotsDot> Dots => Scenes.FindAll<ConnectTheDotsDot>();

    /// <summary>On the screen; the first dot comes again after the last one.</summary>
    static Vector2 PlaceOf(int dot) => Player.PlaceOf(Round.activeDots[dot % Round.activeDots.Count].Object);

    static void Begin(string activity = Meadow)
    {
        Enter(ConnectTheDotsScene.Name, activity);
        WaitForDots();
    }

    static void WaitForDots()
    {
        // "Start" stands on a dot only before drawing; once the line is under way the first dot
        // says "Finish".
        Player.WaitUntil(() => Dots.Exists(dot => dot.dotCountText.Content == "Start"), within: 15);
        Player.Wait(1);
    }

    /// <summary>In one go, from where the line has ended.</summary>
    static void Draw(int to, float seconds = 0.25f)
    {
        // dotIndex is the dot reached so far, 0 at first, so a second call goes on where the first
        // stopped. The loop reads it once, and its progress during the moves skips no dot.
        Player.Press(PlaceOf(Round.dotIndex));
        for (var dot = Round.dotIndex + 1; dot <= to; dot++)
            Player.Move(PlaceOf(dot), seconds);
        Player.Release();
    }

    /// <summary>
    /// The count itself is the closing step: with four dots the finger goes to 1, 2, 3 and 4, and
    /// PlaceOf turns 4 into 0.
    /// </summary>
    static void DrawAll() => Draw(Round.activeDots.Count);

    static void WaitForNextPicture()
    {
        // Must run while the finished picture's dots still exist. Called later, it would take a
        // dot of the new picture and wait for that one to go.
        var last = Round.activeDots[0];
        Player.WaitUntil(() => !last.Exists(), within: 15);
        Player.Wait(1);
    }

    /// <summary>
    /// The numbers are the dots of each picture, in the order of the visit.
    /// </summary>
    [Theory]
    [InlineData("dots-1", 4, 5, 6)]
    [InlineData("dots-2", 5, 7, 8)]
    [InlineData("dots-3", 7, 7, 9, 10)]
    public void EveryVisitIsDrawnToItsEnd(string activity, params int[] dots)
    {
        Begin(activity);
        for (var picture = 0; picture < dots.Length; picture++)
        {
            Assert.Equal(dots[picture], Round.activeDots.Count);
            DrawAll();
            // Reveal waits 0.5 seconds and fades in for one, so the picture is nearly opaque by
            // now.
            Player.Wait(1.5f);
            // Earlier pictures count too, as those with a life stay in the scenery. One without
            // would fade out in Leave and make the count too small.
            Assert.Equal(picture + 1, Scenes.FindAll<LivePicture>().Count(drawn => drawn.shown.Alpha > 0.9f));
            if (picture < dots.Length - 1)
                WaitForNextPicture();
        }
        PlayAgain(within: 20);
        WaitForDots();
        Assert.Equal(dots[0], Round.activeDots.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheLineOnlyGoesOnAtTheNextDotAndKeepsWhatIsDone()
    {
        Begin();
        // Past another dot, and away from it: nothing is connected, and the line goes home.
        Player.Drag(0.5f, PlaceOf(0), PlaceOf(3), PlaceOf(2));
        Assert.Equal(0, Round.dotIndex);
        Assert.True(IsHeard("slip"));
        // The loose end is the point after the last connected dot, here Line[1]. Equal points mean
        // that it is back at dot 0.
        Assert.Equal(Line[0], Line[1]);

        Draw(2);
        // Dots 0 and 1 are done already: neither dragging over them nor tapping the first may
        // close the shape early or take progress back.
        Player.Drag(0.5f, PlaceOf(0), PlaceOf(1));
        Player.Tap(PlaceOf(0));
        Assert.Equal(2, Round.dotIndex);
        Assert.Equal("Finish", Round.activeDots[0].dotCountText.Content);
        // It goes on from there, wherever the finger begins.
        Player.Drag(0.5f, PlaceOf(1), PlaceOf(3), PlaceOf(0));
        // Dot 3 is next after 2, and dot 0 then closes the shape as number 4.
        Assert.Equal(4, Round.dotIndex);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AQuickFingerLeapsOverNoDot()
    {
        Begin();
        Player.Press(PlaceOf(0));
        // Half a step too far, so dot 1 lies two thirds along the jump and the finger never rests
        // on it. It counts only if the way between two positions is looked at.
        var beyond = PlaceOf(1) + (PlaceOf(1) - PlaceOf(0)) / 2;
        Player.Move(beyond, seconds: 0);
        Assert.Equal(1, Round.dotIndex);
        Player.Release();
    }

    [Fact]
    public void PressingOneDotAfterTheOtherIsAsGoodAsPulling()
    {
        Begin();
        // Tapping dot 0 leaves the index at 0; the fifth tap is on dot 0 again and closes the
        // shape.
        for (var dot = 0; dot <= 4; dot++)
        {
            Player.Tap(PlaceOf(dot));
            Assert.Equal(dot, Round.dotIndex);
        }
        Assert.True(IsHeard("imageReveal"));
        WaitForNextPicture();
        Assert.Equal(5, Round.activeDots.Count);
    }

    [Fact]
    public void AFinishedPictureStaysAndAnswersWhenItIsTouched()
    {
        Begin();
        DrawAll();
        WaitForNextPicture();
        // Leave raises the picture's call by itself. It has to fade from hearing first, or the
        // check after the tap would prove nothing.
        Player.Wait(2);
        Assert.False(IsHeard("call"));
        Player.Tap(Scenes.FindAll<LivePicture>()[0].image.Object);
        Assert.True(IsHeard("call"));
        Assert.Equal(0, Round.dotIndex);
    }

    [Fact]
    public void ASecondFingerWaitsUntilTheFirstHasGone()
    {
        Begin();
        Player.Press(PlaceOf(0));
        Player.Move(Vector2.Lerp(PlaceOf(0), PlaceOf(1), 0.5f));
        var end = Line[1];
        // The first finger still holds the line, so neither its end nor the index may follow the
        // second.
        Player.Press(PlaceOf(2), finger: 1);
        Player.Move(PlaceOf(1), finger: 1);
        Assert.Equal((0, end), (Round.dotIndex, Line[1]));

        Player.Release();
        // Finger 1 was never lifted: it takes over the line without a new press.
        Player.Move(PlaceOf(0), finger: 1);
        Player.Move(PlaceOf(1), finger: 1);
        Assert.Equal(1, Round.dotIndex);
        Player.Release(finger: 1);
        Assert.Equal(Line[1], Line[2]);
    }

    [Fact]
    public void APauseInMidDragLosesNothing()
    {
        Begin();
        Player.Press(PlaceOf(0));
        Player.Move(PlaceOf(1));
        Player.Move(Vector2.Lerp(PlaceOf(1), PlaceOf(2), 0.5f));
        Assert.NotEqual(Line[1], Line[2]);
        // Losing focus lets go of the line as lifting the finger does: the loose end returns to
        // dot 1.
        Input.LoseFocus();
        Player.Wait(0.5f);
        Assert.Equal(Line[1], Line[2]);

        DrawAll();
        WaitForNextPicture();
        Assert.Empty(Errors);
    }

    /// <summary>The finger rests where it closed the shape, until there are dots again.</summary>
    [Fact]
    public void AFingerThatStaysDownDrawsTheNextPictureToo()
    {
        Begin();
        Player.Press(PlaceOf(0));
        for (var dot = 1; dot <= 4; dot++)
            Player.Move(PlaceOf(dot));
        WaitForNextPicture();
        // No release and no new press since the first picture.
        Player.Move(PlaceOf(1));
        Assert.Equal(1, Round.dotIndex);
    }

    [Fact]
    public void SomebodyWhoWaitsIsShownTheWay()
    {
        Begin();
        var hand = Player.Find<GestureHand>("Gesture Hand");
        Assert.True(IsHeard("VOOnboarding"));
        Player.Wait(2.5f);
        Assert.True(hand.IsShowing);
        Draw(1);
        // Only one voice speaks at a time, so counting cuts the onboarding short.
        Assert.True(IsHeard("VOCounting") && !IsHeard("VOOnboarding"));
        // The hand is still hidden after 8 seconds and shows by 12. Drawing has set the hint count
        // to 0, so the next idle signal makes it 1, which is spoken.
        Player.Wait(8);
        Assert.False(hand.IsShowing);
        Player.Wait(4);
        Assert.True(hand.IsShowing && IsHeard("VOHint"));
    }

    [Fact]
    public void PicturesThatCannotBeHadAreLeftOut()
    {
        // The first has no picture and the second no readable dots, so only the third is played.
        // Its -50 and 900 lie outside the picture and are held at the edge; y counts downward, so
        // 900 ends at Min.Y.
        Play(("missing", "[1,1][2,2][3,3]"), ("kite", "here"), ("kite", "[-50px, 400px] [400,90] [700,900]"));
        WaitForDots();
        var area = Scenes.FindAll<LivePicture>()[0].Transform.WorldRect;
        Assert.Equal(3, Round.activeDots.Count);
        Assert.Equal(area.Min.X, Round.activeDots[0].Place.X, 3);
        Assert.Equal(area.Min.Y, Round.activeDots[2].Place.Y, 3);
        DrawAll();
        Player.WaitFor("ReplayButton", within: 20);
    }

    [Fact]
    public void AnActivityWithoutPicturesLeadsBack()
    {
        Play(("missing", "[1,1][2,2][3,3]"));
        Player.WaitFor("Sorry", within: 5);
    }

    /// <summary>Plays a record that no catalogue has.</summary>
    static void Play(params (string Picture, string Dots)[] puzzles)
    {
        Begin();
        // Without random_order the record would shuffle; "no" keeps the order given.
        var json = new JObject { ["id"] = "dots-9", ["random_order"] = "no" };
        for (var i = 0; i < puzzles.Length; i++)
        {
            // The record counts its fields from 1.
            json[$"foreground_image_{i + 1}"] = Address("dots/" + puzzles[i].Picture);
            json[$"foreground_image_data_{i + 1}"] = puzzles[i].Dots;
        }
        PlayNew<IGameTemplateConnectTheDotsObject>(json);
    }

    /// <summary>After a minute of small hands somebody draws the rest: nothing may have got lost or stuck.</summary>
    [Theory]
    [InlineData("dots-1", 1)]
    [InlineData("dots-3", 2)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(string activity, int seed)
    {
        Begin(activity);
        TakeMenuAway();
        new Toddler(seed).Play(60);
        // The condition does the work: each try draws what is left and waits a second, until the
        // replay button shows.
        Player.WaitUntil(() =>
        {
            if (!Player.Sees("ReplayButton"))
                DrawAll();
            Player.Wait(1);
            return Player.Sees("ReplayButton");
        }, within: 60);
        Assert.Empty(Errors);
    }

    [Fact]
    public void DotsWithoutAPictureAreLeftOut()
    {
        // Picture 1 is missing and 3 has no dots, so 2 and 12 remain; 12 is the highest number
        // read.
        var record = Read<GameTemplateConnectTheDotsObject>(
            Pictures("foreground_image_2", "foreground_image_3", "foreground_image_12", "foreground_image_voiceover_12"),
            """
            {"foreground_image_data_1":"[0,0]","foreground_image_data_2":"[1,1]","foreground_image_data_12":"[2,2]",
             "foreground_image_name_2":"kite","foreground_number_override_12":"[1,90]","random_order":"Randomized"}
            """);

        Assert.Equal(["foreground_image_2", "foreground_image_12"], record.puzzleForegrounds);
        Assert.Equal(["[1,1]", "[2,2]"], record.puzzleData);
        // Absent fields still fill their place, with "" or null, so one index fits all lists.
        Assert.Equal(["", "[1,90]"], record.puzzleAngleOverrides);
        Assert.Equal(["", "foreground_image_voiceover_12"], record.puzzleAudio);
        Assert.Equal(["kite", null], record.puzzleTitles);
        // Only the exact text "randomized" shuffles; the capital letter makes this false.
        Assert.False(record.randomOrder);
    }
}
