/*
 * Leads the party through its phases, from the greeting to the clean plates. LoadGame reads the
 * activity's data and, after a greeting, calls LoadNextPhase, which sets up the next phase that
 * has a course. At the table, GiveItem marks a guest as served, CheckForPhaseComplete waits until
 * everybody is, and ConsumeAndLoadNextPhase plays the meal and moves on. In the balloon phase the
 * end of each walk drives the next step instead, and the sink phase is handed to BeginWashing.
 * Phase and AllowInput are the state that giving, dragging and hints all go by.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>
/// The order is the order of play: LoadNextPhase counts up through it, SetupPlates shows plates
/// from Food1 on, and Sink has to stay last because the count stops there.
/// </summary>
public enum TeaPartyPhase { Intro, Hats, Drinks, Food1, Food2, Dessert, Balloon, Sink }

/// <summary>What a balloon's next owner does.</summary>
public enum TeaPartyCharacterState { Entering, Waiting, Exiting }

/// <summary>
/// A party for three guests. The child gives each of them a hat, a drink, something to eat and something sweet; all enjoy it
/// together once everybody has something. Then they go home with balloons, and the plates are washed up.
/// </summary>
public sealed partial class TeaPartyGameController : TemplateGame
{
    const float GreetingSeconds = 5;
    const float GreetingCheer = 2;

    /// <summary>From the last thing given until everybody eats or drinks.</summary>
    const float AppetiteSeconds = 0.75f;

    const float FarewellSeconds = 2.5f;
    const float EndSeconds = 2.5f;
    const float EntrySeconds = 2;
    const float ExitSeconds = 4;

    static TeaPartyGameController? instance;

    /// <summary>
    /// Stays null if the activity brings no data of this kind; StartGame then does nothing.
    /// </summary>
    GameTemplateTeaPartyObject? data;

    public required SceneObject TableCanvas;
    public required SceneObject BalloonCanvas;
    public required SceneObject SinkCanvas;
    public required SceneObject MainBackground;
    public required SceneObject SinkBackground;
    public required Image mainBG;
    public required Image sinkBG;

    /// <summary>In their vase on the table.</summary>
    public required Image flowers;

    /// <summary>The same place, seen from the kitchen.</summary>
    public required Image windowBG;

    /// <summary>Those at the table.</summary>
    public required List<TeaPartyCharacter> Characters;

    /// <summary>The same guests once more, in the order in which they go home.</summary>
    public required List<TeaPartyCharacter> BalloonPhaseCharacters;

    /// <summary>Looks on at the sink.</summary>
    public required TeaPartyCharacter Helper;

    /// <summary>Holds those who go home, in front of the balloons or behind them.</summary>
    public required SceneObject Leaving;

    public required SceneObject entryTarget;
    public required SceneObject exitTarget;

    /// <summary>
    /// Counts the guests already sent to the door, so it is one past the guest who stands there;
    /// LeavingGuest subtracts one again.
    /// </summary>
    int characterIndex;
    /// <summary>
    /// Tells OnCharacterWalkComplete whether a finished walk led to the door or away from it, as
    /// both raise the same signal.
    /// </summary>
    TeaPartyCharacterState characterState;

    public static TeaPartyGameController? Instance => instance.OrNone();

    public TeaPartyPhase Phase { get; private set; }

    /// <summary>Whether something dropped on a guest is given.</summary>
    public bool AllowInput { get; private set; }

    public static Signal OnGameStarted = new();
    public static Signal OnGameLoaded = new();
    public static Signal OnGameEnd = new();
    public static Signal OnHatsIntro = new();
    public static Signal OnDrinksIntro = new();
    public static Signal OnFood1Intro = new();
    public static Signal OnFood2Intro = new();
    public static Signal OnDessertIntro = new();
    public static Signal OnPartyEnd = new();
    public static Signal OnBalloonsIntro = new();
    public static Signal OnWashingIntro = new();
    public static Signal OnPositiveAction = new();
    public static Signal OnGroupEat = new();
    public static Signal OnGroupDrink = new();
    public static Signal OnCorvelCry = new();
    public static Signal OnKeltoCry = new();
    public static Signal OnUlwinCry = new();
    public static Signal OnCorvelGiggle = new();
    public static Signal OnKeltoGiggle = new();
    public static Signal OnUlwinGiggle = new();

    /// <summary>Somebody got just what they dreamed of.</summary>
    public static Signal<TeaPartyCharacter> OnWishGranted = new();

    /// <summary>Somebody dreamed of another thing, and takes this one all the same.</summary>
    public static Signal<TeaPartyCharacter> OnOtherGiven = new();

    /// <summary>Others are served, and this guest grows sad.</summary>
    public static Signal<TeaPartyCharacter> OnLeftOut = new();

    /// <summary>Somebody goes home with a balloon.</summary>
    public static Signal<TeaPartyCharacter> OnFarewell = new();

    /// <summary>
    /// The balloon phase has its own figures for the same guests, so a gift must be checked against
    /// the list in use.
    /// </summary>
    List<TeaPartyCharacter> Guests => Phase == TeaPartyPhase.Balloon ? BalloonPhaseCharacters : Characters;

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
        // The scene builder leaves these references unset, so each part that reports back gets its
        // controller here.
        foreach (var option in Options)
            option.controller = this;
        foreach (var balloon in Balloons)
            balloon.controller = this;
        foreach (var guest in BalloonPhaseCharacters.Concat(Characters).Append(Helper))
            guest.controller = this;
        sponge.controller = this;
    }

    protected override void BeforeDestory()
    {
        base.BeforeDestory();
        // A newer game may have taken the place already, and its reference must survive the end of
        // this one.
        if (instance == this)
            instance = null;
    }

    /// <summary>
    /// The signal is static and outlives this object, so OnDisable has to take the handler off
    /// again.
    /// </summary>
    protected override void OnEnable() => TeaPartyCharacter.OnWalkComplete += OnCharacterWalkComplete;

    protected override void OnDisable() => TeaPartyCharacter.OnWalkComplete -= OnCharacterWalkComplete;

    protected override void OnStart()
    {
        base.OnStart();
        StartGame();
    }

    public override void StartGame()
    {
        if (data == null)
            return;
        base.StartGame();
        OnGameStarted.Raise();
    }

    public override void LoadGame()
    {
        base.LoadGame();
        data = activityData as GameTemplateTeaPartyObject;
        ShowPlace(TableCanvas);
        if (data == null)
        {
            // Without data nothing is scheduled: no phase begins and no hints are set up.
            EndWithout("party");
            return;
        }
        ContentPictures.Fetch(data.MainBackground, mainBG);
        ContentPictures.Fetch(data.MainBackground, windowBG);
        ContentPictures.Fetch(data.SinkBackground, sinkBG);
        ContentPictures.Fetch(data.Flowers, flowers);
        if (data.CharacterClothes != "")
        {
            foreach (var guest in BalloonPhaseCharacters.Concat(Characters).Append(Helper))
                guest.DressFor(data.CharacterClothes);
        }
        // Must come before the first LoadNextPhase, which looks in courses to see what can be
        // played.
        LoadCourses(data);
        SetupPlates();
        Run(PlayCharacterCheer(GreetingCheer, cheerAudio: false));
        // The guests cheer silently at 2 seconds, the first course comes at 5, and SecondsToGive,
        // 7.5, leaves its things time to appear.
        Delay(GreetingSeconds, LoadNextPhase);
        Guide(SecondsToGive);
        OnGameLoaded.Raise();
    }

    void ShowPlace(SceneObject place)
    {
        // Just one of the three places is active. The door shares the garden background with the
        // table; only the sink has another.
        foreach (var canvas in new[] { TableCanvas, BalloonCanvas, SinkCanvas })
            canvas.SetActive(canvas == place);
        MainBackground.SetActive(place != SinkCanvas);
        SinkBackground.SetActive(place == SinkCanvas);
    }

    /// <summary>Goes on to the next phase for which the activity has something to give.</summary>
    public void LoadNextPhase()
    {
        if (Phase == TeaPartyPhase.Sink)
            return;
        // Skips phases without a course: with drinks and desserts but no food, Drinks is followed
        // by Dessert. Sink has no course either, but the first condition ends the loop there, so
        // the washing up takes place in any case.
        do
            Phase++;
        while (Phase < TeaPartyPhase.Sink && !courses.ContainsKey(Phase));

        switch (Phase)
        {
            case TeaPartyPhase.Balloon:
                // Closed until the first guest has reached the door, since LeavingGuest needs a
                // characterIndex of at least 1. The balloons are set up before the entry, which
                // checks whether one is left.
                AllowInput = false;
                LoadBalloons();
                ShowPlace(BalloonCanvas);
                OnBalloonsIntro.Raise();
                AnimateCharacterEntry();
                break;
            case TeaPartyPhase.Sink:
                ShowPlace(SinkCanvas);
                OnWashingIntro.Raise();
                BeginWashing();
                break;
            default:
                SetupOptions();
                IntroduceCourse();
                break;
        }
    }

    void IntroduceCourse()
    {
        // Raises the signal that belongs to the course, then opens input. ConsumeAndLoadNextPhase
        // closes nothing itself; CheckForPhaseComplete does so once the course is over.
        switch (Phase)
        {
            case TeaPartyPhase.Hats:
                OnHatsIntro.Raise();
                break;
            case TeaPartyPhase.Drinks:
                OnDrinksIntro.Raise();
                break;
            case TeaPartyPhase.Food1:
                OnFood1Intro.Raise();
                break;
            case TeaPartyPhase.Food2:
                OnFood2Intro.Raise();
                break;
            case TeaPartyPhase.Dessert:
                OnDessertIntro.Raise();
                break;
        }
        AllowInput = true;
    }

    /// <summary>Plates stand on the table from the first thing to eat on.</summary>
    void SetupPlates()
    {
        foreach (var guest in Characters)
        {
            guest.SetPlateItemVisibility(false);
            // The comparison with Food1 is worked out first, so this asks whether the plate's
            // state differs from the wanted one. Plates that already stand right are not switched
            // again.
            if (guest.Plate.ActiveSelf != Phase >= TeaPartyPhase.Food1)
                guest.SetPlateVisibility(Phase >= TeaPartyPhase.Food1);
        }
    }

    // Giving

    /// <summary>A guest gets something and cheers, or is surprised by what it is; one of those who still wait grows sadder.</summary>
    public void GiveItem(TeaPartyCharacter character, TeaPartyItem item)
    {
        if (!Guests.Contains(character))
            return;
        character.ItemID = item.ItemID;
        if (Phase == TeaPartyPhase.Hats)
        {
            // A hat is worn for the rest of the party, so it also goes to the figures with the
            // same name at the door and at the window. Kelto's hat, for example, goes to three
            // figures.
            foreach (var likeness in BalloonPhaseCharacters.Append(Helper).Append(character))
            {
                if (likeness.Name == character.Name)
                    likeness.GiveHat(item.Sprite);
            }
        }
        character.HasItem = true;
        // Has to be read before EndRequest, which closes the wish; afterwards a wrong gift
        // couldn't be told from a gift to somebody without a wish.
        var dreamed = character.IsRequesting;
        var isGranted = character.EndRequest(item.Sprite);
        character.SetMood(TeaPartyMood.Cheer);
        // A balloon ends here: no surprise, nobody left out and no check for completion, because
        // the next step follows when the guest has walked off.
        if (Phase == TeaPartyPhase.Balloon)
        {
            PlayCharacterGiggleSound(character);
            SendHome(character, item);
            return;
        }
        if (dreamed && !isGranted)
        {
            character.Wonder();
            OnOtherGiven.Raise(character);
        }
        else
        {
            PlayCharacterGiggleSound(character);
        }
        if (isGranted)
            OnWishGranted.Raise(character);
        // Picks one other guest at random whose mood is Happy or Sad, so those who cheer or
        // already cry are passed over. The list is copied first, which keeps Characters in the
        // order of the seats.
        if (ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Characters.ToList())
            .Find(guest => guest != character && guest.Mood is TeaPartyMood.Happy or TeaPartyMood.Sad) is { } waiting)
        {
            LeaveOut(waiting);
        }
        CheckForPhaseComplete();
    }

    void LeaveOut(TeaPartyCharacter waiting)
    {
        waiting.DecrementMood();
        // The mood is lowered first and then read: reaching Crying plays that guest's own sound,
        // while a milder step raises OnLeftOut.
        if (waiting.Mood == TeaPartyMood.Crying)
            PlayCharacterCrySound(waiting);
        else
            OnLeftOut.Raise(waiting);
    }

    public void CheckForPhaseComplete()
    {
        if (Phase == TeaPartyPhase.Balloon)
        {
            AnimateCharacterEntry();
        }
        else if (Characters.TrueForAll(guest => guest.HasItem))
        {
            // From here on a drop counts as a miss, so nothing can be given during the meal and
            // the meal can't be started a second time by another gift.
            AllowInput = false;
            Run(ConsumeAndLoadNextPhase());
        }
    }

    IEnumerator<Wait> ConsumeAndLoadNextPhase()
    {
        // Hats take 3.5 seconds, with a cheer after 1. Drinks and food take 4.5: eating or
        // drinking starts at 0.75, and the cheer comes at 3 for drinks and at 2.75 for food.
        // Dessert adds the farewell and so lasts 7 seconds.
        switch (Phase)
        {
            case TeaPartyPhase.Hats:
                Run(PlayCharacterCheer(1, cheerAudio: true));
                yield return Wait.Seconds(3.5f);
                break;
            case TeaPartyPhase.Drinks:
                foreach (var guest in Characters)
                    guest.ConsumeDrinkDelayed(AppetiteSeconds);
                Run(PlayCharacterCheer(3, cheerAudio: true));
                yield return Wait.Seconds(AppetiteSeconds);
                OnGroupDrink.Raise();
                yield return Wait.Seconds(4.5f - AppetiteSeconds);
                break;
            default:
                foreach (var guest in Characters)
                    guest.ConsumePlateDelayed(AppetiteSeconds);
                Run(PlayCharacterCheer(2.75f, cheerAudio: true));
                yield return Wait.Seconds(AppetiteSeconds);
                OnGroupEat.Raise();
                yield return Wait.Seconds(4.5f - AppetiteSeconds);
                break;
        }
        if (Phase == TeaPartyPhase.Dessert)
        {
            OnPartyEnd.Raise();
            yield return Wait.Seconds(FarewellSeconds);
        }
        foreach (var guest in Characters)
        {
            // Moods and HasItem are cleared before the next phase. Otherwise Dream would give
            // nobody a wish, and the first gift would already complete the course.
            guest.SetMood(TeaPartyMood.Happy);
            guest.HasItem = false;
        }
        LoadNextPhase();
    }

    public IEnumerator<Wait> PlayCharacterCheer(float delay, bool cheerAudio)
    {
        yield return Wait.Seconds(delay);
        foreach (var guest in Characters)
        {
            guest.CheerWithoutMood();
            if (cheerAudio)
                PlayCharacterGiggleSound(guest);
        }
    }

    /// <summary>
    /// The name picks the signal, so a guest with another name stays silent. The names must match
    /// those the scene builder gives.
    /// </summary>
    public void PlayCharacterGiggleSound(TeaPartyCharacter character) =>
        (character.Name switch
        {
            "Corvel" => OnCorvelGiggle,
            "Kelto" => OnKeltoGiggle,
            "Ulwin" => OnUlwinGiggle,
            _ => null
        })?.Raise();

    public void PlayCharacterCrySound(TeaPartyCharacter character) =>
        (character.Name switch { "Corvel" => OnCorvelCry, "Kelto" => OnKeltoCry, "Ulwin" => OnUlwinCry, _ => null })?.Raise();

    // Going home

    void AnimateCharacterEntry()
    {
        // Ends the phase when guests or balloons run out. With three guests and two unused
        // balloons, two go home and the third doesn't come out. It also makes sure that a balloon
        // is left for whoever walks to the door now.
        if (characterIndex >= BalloonPhaseCharacters.Count || Balloons.TrueForAll(balloon => balloon.IsUsed))
        {
            LoadNextPhase();
            return;
        }
        characterState = TeaPartyCharacterState.Entering;
        // The balloons hang in front of a guest who arrives, where they can be reached; SendHome
        // brings the guest to the front again for the way out.
        balloonContainer.MoveToFront();
        BalloonPhaseCharacters[characterIndex++].WalkTo(entryTarget.Transform.Anchored, EntrySeconds);
    }

    void SendHome(TeaPartyCharacter character, TeaPartyItem balloon)
    {
        // Marked as used at once, so that neither hints nor the next entry count it. The state is
        // set before the walk starts, because the end of that walk is read through it.
        balloon.IsUsed = true;
        AllowInput = false;
        character.GiveBalloon(balloon.Sprite);
        characterState = TeaPartyCharacterState.Exiting;
        Leaving.MoveToFront();
        Run(character.CheerAndWalkOff(exitTarget.Transform.Anchored, ExitSeconds));
        OnFarewell.Raise(character);
    }

    public void OnCharacterWalkComplete(TeaPartyCharacter character)
    {
        if (characterState == TeaPartyCharacterState.Exiting)
        {
            AnimateCharacterEntry();
        }
        else
        {
            // The guest has arrived: giving opens, and the wish is for the first unused balloon.
            // First would throw without one, but AnimateCharacterEntry has checked, and none can
            // be given during the walk.
            characterState = TeaPartyCharacterState.Waiting;
            AllowInput = true;
            character.RequestItem(Balloons.First(balloon => !balloon.IsUsed).Sprite);
        }
    }

    IEnumerator<Wait> PlayEndVOAndFinishGame()
    {
        // Leaves 2.5 seconds after the closing signal before the celebration takes over.
        OnGameEnd.Raise();
        yield return Wait.Seconds(EndSeconds);
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
    }
}
