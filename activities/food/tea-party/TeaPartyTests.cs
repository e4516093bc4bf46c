/*
 * Plays whole tea parties with a simulated finger and checks what the controller, the guests and
 * the sound bank then show. A test enters the scene, usually through Begin, waits for a phase,
 * drags things to guests or rubs a plate, and asserts on the state that results. The helpers share
 * no state of their own: they look the running game up through the controller's static Instance,
 * so a scene has to be entered first. The usual order is hats, drinks, one or two courses of food,
 * dessert, balloons and the sink. Finish can take over at any point and play on until the replay
 * button shows.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

public class TeaPartyTests : AppTest
{
    /// <summary>
    /// Looked up on each use and not kept, so helpers follow whichever controller is the current
    /// one.
    /// </summary>
    static TeaPartyGameController Game => TeaPartyGameController.Instance!;

    /// <summary>
    /// The first balloon guest with empty hands. Find gives null once all have something, so ask
    /// only while a balloon is still owed.
    /// </summary>
    static TeaPartyCharacter Waiting => Game.BalloonPhaseCharacters.Find(guest => !guest.HasItem)!;

    static void Begin(string activity)
    {
        Enter(TeaPartyGameScene.Name, activity);
        WaitFor(TeaPartyPhase.Hats);
    }

    /// <summary>Lets time pass until the phase has come, and its things can be taken.</summary>
    static void WaitFor(TeaPartyPhase phase)
    {
        // A missing controller, closed input or another phase all count as "not yet". Checking the
        // phase alone would let a drag start before the game accepts it.
        Player.WaitUntil(() => TeaPartyGameController.Instance is { AllowInput: true } game && game.Phase == phase, within: 15);
        Player.Wait(1);
    }

    /// <summary>
    /// Both numbers are positions in the controller's lists. The thing is dropped on the guest's
    /// hitbox, not on the guest's own object.
    /// </summary>
    static void Give(int option, int guest) => Player.Drag(Game.Options[option].Object, Game.Characters[guest].Hitbox, 0.3f);

    static void ServeAll()
    {
        // Guest 0 gets option 0, guest 1 option 1 and so on, whatever they wish for, so wishes
        // play no part in finishing a course.
        for (var guest = 0; guest < 3; guest++)
            Give(guest, guest);
    }

    static void SendAllHome()
    {
        // Waits again before each balloon, because input may be closed after the last one. Waiting
        // is also looked up anew and so moves on to the next guest.
        for (var balloon = 0; balloon < 3; balloon++)
        {
            WaitFor(TeaPartyPhase.Balloon);
            Player.Drag(Game.Balloons[balloon].Object, Waiting.Object, 0.3f);
        }
    }

    static void Rub(string from)
    {
        // Leaves quietly when the start cannot be touched; Finish simply tries again a second
        // later.
        if (!Player.CanReach(from))
            return;
        var middle = Player.PlaceOf("Wash");
        // A zigzag down across the plate: (-170, 140), (170, 90), (-170, 40) and so on to (170,
        // -110), measured from the middle of "Wash".
        var way = Enumerable.Range(0, 6).Select(i => middle + new Vector2(i % 2 == 0 ? -170 : 170, 140 - i * 50));
        Player.Drag(1.5f, [Player.PlaceOf(from), .. way]);
    }

    /// <summary>Goes on from wherever the party stands, until everything is clean.</summary>
    static void Finish()
    {
        // At most 120 acts, each followed by a second of waiting, so a party that is stuck ends
        // the loop instead of hanging the run.
        for (var act = 0; act < 120 && !Player.Sees("ReplayButton"); act++)
        {
            // The balloon case has to come before the serving case: guests have empty hands then
            // too, and would be offered something from the tray.
            if (Game.Phase == TeaPartyPhase.Sink)
                Rub("Sponge");
            else if (Game.AllowInput && Game.Phase == TeaPartyPhase.Balloon)
                Player.Drag(Game.Balloons.Find(balloon => !balloon.IsUsed)!.Object, Waiting.Object, 0.3f);
            else if (Game.AllowInput && Game.Characters.FindIndex(guest => !guest.HasItem) is >= 0 and var hungry)
                Give(0, hungry);
            Player.Wait(1);
        }
        Player.WaitFor("ReplayButton", within: 20);
    }

    [Theory]
    [InlineData("teaparty-1", false)]
    [InlineData("teaparty-2", true)]
    [InlineData("teaparty-3", false)]
    public void EveryPartyIsPlayedToTheEndAndOnceMore(string activity, bool hasSecondCourse)
    {
        Begin(activity);
        // The second round starts from the replay button, not from a new scene, so anything left
        // over from the first round would show.
        for (var play = 0; play < 2; play++)
        {
            WaitFor(TeaPartyPhase.Hats);
            ServeAll();
            WaitFor(TeaPartyPhase.Drinks);
            ServeAll();
            WaitFor(TeaPartyPhase.Food1);
            ServeAll();
            if (hasSecondCourse)
            {
                WaitFor(TeaPartyPhase.Food2);
                ServeAll();
            }
            WaitFor(TeaPartyPhase.Dessert);
            ServeAll();
            SendAllHome();
            // Everything has been handed out by now, so what is left for Finish is the washing.
            Finish();
            Player.Wait(1);
            Player.Tap("ReplayButton");
            Player.WaitForEnd("ReplayButton");
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatOnlySlipsOnTheTrayIsNotGiven()
    {
        Begin("teaparty-1");
        // Starts 100 above the middle of the option and goes 60 sideways at the same height, so
        // the finger never moves up towards the guests.
        var upperEnd = Player.PlaceOf(Game.Options[1].Object) + new Vector2(0, 100);
        Player.Drag(0.2f, upperEnd, upperEnd + new Vector2(60, 0));
        Assert.DoesNotContain(Game.Characters, guest => guest.HasItem);
    }

    [Fact]
    public void WhoHoldsSomethingAndWaitsIsShownItsPlace()
    {
        Begin("teaparty-1");
        Player.Press(Player.PlaceOf(Game.Options[1].Object));
        Player.Move(new Vector2(Screen.Width * 0.1f, Screen.Height * 0.8f));
        var hand = Scenes.Find<GestureHand>()!;
        // The finger stays down while time passes. Release comes only after the assertion, since
        // the hint is for somebody still holding a thing.
        Player.Wait(2.5f);
        Assert.True(hand.IsShowing);
        Player.Release();
    }

    [Fact]
    public void TheHandCarriesNothingOfTheLastCourse()
    {
        Begin("teaparty-1");
        // Guest 0 is left out at first, which keeps the course open while option 0 is tapped.
        // Giving it afterwards completes the hats.
        Give(1, 1);
        Give(2, 2);
        Player.Tap(Game.Options[0].Object);
        Player.Wait(0.5f);
        Give(0, 0);
        var hand = Scenes.Find<GestureHand>()!;
        Player.WaitUntil(() => Game.Phase == TeaPartyPhase.Drinks && hand.IsShowing, within: 30);
        // ItemSprites is read only once the drinks are there, so a hat still in the hand from
        // before would not be among the first frames.
        Assert.Contains(hand.Object.Find<Image>()!.Sprite, Game.ItemSprites.Values.Select(frames => frames[0]));
    }

    [Fact]
    public void WhoHasServedEverybodyIsNotToldHowToDoIt()
    {
        Begin("teaparty-1");
        ServeAll();
        WaitFor(TeaPartyPhase.Drinks);
        ServeAll();
        var bank = Scenes.FindAll<TeaPartySoundBank>()[0];
        // Lets speech that has already begun run out, then listens half a second longer. The phase
        // must still be Drinks, or the silence would say nothing about this course.
        Player.WaitUntil(() => !bank.IsSpeaking);
        Player.Wait(0.5f);
        Assert.False(bank.IsSpeaking);
        Assert.Equal(TeaPartyPhase.Drinks, Game.Phase);
    }

    [Fact]
    public void WhoWaitsGrowsSadAndWhoIsServedCheers()
    {
        Begin("teaparty-1");
        var (first, others) = (Game.Characters[0], Game.Characters.Skip(1).ToList());
        Give(0, 0);
        Assert.Equal(TeaPartyMood.Cheer, first.Mood);
        // Exactly one of the two others turns sad: one gift to somebody else does not lower both.
        Assert.Single(others, guest => guest.Mood == TeaPartyMood.Sad);
        // The same guest again and again: more cannot happen than that the others cry.
        for (var more = 0; more < 4; more++)
            Give(more % 3, 0);
        // After four more gifts to guest 0 both others cry, yet the phase stays at Hats because
        // they still have nothing.
        Assert.All(others, guest => Assert.Equal(TeaPartyMood.Crying, guest.Mood));
        Assert.Equal(TeaPartyPhase.Hats, Game.Phase);
        Give(0, 1);
        Give(0, 2);
        Assert.All(Game.Characters, guest => Assert.Equal(TeaPartyMood.Cheer, guest.Mood));
        WaitFor(TeaPartyPhase.Drinks);
        // Cheering lasts only for the course: when the next one opens, all are back to Happy.
        Assert.All(Game.Characters, guest => Assert.Equal(TeaPartyMood.Happy, guest.Mood));
        Assert.Empty(Errors);
    }

    [Fact]
    public void GuestsDreamOfDifferentThingsAndAreThankfulForThem()
    {
        Begin("teaparty-1");
        // The wishes are read only once all guests are asking, or requestedItem could still be
        // empty.
        Player.WaitUntil(() => Game.Characters.TrueForAll(guest => guest.IsRequesting));
        var dreams = Game.Characters.ConvertAll(guest => guest.requestedItem);
        Assert.Equal(3, dreams.Distinct().Count());
        var granted = 0;
        TeaPartyGameController.OnWishGranted.FollowAlways(Count);
        // Guest 0 gets something other than the wish, which must not count; guest 1 then gets the
        // very thing, which brings the count to 1.
        Give(Game.Options.FindIndex(option => option.ItemSprite != dreams[0]), 0);
        Assert.Equal(0, granted);
        Assert.Equal("surprise", Game.Characters[0].skeletonAnimation.AnimationState!.GetCurrent(1)?.Name);
        Give(Game.Options.FindIndex(option => option.ItemSprite == dreams[1]), 1);
        Assert.Equal(1, granted);
        // The signal is static and outlives this scene, so the counter is taken off again.
        TeaPartyGameController.OnWishGranted -= Count;

        void Count(TeaPartyCharacter guest) => granted++;
    }

    /// <summary>
    /// Things let go beside everybody, two hands, a pause in mid-drag, balloons for people who still walk, and a lost sponge.
    /// </summary>
    [Fact]
    public void AChildWhoDoesEverythingWrongFirstStillGivesTheParty()
    {
        var corner = new Vector2(40, 60);
        Enter(TeaPartyGameScene.Name, "teaparty-1");
        Player.Wait(1);
        // Touches a guest before the hats can be taken; this must not disturb what follows.
        Player.Tap(Game.Characters[1].Object);
        WaitFor(TeaPartyPhase.Hats);
        Player.Tap(Game.Options[2].Object);
        Player.Wait(1);
        Player.Drag(Game.Options[0].Object, corner);
        Assert.DoesNotContain(Game.Characters, guest => guest.HasItem);

        var places = Game.Options.ConvertAll(option => Player.PlaceOf(option.Object));
        Player.DragTogether(0.4f, [places[0], corner], [places[1], Player.PlaceOf(Game.Characters[1].Hitbox)]);
        Player.Wait(0.2f);
        Assert.False(Game.IsInteracting);
        // Inactive items are counted too. A leftover from the two drags would make them more than
        // the balloons.
        Assert.Equal(Game.Balloons.Count, Scenes.FindAll<TeaPartyItem>(inactive: true).Count);

        Player.Press(places[0]);
        Player.Move(places[0] + new Vector2(0, 300));
        Assert.True(Game.IsInteracting);
        // Looks away with the finger still down: the drag has to end without a release.
        LookAway();
        Player.Wait(0.3f);
        Assert.False(Game.IsInteracting);

        // Relies on the order of the phases in the enum. Each guest gets option 1, so the same
        // thing may be given repeatedly.
        while (Game.Phase < TeaPartyPhase.Balloon)
        {
            if (Game.AllowInput && Game.Characters.FindIndex(guest => !guest.HasItem) is >= 0 and var next)
                Give(1, next);
            Player.Wait(0.5f);
        }

        var balloon = Game.Balloons[0];
        var home = Player.PlaceOf(balloon.Object);
        // The loop above stops as soon as the phase changes, without waiting for input to open, so
        // this balloon comes too early and must stay unused.
        Player.Drag(balloon.Object, Waiting.Object, 0.2f);
        Assert.False(balloon.IsUsed);
        WaitFor(TeaPartyPhase.Balloon);
        // Those who still wait out of sight must not get one, or nobody would come for the others.
        Player.Drag(balloon.Object, new Vector2(4, 600));
        Player.Wait(0.5f);
        Assert.DoesNotContain(Game.BalloonPhaseCharacters, guest => guest.HasItem);
        var other = Player.PlaceOf(Game.Balloons[1].Object);
        Player.DragTogether(0.4f, [home, home + new Vector2(0, -300)], [other, other + new Vector2(0, -200)]);
        Player.Wait(0.5f);
        // Read after half a second, so the balloon has had time to return to within 4 units of its
        // place.
        Assert.True(Vector2.Distance(home, Player.PlaceOf(balloon.Object)) < 4);
        Assert.False(Game.IsInteracting);

        while (Game.Phase == TeaPartyPhase.Balloon)
        {
            if (Game.AllowInput)
                Player.Drag(Game.Balloons.Find(left => !left.IsUsed)!.Object, Waiting.Object, 0.3f);
            Player.Wait(0.5f);
        }
        var sponge = Player.PlaceOf("Sponge");
        Player.Drag("Sponge", new Vector2(5, 5));
        // Longer than the 0.3 seconds that the sponge takes to fly home.
        Player.Wait(0.5f);
        Assert.True(Vector2.Distance(sponge, Player.PlaceOf("Sponge")) < 4);
        // Without the sponge: it comes to the finger.
        Player.Wait(1);
        Rub("Wash");
        // Measured at once after the rub, before the sponge can have flown back.
        Assert.False(Vector2.Distance(sponge, Player.PlaceOf("Sponge")) < 4);
        // Called away, a hand rubs nothing on its way back.
        Player.Press("Wash");
        Player.Move(Player.PlaceOf("Wash") + new Vector2(170, 0));
        // Taken after the move, so only what happens on being called away can change it.
        var dirt = Dirt();
        LookAway();
        Assert.Equal(dirt, Dirt());
        Finish();
        Assert.Empty(Errors);

        // Adds up the alpha of all dirt layers on the first plate, so a change in one layer is
        // enough to show.
        static float Dirt() => Game.plates[0].dirtLayers.Sum(layer => layer.Alpha);
    }

    [Fact]
    public void WhoFollowsTheHandHostsTheWholeParty()
    {
        Begin("teaparty-1");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(int seed)
    {
        // Enters without waiting for the hats, so the random play also falls into the time before
        // input opens.
        Enter(TeaPartyGameScene.Name, "teaparty-3");
        TakeMenuAway();
        new Toddler(seed).Play(90);
        Finish();
        Assert.Empty(Errors);
    }

    /// <summary>A course without anything is left out, and a dish that is not cut into bites is eaten whole.</summary>
    [Fact]
    public void APartyWithLittleContentGoesOn()
    {
        Begin("teaparty-1");
        // One hat, one food and one balloon, with no drink and no dessert. Finish always gives
        // option 0, so a single option is enough.
        Play(("hat1", "hat-1"), ("food1", "drink-1"), ("balloon1", "balloon-1"));
        WaitFor(TeaPartyPhase.Hats);
        Finish();
        Assert.Empty(Errors);
    }

    [Fact]
    public void GuestsMayAlsoAskForDessertOneAfterTheOther()
    {
        Begin("teaparty-1");
        Play(("dessert1", "dessert-1"), ("dessert2", "dessert-2"), ("dessert3", "dessert-3"));
        WaitFor(TeaPartyPhase.Dessert);
        Player.Wait(1);
        // Called by the test itself; from here on one guest at a time asks, which Assert.Single
        // checks in each round.
        Game.SetupDessertRequests();
        var (served, wishes) = (new HashSet<TeaPartyCharacter>(), new HashSet<Sprite>());
        for (var request = 0; request < 3; request++)
        {
            var guest = Assert.Single(Game.Characters, guest => guest.IsRequesting);
            served.Add(guest);
            wishes.Add(guest.requestedItem!);
            // The last one gets something else, and takes it after a while.
            var (id, frames) = Game.ItemSprites.First(dish => dish.Value[0] == guest.requestedItem == request < 2);
            // The first two rounds find the dish that was wished for, the third the first dish
            // that differs. Id and plate are set before the guest is given it.
            guest.ItemID = id;
            guest.SetPlateItem(frames[0]);
            guest.GiveRequestedItem(frames[0]);
            Assert.Equal(request < 2, guest.HasItem);
            Player.Wait(3.1f);
        }
        // Three different guests had three different wishes: nobody asked twice and no dessert was
        // wanted twice.
        Assert.Equal((3, 3), (served.Count, wishes.Count));
        // The record has no balloons, so the sink follows the dessert.
        Player.WaitUntil(() => Game.Phase == TeaPartyPhase.Sink, within: 12);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutAPartyTheGameSaysSorry()
    {
        Player.Enter(TeaPartyGameScene.Name);
        Player.WaitFor("Sorry", within: 5);
    }

    [Fact]
    public void ARecordWithoutAnyPictureSaysSorry()
    {
        // The scene is entered first, and then a record with nothing but an id is played.
        Enter(TeaPartyGameScene.Name);
        Player.Wait(1);
        Play();
        Player.WaitFor("Sorry", within: 5);
    }

    /// <summary>Plays a record that no catalogue has.</summary>
    static void Play(params (string Key, string Picture)[] pictures)
    {
        // Only the id is fixed. Keys that are not passed are missing from the record altogether.
        var json = new JObject { ["id"] = "party-1" };
        foreach (var (key, picture) in pictures)
            json[key] = Address("teaparty/" + picture);
        PlayNew<IGameTemplateTeaPartyObject>(json);
    }
}
