/*
 * Plays the shadow game through its scene with simulated fingers and simulated waiting, and checks
 * what the player would see and hear. Most tests call Begin, which enters an activity, picks a
 * level and waits for the pictures; then they tap or drag what Right and Wrong find at that
 * moment. With an activity the pictures are the controller's Options, without one its three
 * answerObjects. The last test needs no scene and only reads a record.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Shadow;

public class ShadowGameTests : AppTest
{
    static readonly string[] Levels = ["easy", "medium", "hard"];

    static ShadowGameController Play => Scenes.Find<ShadowGameController>()!;

    /// <summary>
    /// Looked up anew at each use, so it moves on with the round. A test that needs the same
    /// picture after an answer must keep it in a variable first.
    /// </summary>
    static ShadowOption Right => Play.Options[Play.CorrectAnswerIndex];

    /// <summary>
    /// Makes a new list each time without the concealed pictures, so Wrong[0] is a different one
    /// after a wrong try.
    /// </summary>
    static List<ShadowOption> Wrong => Play.Options.FindAll(option => option != Right && !option.IsConcealed());

    static Image Shadow => Player.Find<Image>("Camp/Shadow");

    static void Begin(string activity, int level)
    {
        Enter(ShadowGameScene.Name, activity);
        StartAt(Levels[level]);
        WaitForPictures();
    }

    /// <summary>Until the pictures of a round have come and answers count.</summary>
    static void WaitForPictures()
    {
        // Right is asked for again at each check, so this also holds while the game changes
        // rounds. It must be at full size, enabled and not concealed.
        Player.WaitUntil(() => Right.Transform.UniformScale == 1 && Right.Option.Enabled && !Right.IsConcealed());
        Player.Wait(0.8f);
    }

    /// <summary>
    /// Callers still wait for the pictures afterwards, since the five seconds alone do not prove
    /// that the next round is ready.
    /// </summary>
    static void Answer()
    {
        Player.Tap(Right.Object);
        Player.Wait(5);
    }

    [Theory]
    [InlineData(0, "shadow-1", 3)]
    [InlineData(1, "shadow-3", 4)]
    [InlineData(2, "shadow-4", 5)]
    public void EveryLevelIsPlayedToTheEndWithWrongTries(int level, string activity, int pictures)
    {
        Begin(activity, level);
        var found = new HashSet<Sprite>();
        for (var round = 0; round < 4; round++)
        {
            WaitForPictures();
            Assert.Equal(pictures, Play.CurrentSprites.Distinct().Count());
            // Kept before the tap, because Right may mean another picture once the round is over.
            var answer = Right.Option.Sprite!;
            Assert.Same(answer, Shadow.Sprite);
            // The shadow is the answer's own sprite in half-transparent black; white later means
            // that it has been found.
            Assert.Equal(new Colour(0, 0, 0, 0.5f), Shadow.Colour);

            // With two wrong pictures the index runs 0, 1, 0, 1 over the four rounds; with four of
            // them, each place gets its turn.
            var wrong = Wrong[round % Wrong.Count];
            Player.Tap(wrong.Object);
            Player.Wait(1.2f);
            Assert.Equal(0, wrong.Transform.UniformScale);
            Assert.Equal(1, Right.Transform.UniformScale);

            Player.Tap(Right.Object);
            Player.Wait(1.5f);
            Assert.Equal(Colour.White, Shadow.Colour);
            // Add returns false for a sprite already in the set, so this fails if a shadow comes
            // twice.
            Assert.True(found.Add(answer));
            Player.Wait(3.2f);
        }
        PlayAgain(within: 20);
        Player.WaitFor("Difficulty Chooser", within: 15);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OfTwoFingersAtOnceTheRightOneFindsTheShadowOnce()
    {
        Begin("shadow-2", 2);
        var (right, wrong) = (Player.PlaceOf(Right.Object), Player.PlaceOf(Wrong[0].Object));
        // Each path ends where it starts, so these are two fingers that touch at the same time and
        // stay in place.
        Player.DragTogether(0.1f, [right, right], [wrong, wrong]);
        Player.DoubleTap(right);
        Player.Wait(6);
        WaitForPictures();
        // Starts at 1 because the first shadow is already found; three more make four. Had the
        // double tap counted again, the end would come too early and the check for ReplayButton
        // would fail.
        for (var round = 1; round < 4; round++)
        {
            Assert.False(Player.Sees("ReplayButton"));
            WaitForPictures();
            Answer();
        }
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void PicturesCanAlsoBePulledIntoTheTent()
    {
        Begin("shadow-1", 1);
        var (right, wrong) = (Right, Wrong[0]);
        // A picture let go away from the tent is no answer: the shadow stays dark and the picture
        // stays in play.
        Player.Drag(right.Object, Player.PlaceOf("Back"));
        Player.Wait(0.5f);
        Assert.NotEqual(Colour.White, Shadow.Colour);
        Assert.False(right.IsConcealed());

        Player.Drag(wrong.Object, Player.Find("Tent"));
        Player.Wait(1.2f);
        Assert.True(wrong.IsConcealed());
        Player.Drag(right.Object, Player.Find("Tent"));
        Player.Wait(1.5f);
        Assert.Equal(Colour.White, Shadow.Colour);
        // Whatever the pull put into Air must be gone again.
        Assert.Empty(Player.Find("Air").Children);

        // The next round comes, and all pictures are whole again.
        Player.Wait(4);
        WaitForPictures();
        Assert.All(Play.Options, option => Assert.Equal(1, option.Option.Alpha));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFingerThatIsDownWhenTheAppPausesDoesNoHarm()
    {
        Begin("shadow-1", 1);
        // The finger goes down on the right picture and moves to the tent, but is never lifted by
        // the test. The pause must not turn this into an answer.
        Player.Press(Player.PlaceOf(Right.Object));
        Player.Move(Player.PlaceOf("Tent"));
        Game.Pause(true);
        Player.Wait(1);
        Game.Pause(false);
        Player.Wait(1.5f);
        Assert.NotEqual(Colour.White, Shadow.Colour);
        Player.Wait(3.5f);
        WaitForPictures();
        Answer();
        WaitForPictures();
        Assert.Empty(Errors);
    }

    [Fact]
    public void HelpComesByTheButtonAndByItselfAndGoesWithTheAnswer()
    {
        Begin("shadow-1", 2);
        var hand = Scenes.Find<GestureHand>()!;
        Player.Tap("Hint Button");
        Assert.True(hand.IsShowing);
        Player.Tap(Right.Object);
        // The hand must go with the tap itself; there is no wait in between.
        Assert.False(hand.IsShowing);
        // There is nothing to show until the next pictures are there.
        Assert.False(Play.hintButton!.IsInteractable);
        Player.Wait(4);
        Assert.False(Play.hintButton.IsInteractable);

        WaitForPictures();
        Assert.True(Play.hintButton.IsInteractable);
        Player.WaitUntil(() => hand.IsShowing, within: 10);
        Assert.True(Player.Find<AudioSource>("Encouragement").IsPlaying);
    }

    [Theory]
    [InlineData("shadow-2")]
    [InlineData(null)]
    public void WhoFollowsTheHandFindsAllShadows(string? activity)
    {
        // Without an activity no level is chosen here; the scene is just entered.
        if (activity == null)
            Player.Enter(ShadowGameScene.Name);
        else
            Begin(activity, 1);
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>The record of an activity that lacks most pictures, and of which some numbers cannot be read.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void AnActivityWithFewPicturesEnds(int pictures)
    {
        Enter(ShadowGameScene.Name, "shadow-4");
        Player.Wait(2);
        // The record is changed in place and the scene entered a second time, so that the game
        // starts with the poorer data. All of pool 2 goes, and of pool 1 only the first pictures
        // stay.
        var record = (GameTemplateShadowObject)Play.activityData!;
        for (var item = 1; item <= 6; item++)
        {
            record.RemoveUrlKey($"pool_2_item_{item}_image");
            if (item > pictures)
                record.RemoveUrlKey($"pool_1_item_{item}_image");
        }
        (record.TentTransform, record.ShadowTransform, record.TentOpacity) = ("10,150,900", "left,20,300,300,5", "40");
        Player.Enter(ShadowGameScene.Name);
        StartAt("easy");
        // With nothing to show, the game must say so within two seconds, and there are no rounds
        // to play.
        if (pictures == 0)
        {
            Player.WaitFor("Sorry", within: 2);
            return;
        }

        var tent = Player.Find<Image>("Tent");
        Assert.Equal(new Vector2(10, 150), tent.Transform.Anchored);
        Player.Wait(0.3f);
        // The word "left" cannot be read as a number, so the place stays at zero, the readable 20
        // included, while the angle of 5 still counts.
        Assert.Equal((Vector2.Zero, 5), (Shadow.Transform.Anchored, Shadow.Transform.LocalAngle));
        // Two pictures give only two rounds, where a full activity has four.
        for (var round = 0; round < pictures; round++)
        {
            WaitForPictures();
            Player.Tap(Right.Object);
            Player.Wait(0.5f);
            // An opacity of "40" is a percentage and arrives as an alpha of 0.4.
            Assert.Equal(0.4f, tent.Alpha, 0.001f);
            Player.Wait(4);
        }
        Player.WaitFor("ReplayButton", within: 20);
        // Who then only looks on is asked to play on.
        Player.WaitUntil(() => Player.Find<AudioSource>("Encouragement").IsPlaying);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutAnActivityTheSceneHasPicturesOfItsOwn()
    {
        Player.Enter(ShadowGameScene.Name);
        // Three rounds, as the first of the scene's own levels asks for.
        for (var round = 0; round < 3; round++)
        {
            Player.WaitUntil(() => Play.answerObjects.TrueForAll(answer => answer.Transform.UniformScale == 1));
            Assert.All(Play.answerObjects, answer => Assert.True(answer.item.Enabled));
            Assert.True(Play.hintButton!.IsInteractable);
            // The next slot, going round at the end: if 2 is right, this takes 0. It can never be
            // the right one.
            var wrong = Play.answerObjects[(Play.CorrectAnswerIndex + 1) % 3];
            Player.Tap(wrong.Object);
            Assert.True(wrong.incorrectImage.Object.IsActive);
            Player.Wait(1.2f);
            Player.Tap(Play.answerObjects[Play.CorrectAnswerIndex].Object);
            Player.Wait(1.5f);
            Assert.Equal(Colour.White, Shadow.Colour);
            Player.Wait(3);
        }
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void EveryMomentHasItsSound()
    {
        Enter(ShadowGameScene.Name, "shadow-1");
        StartAt("easy");
        Assert.True(IsHeard("music") && IsHeard("ambience") && IsHeard("shadowGameVO"));
        WaitForPictures();
        Player.Tap(Wrong[0].Object);
        Assert.True(IsHeard("incorrect"));
        Player.Tap(Right.Object);
        // The right answer also cuts off the spoken instruction, since the sound bank stops the
        // voice to make room for the name.
        Assert.True(IsHeard("correct") && !IsHeard("shadowGameVO"));
        Player.Wait(0.3f);
        Assert.True(IsHeard("AnimZorlaLaugh01"));
        Player.Wait(0.9f);
        // The picture's own sound is looked for 1.2 seconds after the answer, when the laugh has
        // already begun.
        Assert.True(IsHeard("CMSAudioSource"));
    }

    /// <summary>Somebody who cannot wait taps everywhere with both hands, and still finds all shadows.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildTappingNeverLocksTheGame(int seed)
    {
        Begin("shadow-3", 2);
        // A fixed seed gives the same taps on each run, so a failure can be repeated.
        var chance = new Random(seed);
        var hint = Player.PlaceOf("Camp/Hint Button");
        for (var tap = 0; tap < 300 && !Player.Sees("ReplayButton"); tap++)
        {
            // The hard level shows five pictures, so the index stays in range. Concealed ones may
            // be hit as well.
            var place = Player.PlaceOf(Play.Options[chance.Next(5)].Object);
            switch (chance.Next(10))
            {
                case 0:
                    Player.Tap(hint);
                    break;
                case 1:
                    Player.Tap(Player.PlaceOf("Camp/Zorla"));
                    break;
                case 2:
                    var other = Player.PlaceOf(Play.Options[chance.Next(5)].Object);
                    Player.DragTogether(0.2f, [place, other], [other, place]);
                    break;
                case 3:
                    Player.DoubleTap(place);
                    break;
                // Six numbers in ten end here, so plain taps prevail and the rounds move on.
                default:
                    Player.Tap(place);
                    break;
            }
            Player.Wait(chance.NextSingle());
        }
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ShadowPoolsEndAtTheFirstMissingPicture()
    {
        var record = Read<GameTemplateShadowObject>(Pictures("alt_1", "pool_1_item_2_image",
            "pool_2_item_1_image", "pool_2_item_2_image", "pool_2_item_2_audio"));

        Assert.Equal(["alt_1"], record.altImages);
        // Pool 1 has a second picture but no first, and reading stops at the gap, so it stays
        // empty.
        Assert.Empty(record.poolImages1);
        Assert.Equal(["pool_2_item_1_image", "pool_2_item_2_image"], record.poolImages2);
        // The first picture has no sound; an empty text keeps its place, so that sounds and
        // pictures still match by index.
        Assert.Equal(["", "pool_2_item_2_audio"], record.poolSounds2);
    }
}
