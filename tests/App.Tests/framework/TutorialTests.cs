/*
 * Tests the help that a Tutorial gives: when the hand and the words appear, which idea is shown
 * and what makes them go away. EnterKitchen builds a scene with a tutorial, a plate and a sponge;
 * a test then hands a GameStep to Guide, acts as the child through Player and checks
 * IsOnboardingRunning, the place of the hint or the words in said. The last two tests look at the
 * path of a rub and at a strip of panels that come round.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

public class TutorialTests : AppTest
{
    readonly List<string> said = [];
    /// <summary>
    /// These three are set by the scene's builder, so a test has to call EnterKitchen before it
    /// uses them.
    /// </summary>
    Tutorial tutorial = null!;
    SceneObject sponge = null!;
    SceneObject plate = null!;

    [Fact]
    public void HelpComesEverLaterWhileNobodyMovesAndAnewAfterATouch()
    {
        EnterKitchen();
        tutorial.Guide(new GameStep { NextMove = () => new Way.Tap(plate), Say = () => said.Add("Tap!"), SecondsToHelp = 5 });
        // At 4.8 seconds help is not yet due, at 6.3 it has come once. It is still once at 15.3
        // and twice at 17.3, so the second pause lasts at least 9 seconds instead of 5.
        Player.Wait(4.8f);
        Assert.Empty(said);
        Player.Wait(1.5f);
        Assert.Single(said);
        Assert.True(tutorial.IsOnboardingRunning());
        Player.Wait(9);
        Assert.Single(said);
        Player.Wait(2);
        Assert.Equal(2, said.Count);

        Player.Tap(new Vector2(100, 100));
        Assert.False(tutorial.IsOnboardingRunning());
        // The touch has put the pause back to 5 seconds; with the longer one the third help would
        // not be there yet.
        Player.Wait(5.5f);
        Assert.Equal(3, said.Count);
    }

    /// <summary>
    /// Reports speech at every moment, so a tutorial that waited for silence would wait for good.
    /// </summary>
    sealed class Chatterbox : SoundController
    {
        public override bool IsSpeaking => true;
    }

    [Fact]
    public void WhoChattersWithoutEndKeepsNoHelpAway()
    {
        EnterKitchen();
        plate.Parent!.Child("Radio").With<Chatterbox>();
        tutorial.Guide(new GameStep { NextMove = () => new Way.Tap(plate), Say = () => said.Add("Tap!") });
        // No help after 12 seconds, but the hand after 19. It comes without words, since said
        // stays empty while somebody is speaking.
        Player.Wait(12);
        Assert.False(tutorial.IsOnboardingRunning());
        Player.Wait(7);
        Assert.True(tutorial.IsOnboardingRunning());
        Assert.Empty(said);
    }

    /// <summary>A child who taps everywhere without a pause would wait for help in vain.</summary>
    [Fact]
    public void WhoTapsOnAndOnSeesTheHandToo()
    {
        EnterKitchen();
        tutorial.Guide(new GameStep { NextMove = () => new Way.Drag(sponge, plate), Say = () => said.Add("Drag!") });
        // Half a second between taps is too short for help that waits for stillness, so the hand
        // has to come from the taps themselves. They land at y 100, from x 100 to 1500, away from
        // what the step asks for.
        for (var tap = 0; tap < 8; tap++)
        {
            Assert.False(tutorial.IsOnboardingRunning());
            Player.Tap(new Vector2(100 + 200 * tap, 100));
            Player.Wait(0.5f);
        }
        Assert.True(tutorial.IsOnboardingRunning());
        Assert.Single(said);

        // Many taps on the right thing are no mistake.
        tutorial.Guide(new GameStep { NextMove = () => new Way.Tap(plate) });
        // Two taps more than before, yet on the plate that the step wants, so they must not bring
        // the hand.
        for (var tap = 0; tap < 10; tap++)
        {
            Player.Tap(Player.PlaceOf(plate));
            Player.Wait(0.5f);
        }
        Assert.False(tutorial.IsOnboardingRunning());
    }

    [Fact]
    public void IdeasTakeTurnsAndPassOverWhatCannotBeDone()
    {
        EnterKitchen();
        // The ideas read these two when they are asked for a move, so changing them later changes
        // what can be done. A move of null means that the idea is passed over.
        var (spongeIsThere, plateIsThere) = (false, true);
        tutorial.Guide(GameStep.AnyOf(
            Idea("plate", () => plateIsThere ? new Way.Tap(plate) : null),
            Idea("sponge", () => spongeIsThere ? new Way.Rub(plate, sponge) : null),
            Idea("wait", () => new Way.Hold(plate, 1))));
        // Long enough for two helps: "plate", then "wait", because the sponge is passed over.
        Player.Wait(8 + 15);
        Assert.Equal(["plate", "wait"], said);
        Player.Tap(new Vector2(100, 100));
        spongeIsThere = true;
        // The tap shortens the pauses again but does not reset the turn: after "wait" comes
        // "plate", and then the sponge, which is possible now.
        Player.Wait(8 + 15);
        Assert.Equal(["plate", "wait", "plate", "sponge"], said);

        // What becomes possible meanwhile waits for its turn.
        plateIsThere = false;
        // Without a touch the pauses keep growing, hence 32 seconds for the next idea and 62 for
        // the one after. Round the ring, the missing plate is skipped and "sponge" follows "wait".
        Player.Wait(32);
        Assert.Equal("wait", said[^1]);
        Player.Wait(62);
        Assert.Equal("sponge", said[^1]);
        plateIsThere = true;
        Player.Wait(1);
        Assert.True(tutorial.IsOnboardingRunning());

        GameStep Idea(string name, Func<Way?> move) => new() { NextMove = move, Say = () => said.Add(name) };
    }

    [Fact]
    public void WhoAsksSeesAnIdeaAndWhoAsksAgainSeesTheNext()
    {
        EnterKitchen();
        Player.Find("Sponge").OnClick(tutorial.Explain);
        tutorial.Guide(GameStep.AnyOf(
            new GameStep { NextMove = () => new Way.Tap(plate), Say = () => said.Add("plate") },
            new GameStep { NextMove = () => new Way.Hold(plate, 1), Say = () => said.Add("hold") }));
        // Three questions for two ideas, so the third has to come round to the first.
        for (var asked = 0; asked < 3; asked++)
        {
            Player.Tap("Sponge");
            Player.Wait(3);
            Assert.True(tutorial.IsOnboardingRunning());
        }
        Assert.Equal(["plate", "hold", "plate"], said);
    }

    [Fact]
    public void WhoeverHoldsAThingForLongSeesWhereItGoesAndWhoeverLetsGoSeesItAgain()
    {
        EnterKitchen();
        sponge.Touchable().With<DragOnto>();
        tutorial.Guide(new GameStep { NextMove = () => new Way.Drag(sponge, plate) });
        Player.Press("Sponge");
        Player.Move(new(900, 150));
        // After 1 second of holding there is no hand, after 2.5 it points to the plate, the goal
        // of the drag.
        Player.Wait(1);
        Assert.False(tutorial.IsOnboardingRunning());
        Player.Wait(1.5f);
        Assert.True(IsAt(plate));

        // At its place a hand would only cover it.
        Player.Move(Player.PlaceOf(plate));
        Assert.False(tutorial.IsOnboardingRunning());
        Player.Move(new(900, 150));
        Assert.True(IsAt(plate));

        Player.Release();
        Player.Wait(0.5f);
        // With nothing held the move begins at the sponge again, so the hand goes back there.
        Assert.True(IsAt(sponge));

        // Who knows now what the hand is about needs not wait for it again.
        Player.Press("Sponge");
        Player.Move(new(900, 150));
        Player.Wait(0.5f);
        Assert.True(IsAt(plate));
        Player.Release();
        Player.Wait(0.5f);
        // A tap elsewhere ends the help, and a second later it must still be gone.
        Player.Tap(new Vector2(100, 600));
        Player.Wait(1);
        Assert.False(tutorial.IsOnboardingRunning());

        // Compares world positions, with half a unit allowed because the hand may be moving a
        // little.
        bool IsAt(SceneObject it) =>
            Vector3.Distance(Player.Find("Hint").Transform.Position, it.Transform.WorldCenter) < 0.5f;
    }

    /// <summary>As with seeds from one bag: the thing is the same, the place another one.</summary>
    [Fact]
    public void WhoeverHasMadeTheMoveFindsTheNextOneAlone()
    {
        EnterKitchen();
        sponge.Touchable().With<DragOnto>();
        // The step's function reads place each time, so setting it to next gives the same sponge a
        // new goal without a new step.
        var (place, next) = (plate, plate.Parent!.Child("Next Plate"));
        tutorial.Guide(new GameStep { NextMove = () => new Way.Drag(sponge, place) });
        tutorial.ShowMove();
        Player.Press("Sponge");
        Player.Move(Player.PlaceOf(plate));
        // Changed before the release, so that the tutorial finds another goal at the moment the
        // drag is done. It must take the old move as made and not show the new one at once.
        place = next;
        Player.Release();
        Player.Wait(1);
        Assert.False(tutorial.IsOnboardingRunning());
    }

    [Fact]
    public void WhoIsAtWorkIsLeftInPeace()
    {
        EnterKitchen();
        sponge.Touchable().With<DragOnto>();
        // Half of 1000 by 600 is 500 by 300, so a finger 450 and 250 from the middle is far from
        // the centre but still on the plate. Resting there for 4 seconds with the sponge counts as
        // work.
        plate.Sized(1000, 600);
        tutorial.Guide(new GameStep { NextMove = () => new Way.Rub(plate, sponge) });
        Player.Press("Sponge");
        Player.Move(Player.PlaceOf(plate) + new Vector2(450, 250));
        Player.Wait(4);
        Assert.False(tutorial.IsOnboardingRunning());
        Player.Release();
    }

    [Fact]
    public void AmongIdeasThatOfTheHeldThingComesFirst()
    {
        EnterKitchen();
        sponge.Touchable().With<DragOnto>();
        tutorial.Guide(GameStep.AnyOf(
            new GameStep { NextMove = () => new Way.Tap(plate) }, new GameStep { NextMove = () => new Way.Rub(plate, sponge) }));
        // With nothing in the hand the first idea in the list wins; once the sponge is held, the
        // rub that uses it goes before the tap.
        Assert.IsType<Way.Tap>(tutorial.NextMove);
        Player.Press("Sponge");
        Player.Move(new(900, 150));
        Assert.IsType<Way.Rub>(tutorial.NextMove);
        Player.Release();
    }

    [Fact]
    public void ARubBringsTheSpongeAndStaysOnThePlate()
    {
        EnterKitchen();
        var rub = new Way.Rub(plate, sponge);
        Assert.Equal(sponge.Transform.WorldCenter, rub.At(0));
        // Samples the path from 0.25 to 0.9925, after the sponge has been brought, as distances
        // from the middle of the plate.
        var strokes = Enumerable.Range(0, 100).Select(i => rub.At(0.25f + i * 0.0075f).X - plate.Transform.WorldCenter.X)
            .ToList();
        Assert.True(strokes.TrueForAll(x => MathF.Abs(x) < plate.Transform.Width * plate.Transform.WorldScale.X / 2));
        // Pairs each sample with the next and counts the changes of side, so the hand has to cross
        // the middle four to six times.
        Assert.InRange(strokes.Zip(strokes.Skip(1)).Count(pair => pair.First < 0 != pair.Second < 0), 4, 6);
    }

    [Fact]
    public void APanelThatLeavesComesBackOnTheOtherSide()
    {
        List<SceneObject> dressed = [];
        PanelStrip strip = null!;
        Scenes.Register("Park", root =>
        {
            var park = root.Child("Park").With<Canvas>();
            strip = park.Add(new PanelStrip
            {
                Panels = [.. Enumerable.Range(0, 3).Select(i => park.Child($"Panel {i}").At(i * 1024, 0))],
                Pitch = 1024, LeavesAt = -1024,
            });
            strip.CameRound += dressed.Add;
        });
        Player.Enter("Park");
        // The panels stand at 0, 1024 and 2048. After -1000 the first is at -1000, not yet past
        // -1024. Another -30 makes it -1030, and three pitches (3072) further it is at 2042.
        // Moving back by 30 gives 2072, which returns to -1000, so the same panel is reported
        // twice.
        strip.Move(-1000);
        Assert.Empty(dressed);
        strip.Move(-30);
        Assert.Equal([2042, -6, 1018], strip.Panels.Select(panel => panel.Transform.AnchoredX));
        strip.Move(30);
        Assert.Equal([-1000, 24, 1048], strip.Panels.Select(panel => panel.Transform.AnchoredX));
        Assert.Equal([strip.Panels[0], strip.Panels[0]], dressed);
    }

    /// <summary>
    /// The sponge is left untouchable here; tests that drag it add Touchable and DragOnto
    /// themselves.
    /// </summary>
    void EnterKitchen()
    {
        Scenes.Register("Kitchen", root =>
        {
            tutorial = Tutorial.AddTo(root);
            var kitchen = root.Child("Kitchen").With<Canvas>();
            plate = kitchen.Child("Plate").Sized(300, 200).Plain(Colour.White);
            sponge = kitchen.Child("Sponge").At(-600, -300).Sized(100, 60).Plain("#ffcc00");
        });
        Player.Enter("Kitchen");
    }
}
