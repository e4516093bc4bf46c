/*
 * Plays the game with simulated fingers and judges it by stars, markers and sounds. Begin enters
 * the scene and picks a level, Hidden lists what is still to be found on one side, Nothing gives a
 * place without a difference and FindAll plays to the end. Play swaps in a record written by the
 * test, for cases that the catalogue does not have.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Difference;

public class SpotTheDifferenceTests : AppTest
{
    static ClickImage Left => Player.Find<ClickImage>("Left");

    static ClickImage Right => Player.Find<ClickImage>("Right");

    /// <summary>
    /// Collected anew at each call, so indexes move up after a find: [0] is then another marker.
    /// </summary>
    static List<AnswerButton> Hidden(ClickImage side) => side.Object.FindAll<AnswerButton>().FindAll(marker => !marker.IsFound);

    /// <summary>
    /// ProgressToggle switches its toggle on before the star flies, so tests can count without
    /// waiting for it to land.
    /// </summary>
    static int Stars => Scenes.FindAll<ProgressToggle>().Count(star => star.toggle.IsOn);

    /// <summary>
    /// Here x and y are shares of the picture, not pixels: (0.5, 0.5) is its middle. The point goes
    /// from the picture's own box to the world and from there to the screen.
    /// </summary>
    static Vector2 PlaceOf(ClickImage side, float x, float y) =>
        Camera.Showing(side.Object)
            .ToScreen(side.image.Transform.ToWorld(side.image.PictureBox.Min + side.image.PictureBox.Size * new Vector2(x, y)));

    /// <summary>A place without a difference.</summary>
    static Vector2 Nothing(ClickImage side)
    {
        // Tries ten places from 0.05 to 0.95 at one height. The topmost object must be the picture
        // itself, since over a difference its marker would be hit instead.
        for (var x = 0.05f; x < 1; x += 0.1f)
        {
            var place = PlaceOf(side, x, 0.45f);
            if (Input.ObjectAt(place) == side.image.Object)
                return place;
        }
        throw new InvalidOperationException("There are differences everywhere.");
    }

    /// <summary>
    /// Asks for the hidden markers again in each round, because every find shortens the list. The
    /// left side is enough, as a find counts on both.
    /// </summary>
    static void FindAll()
    {
        while (Hidden(Left) is [var next, ..])
        {
            Player.Tap(next.Object);
            Player.Wait(0.3f);
        }
    }

    static void Begin(string activity = "difference-1", string level = "easy")
    {
        Enter(SpotTheDifferenceScene.Name, activity);
        StartAt(level);
    }

    /// <summary>
    /// The number is how many points the record has at that level, and so how many stars and how
    /// many markers on each side there must be.
    /// </summary>
    [Theory]
    [InlineData("difference-1", "easy", 4)]
    [InlineData("difference-1", "medium", 5)]
    [InlineData("difference-1", "hard", 6)]
    [InlineData("difference-2", "easy", 4)]
    [InlineData("difference-2", "medium", 5)]
    [InlineData("difference-2", "hard", 6)]
    [InlineData("difference-3", "easy", 4)]
    [InlineData("difference-3", "medium", 5)]
    [InlineData("difference-3", "hard", 6)]
    public void EachPairIsPlayedToTheEndDespiteMishaps(string activity, string level, int differences)
    {
        Begin(activity, level);
        Assert.Equal(differences, Scenes.FindAll<ProgressToggle>().Count);
        // Must come before the first find, since it takes its markers from Hidden.
        MarkersMeetWhatDiffers();

        Player.Tap(Nothing(Right));
        Assert.True(IsHeard("wrong"));
        // One wrong tap shows a ring on both pictures.
        Assert.Equal(2, Player.FindAll("Touch").Count);
        Assert.Equal(0, Stars);

        // Found on the right, it is found on the left.
        var first = Hidden(Right)[1];
        Player.Tap(first.Object);
        Assert.Equal(1, Stars);
        // With four differences, three are now left on each side.
        Assert.Equal((differences - 1, differences - 1), (Hidden(Left).Count, Hidden(Right).Count));
        Assert.NotNull(first.voice);
        Player.Wait(0.5f);
        Assert.True(IsHeard("Talk"));

        // What is found stays found, and says its name again.
        Player.Wait(3);
        Player.Tap(first.Object);
        Player.Wait(0.5f);
        Assert.True(IsHeard("Talk") && !IsHeard("wrong"));
        Assert.Equal(1, Stars);

        // Two hands: the same thing on both sides, then two things.
        var (left, right) = (Player.PlaceOf(Hidden(Left)[0].Object), Player.PlaceOf(Hidden(Right)[0].Object));
        // The fingers rest on the same difference, one on each picture, so the stars go from 1 to
        // 2 and not to 3.
        Player.DragTogether(0.1f, [left, left], [right, right]);
        Assert.Equal(2, Stars);

        // The app is minimised under a finger.
        Player.Press(Player.PlaceOf(Hidden(Left)[0].Object));
        LookAway();
        Player.Wait(0.2f);

        FindAll();
        Assert.Equal(differences, Stars);
        Player.WaitFor("ReplayButton", within: 20);
        Player.Wait(1);
        Assert.False(IsHeard("music"));
        Assert.Empty(Errors);
    }

    /// <summary>Every changed pixel lies under a marker, and every marker covers one.</summary>
    static void MarkersMeetWhatDiffers()
    {
        // Every fourth pixel is compared, across and down. Where the first three bytes each differ
        // by less than 12, the pixel counts as unchanged.
        const int Step = 4;
        const int Visible = 12;
        var (before, after) = (Left.image.Sprite!.Texture, Right.image.Sprite!.Texture);
        // Turns places on the canvas into pixels of the texture: in a box from -430 to 430 a
        // marker at 0 lies at half the width. Both axes are scaled by the width, so the pictures
        // must be square.
        var markers = Hidden(Left).ConvertAll(marker => (
            Middle: (Flat(marker.Transform.LocalPosition) - Left.image.PictureBox.Min)
                / Left.image.PictureBox.Size * before.Width,
            Reach: marker.Transform.Width / 2 / Left.image.PictureBox.Size.X * before.Width));
        var met = new HashSet<int>();
        for (var y = 0; y < before.Height; y += Step)
        {
            for (var x = 0; x < before.Width; x += Step)
            {
                // Four bytes for each pixel, row after row: in a texture 100 wide, pixel (8, 4)
                // starts at (4 * 100 + 8) * 4 = 1632.
                var pixel = (y * before.Width + x) * 4;
                if (Enumerable.Range(pixel, 3).All(i => Math.Abs(before.Pixels[i] - after.Pixels[i]) < Visible))
                    continue;
                // Where markers overlap, the pixel counts for the first of them only, so each
                // marker needs a changed pixel that no earlier one covers.
                var under = markers.FindIndex(marker =>
                    Math.Abs(marker.Middle.X - x) <= marker.Reach && Math.Abs(marker.Middle.Y - y) <= marker.Reach);
                // Rows are counted from below here but hotspots from the top, hence the height
                // minus y in the message.
                Assert.True(under >= 0, $"Nobody can find what differs at ({x}, {before.Height - y}).");
                met.Add(under);
            }
        }
        Assert.Equal(markers.Count, met.Count);

        static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
    }

    /// <summary>
    /// The finger starts in the middle of a marker and moves right: after 50 pixels it still finds,
    /// after 130 it does not.
    /// </summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(130, false)]
    public void AShortSlideIsATap(float pixels, bool finds)
    {
        Begin();
        var place = Player.PlaceOf(Hidden(Left)[1].Object);
        Player.Drag(0.3f, place, place + new Vector2(pixels, 0));
        Assert.Equal(finds ? 1 : 0, Stars);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFingerThatSlidesOntoADifferenceFindsIt(bool fromAnother)
    {
        Begin();
        Player.Drag(0.5f, fromAnother ? Player.PlaceOf(Hidden(Left)[0].Object) : Nothing(Left),
            Player.PlaceOf(Hidden(Left)[1].Object));
        Assert.Equal(1, Stars);
        // The marker at the end of the slide has index 1. That it is gone shows that the end
        // counted, and not the difference where the finger set out.
        Assert.True(Hidden(Left).TrueForAll(marker => marker.index != 1));
    }

    /// <summary>
    /// The easy level has a patience of 8 seconds, so the hand must show within 10. A find hides
    /// it, and the button brings it back without waiting.
    /// </summary>
    [Fact]
    public void TheHandComesByItselfAndWhenAskedFor()
    {
        Begin();
        var hand = Scenes.Find<GestureHand>()!;
        Player.WaitUntil(() => hand.IsShowing, within: 10);
        Player.Tap(Hidden(Left)[0].Object);
        Assert.Equal(1, Stars);
        Assert.False(hand.IsShowing);
        Player.Tap("Hint Button");
        Assert.True(hand.IsShowing);
    }

    [Fact]
    public void WhoFollowsTheHandFindsAllDifferences()
    {
        Begin(level: "hard");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void PlayedAgainEverythingIsHiddenAnew()
    {
        Begin();
        FindAll();
        PlayAgain(within: 20);
        StartAt("medium");
        // The easy round had four finds; none of their stars or markers may remain among the five
        // of the medium one.
        Assert.Equal((0, 5), (Stars, Hidden(Left).Count));
        FindAll();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Only the easy level has both its pictures, so no chooser is shown. The "?" is passed over,
    /// which leaves two of three hotspots.
    /// </summary>
    [Fact]
    public void WithoutTwoOfSixPicturesThereIsNoChoice()
    {
        Play("""
            {
              "image": "beach", "difference_image": "beach-changed", "image_hard": "toys",
              "hotspots": ["765,365", "?", "149,915"]
            }
            """);
        Player.WaitUntil(() => Hidden(Left).Count == 2);
        Assert.False(Player.Sees("Difficulty Chooser"));
        FindAll();
        Player.WaitFor("ReplayButton", within: 20);
        // Who then only looks on is asked to play on.
        Player.WaitUntil(() => Player.Find<AudioSource>("Encouragement").IsPlaying);
    }

    /// <summary>
    /// The first record has no hotspots at all, the second names a picture that does not exist.
    /// </summary>
    [Theory]
    [InlineData("""{ "image": "beach", "difference_image": "beach-changed" }""")]
    [InlineData("""{ "image": "beach", "difference_image": "missing", "hotspots": ["765,365"] }""")]
    public void APairThatCannotBePlayedLeadsBack(string record)
    {
        Play(record);
        Player.WaitFor("Sorry", within: 5);
    }

    /// <summary>Plays a record that no catalogue has.</summary>
    static void Play(string pictures)
    {
        Begin();
        var json = JObject.Parse(pictures);
        // Only properties with "image" in their name become addresses; hotspots stay as they were
        // written.
        foreach (var picture in json.Properties().Where(property => property.Name.Contains("image")))
            picture.Value = Address("difference/" + picture.Value);
        json["id"] = "pair-1";
        PlayNew<IGameTemplateDifferenceObject>(json);
    }

    /// <summary>After minutes of small hands somebody finds the rest: nothing may have got lost or stuck.</summary>
    [Theory]
    [InlineData("difference-2", 1)]
    [InlineData("difference-3", 2)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(string activity, int seed)
    {
        Begin(activity, "hard");
        TakeMenuAway();
        new Toddler(seed).Play(12);
        // The toddler may have found everything already, and then there is nothing left to tap.
        if (!Player.Sees("ReplayButton"))
            FindAll();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void HotspotsThatAreNoPointsArePassedOver() =>
        Assert.Equal([new(10.5f, 20)],
            Read<GameTemplateDifferenceObject>([], """{"hotspots":["10.5,20","7","a,b",""]}""").hotspots);
}
