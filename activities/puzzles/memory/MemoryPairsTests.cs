/*
 * Plays the pairs game through a simulated player and checks what the cards on the table show. A
 * test enters the scene, calls Begin to choose a level and wait out the opening view of the faces,
 * and then taps cards. The helpers read the live card components: an enabled picture means face
 * up, and equal matchingID values make a pair. FindAllPairs finishes a table from whatever state a
 * test leaves it in, so it also proves that the table can still be played. The waits between taps
 * belong to the checks, since cards turn and turn back over time.
 */
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Memory;

public class MemoryPairsTests : AppTest
{
    /// <summary>
    /// In the order of the scene's levels of 3, 6 and 9 pairs, and named like the buttons of the
    /// difficulty chooser.
    /// </summary>
    static readonly string[] Levels = ["easy", "medium", "hard"];

    /// <summary>
    /// Searched anew at each use, so it follows the table when a level change or a replay replaces
    /// the cards.
    /// </summary>
    static List<CardButtonUI> Cards => Scenes.FindAll<CardButtonUI>();

    static bool IsOpen(CardButtonUI card) => card.cardImage.Enabled;

    /// <summary>
    /// Throws when no other card has the same matchingID, which fails the test at that point.
    /// </summary>
    static CardButtonUI PartnerOf(CardButtonUI card) =>
        Cards.First(other => other != card && other.matchingID == card.matchingID);

    /// <summary>
    /// The first closed card that pairs with none of the given ones; without arguments, the first
    /// closed card. It throws when only partners of the given cards are still closed.
    /// </summary>
    static CardButtonUI Stranger(params CardButtonUI[] cards) =>
        Cards.First(other => !IsOpen(other) && !cards.Any(card => card.matchingID == other.matchingID));

    /// <summary>Chooses a level and waits until the cards lie face down, ready to be touched.</summary>
    internal static void Begin(int level)
    {
        StartAt(Levels[level]);
        // First all faces are up, then every button takes touches. Taps made before the second
        // wait ends are not what the tests mean to check.
        Player.WaitUntil(() => Cards.TrueForAll(IsOpen));
        Player.WaitUntil(() => Cards.TrueForAll(card => card.button.IsInteractable));
    }

    internal static void FindAllPairs()
    {
        // Nine pairs are the largest table. The limit ends the loop even if cards refuse to open,
        // and a finished table ends it sooner.
        for (var pair = 0; pair < 9 && Cards.Find(card => !IsOpen(card)) is { } next; pair++)
        {
            // A test may leave one card open without its partner. Then only the partner is tapped,
            // because a new card would make a wrong pair with it. With no such card, both next and
            // its partner are tapped.
            var open = Cards.Find(card => IsOpen(card) && !IsOpen(PartnerOf(card)));
            if (open == null)
                Player.Tap(next.Object);
            Player.Tap(PartnerOf(open ?? next).Object);
            Player.Wait(0.5f);
        }
    }

    [Theory]
    [InlineData(0, "memory-1", 6)]
    [InlineData(1, "memory-2", 12)]
    [InlineData(2, "memory-3", 18)]
    public void EveryLevelIsPlayedToTheEnd(int level, string activity, int cards)
    {
        Enter("MemoryPairs", activity);
        Begin(level);
        Assert.Equal(cards, Cards.Count);
        Assert.All(Cards.GroupBy(card => card.matchingID), pair => Assert.Equal(2, pair.Count()));

        FindAllPairs();
        PlayAgain(within: 20);

        // The count matters: on an empty table no card is open either, and the wait would end
        // before the new cards are there.
        Player.WaitUntil(() => Cards.Count > 0 && !Cards.Exists(IsOpen), within: 15);
        Begin(0);
        FindAllPairs();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void CardsThatDifferTurnBackAndAThirdOneDoesNotWaitForThem()
    {
        Enter("MemoryPairs");
        Begin(1);
        var first = Cards[0];
        var second = Stranger(first);
        Player.Tap(first.Object);
        Player.Tap(second.Object);
        Player.Wait(0.5f);
        Assert.True(IsOpen(first) && IsOpen(second));
        // The wrong pair is still open after 0.5 seconds and must be closed after 1.7.
        Player.Wait(1.2f);
        Assert.False(IsOpen(first) || IsOpen(second));

        // The second one has not even landed when the third is touched.
        var third = Stranger(first, second);
        Player.Tap(first.Object);
        Player.Tap(second.Object);
        Player.Tap(third.Object);
        Player.Wait(0.6f);
        // Compares the whole list, so the first two must have closed early, 0.6 seconds after the
        // third touch.
        Assert.Equal([third], Cards.Where(IsOpen));

        Player.Tap(PartnerOf(third).Object);
        Player.Wait(2);
        Assert.Equal(2, Cards.Count(IsOpen));
        FindAllPairs();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OneCardTappedTwiceIsNoPairAndTwoFingersTurnTwoCards()
    {
        Enter("MemoryPairs");
        Begin(0);
        var card = Cards[0];
        Player.DoubleTap(Player.PlaceOf(card.Object));
        Player.Wait(1.5f);
        Assert.Equal([card], Cards.Where(IsOpen));
        Player.Tap(PartnerOf(card).Object);
        Player.Wait(0.5f);

        var other = Stranger(card);
        var (left, right) = (Player.PlaceOf(other.Object), Player.PlaceOf(PartnerOf(other).Object));
        // Each finger's path starts and ends at the same place, so this is two taps at the same
        // time and not a drag.
        Player.DragTogether(0.1f, [left, left], [right, right]);
        Player.Wait(1.5f);
        // The pair found before and the one the two fingers turned.
        Assert.Equal(4, Cards.Count(IsOpen));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandFindsAllPairs()
    {
        Enter("MemoryPairs");
        Begin(1);
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>It leads to the first pair by itself, and then only when it is asked.</summary>
    [Fact]
    public void TheHandLeadsToAPairAndThenLetsTheChildThink()
    {
        Enter("MemoryPairs");
        Begin(2);
        var hand = Scenes.Find<GestureHand>()!;
        LeadToPair();
        Player.Wait(2);
        // After the first pair the hand must stay away until the hint button is pressed.
        Assert.False(hand.IsShowing);
        Player.Tap("Hint Button");
        LeadToPair();
        Assert.Equal(4, Cards.Count(IsOpen));

        void LeadToPair()
        {
            for (var card = 0; card < 2; card++)
            {
                Player.WaitUntil(() => hand.IsShowing, within: 2);
                // Taps what the tutorial itself names, so the test follows its choice of pair. The
                // cast fails if the next move is anything but a tap.
                Player.Tap(((Way.Tap)Scenes.Find<Tutorial>()!.NextMove!).Thing);
            }
            Player.Wait(1);
        }
    }

    [Fact]
    public void WhoCalmlyTurnsWrongCardsIsLedToAPairInTheEnd()
    {
        Enter("MemoryPairs");
        Begin(1);
        // Finds one pair first, so that the hand seen later is not the one that leads to the first
        // pair.
        Player.Tap(Cards[0].Object);
        Player.Tap(PartnerOf(Cards[0]).Object);
        Player.Wait(1);
        var hand = Scenes.Find<GestureHand>()!;
        var busy = 0f;
        // Counts only the two seconds waited after each wrong pair. The hand is looked for before
        // each further try.
        for (; !hand.IsShowing; busy += 2)
        {
            Assert.True(busy < 30, "Nobody helps.");
            var first = Stranger();
            Player.Tap(first.Object);
            Player.Tap(Stranger(first).Object);
            Player.Wait(2);
        }
        // In steps of 2 this means 16 at least, so eight wrong pairs come before help; the check
        // in the loop allows 30 at most.
        Assert.True(busy > 15);
    }

    [Fact]
    public void AllFacesCanBeSeenAgainAlsoInTheMiddleOfATurn()
    {
        Enter("MemoryPairs");
        Begin(1);
        var card = PartnerOf(Cards[0]);
        Player.Tap(card.Object);
        Player.Tap("Show All");
        Player.Wait(0.6f);
        Assert.All(Cards, shown => Assert.True(IsOpen(shown)));
        Player.Wait(2.5f);
        // Once the faces are hidden again, the card touched before the button must still be open,
        // and its partner must still complete the pair.
        Assert.Equal([card], Cards.Where(IsOpen));
        Assert.True(Player.Find<Button>("Show All").IsInteractable);
        Player.Tap(PartnerOf(card).Object);
        Player.Wait(1.5f);
        Assert.Equal(2, Cards.Count(IsOpen));
    }

    [Fact]
    public void LeavingInTheMiddleOfATurnLeadsToTheMap()
    {
        Enter("MemoryPairs");
        Begin(0);
        Player.Tap(Cards[0].Object);
        Player.Tap(Stranger(Cards[0]).Object);
        Player.DoubleTap("Header/Back");
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene);
        // Gives whatever the interrupted turn had still to do time to happen, so that an error
        // from it would be in Errors.
        Player.Wait(3);
        Assert.Empty(Cards);
        Assert.Empty(Errors);
    }

    [Fact]
    public void CardsKeepTheirSizeHoweverOftenTheLevelIsChanged()
    {
        Enter("MemoryPairs");
        Player.WaitFor("Difficulty Chooser");
        Player.Wait(0.2f);
        var easy = Cards[0].Transform.Size;
        Player.Tap("hard");
        var hard = Cards[0].Transform.Size;
        Player.Tap("medium");
        Player.Tap("hard");
        // Must equal the first size exactly; a size worked out from the previous level's would
        // drift with each change.
        Assert.Equal(hard, Cards[0].Transform.Size);
        Player.Tap("easy");
        Assert.Equal(easy, Cards[0].Transform.Size);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(7)]
    public void FewPicturesFillTheTableAtEveryLevel(int pictures)
    {
        // The hard level asks for nine pairs, but the table holds only as many as there are
        // pictures: 3 pictures give 6 cards.
        Enter("MemoryPairs", "memory-1");
        Player.Wait(1);
        string[] animals = ["bee", "fish", "frog", "snail", "mouse", "chick", "rabbit"];
        var record = new JObject { ["id"] = "memory-few" };
        // Numbered from 0 without a gap, because reading stops at the first missing number.
        for (var i = 0; i < pictures; i++)
            record[$"matching_item_{i}"] = Address("memory/animals/" + animals[i]);
        PlayNew<IGameTemplateMatchingObject>(record);
        Begin(2);
        Assert.Equal(2 * pictures, Cards.Count);
        Assert.All(Cards, card =>
        {
            Assert.InRange(Player.PlaceOf(card.Object).X, 100, Screen.Width - 100);
            Assert.InRange(Player.PlaceOf(card.Object).Y, 100, Screen.Height - 250);
            // The record names no card front, yet the paper must still have a picture.
            Assert.NotNull(card.cardBackground.Sprite);
        });
        FindAllPairs();
        Player.WaitFor("ReplayButton", within: 20);
    }

    [Fact]
    public void AGameWithoutPicturesSaysSorryInsteadOfShowingAnEmptyTable()
    {
        Player.Enter("MemoryPairs");
        Player.WaitFor("Difficulty Chooser");
        Player.Wait(0.2f);
        Player.Tap("easy");
        Player.WaitFor("Sorry", within: 2);
    }

    [Fact]
    public void EveryMomentHasItsSound()
    {
        Enter("MemoryPairs");
        Begin(1);
        Assert.True(IsHeard("music") && IsHeard("ambience") && IsHeard("VOmatch"));
        var card = Cards[0];
        Player.Tap(card.Object);
        Assert.True(IsHeard("flip"));
        Player.Wait(1);
        Player.Tap(Stranger(card).Object);
        // The wrong sound must be there straight after the second tap, not only when the cards
        // turn back.
        Assert.True(IsHeard("flip") && IsHeard("matchwrong"));
        // Lets the wrong pair close, so that the next tap on card opens it again.
        Player.Wait(2);
        Player.Tap(card.Object);
        Player.Tap(PartnerOf(card).Object);
        Assert.True(IsHeard("matchSuccess"));
        FindAllPairs();
        Player.Wait(0.5f);
        Assert.True(IsHeard("flipAll"));
        Player.WaitFor("ReplayButton", within: 20);
        Player.Wait(1);
        Assert.False(IsHeard("music"));
    }

    /// <summary>Somebody who cannot wait taps everywhere, with two hands, and looks at what happens only now and then.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WildTappingNeverLocksTheTable(int seed)
    {
        Enter("MemoryPairs");
        Begin(2);
        // A fixed seed repeats the same choices, so a failure can be played again.
        var chance = new Random(seed);
        // Ends after 400 turns, or as soon as all faces are up. That can also be the work of "Show
        // All", with pairs still to be found.
        for (var tap = 0; tap < 400 && Cards.Exists(card => !IsOpen(card)); tap++)
        {
            var place = Player.PlaceOf(Cards[chance.Next(Cards.Count)].Object);
            // Four of the twelve outcomes are special; the other eight are plain taps.
            switch (chance.Next(12))
            {
                case 0:
                    Player.Tap("Show All");
                    break;
                case 1:
                    Player.Tap("Hint Button");
                    break;
                case 2:
                    Player.DoubleTap(place);
                    break;
                case 3:
                    Player.Wait(chance.NextSingle() * 3);
                    break;
                default:
                    Player.Tap(place);
                    break;
            }
        }
        // Lets faces that were only shown turn back, and a finished game reach its end, before
        // deciding whether pairs are left.
        Player.Wait(4);
        if (!Player.Sees("ReplayButton"))
        {
            FindAllPairs();
            Player.WaitFor("ReplayButton", within: 20);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void MemoryCardsEndAtTheFirstGap()
    {
        var record =
            Read<GameTemplateMatchingObject>(Pictures("card_back", "matching_item_0", "matching_item_1", "matching_item_3"));

        // Item 3 is present but comes after the missing item 2, so it is left out. A picture that
        // is not given reads as empty text, not null.
        Assert.Equal(["matching_item_0", "matching_item_1"], record.matchingItems);
        Assert.Equal(("card_back", ""), (record.cardBack, record.cardFront));
    }
}
