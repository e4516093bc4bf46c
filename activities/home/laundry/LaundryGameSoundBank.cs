/*
 * Turns what happens in the laundry game into effects, spoken lines and log notes. Some effects
 * get their signal when they are made; StartListening ties the rest to handlers. A handler speaks
 * at once through PlayVoiceOver, or runs a routine that first waits for silence. Washing and
 * sorting share two things: the current voice-over source, by which a waiting line learns that it
 * is outdated, and correction, which thins out the remarks on mistakes.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Laundry.LaundryGameController;

namespace QUIB.Activities.Laundry;

/// <summary>What is heard on washing day. One line is spoken at a time, and the counting comes before everything else.</summary>
public sealed class LaundryGameSoundBank(SceneObject it) : GameSoundBank<LaundryGameSceneController>(it, "laundry")
{
    /// <summary>
    /// Only the shortest wait after washing begins: SayAfterwards also waits until nobody is
    /// speaking.
    /// </summary>
    const float OnboardingDelay = 2.5f;

    /// <summary>The drum has to be fast first.</summary>
    const float LoudDelay = 1.2f;

    /// <summary>
    /// Field initialisers run before the base constructor, so the sounds are made from the
    /// parameter and not from anything the base sets up.
    /// </summary>
    public readonly AudioSource CorrectDropSFX = it.Sound("laundry/CorrectDropSFX", OnWashingCorrectDrop);
    public readonly AudioSource IncorrectDropSFX = it.Sound("laundry/IncorrectDropSFX", OnWashingIncorrectDrop);
    public readonly AudioSource CorrectSortSFX = it.Sound("laundry/CorrectSortSFX", OnCorrectSort);
    public readonly AudioSource IncorrectSortSFX = it.Sound("laundry/IncorrectSortSFX", OnIncorrectSort);
    public readonly AudioSource BasketItemDraggedOut = it.Sound("laundry/BasketItemDraggedOut", OnBasketPullOut);
    public readonly AudioSource ClotheslineItemDraggedOut = it.Sound("laundry/ClotheslineItemDraggedOut", OnClotheslinePullOut);
    /// <summary>
    /// LaundrySource raises this for a tap, and also for a drag that begins while it is closed. In
    /// neither case does a piece leave its place.
    /// </summary>
    public readonly AudioSource Tap = it.Sound("games/pick-up", LaundrySource.Tapped);
    public readonly AudioSource Bubble = it.Sound("laundry/bubble");

    public readonly AudioSource WasherDoorClose = it.Sound("laundry/WasherDoorClose");
    /// <summary>
    /// It loops, so it goes on until MachineChanged stops it. By the machine's waits that is 4.5
    /// seconds later: 0.5 before the water rises and 4 while it does.
    /// </summary>
    public readonly AudioSource WasherFillWater = it.Sound("laundry/WasherFillWater", loops: true);
    public readonly AudioSource WasherRunning = it.Sound("laundry/WasherRunning");

    /// <summary>For one piece in the machine, for two, and so on.</summary>
    public readonly AudioSource[] Counting = Mouth(it, "Zorla").Sounds("numbers/", 20);

    public readonly AudioSource SplishSplashSplosh = Mouth(it, "Zorla").Sound("laundry/SplishSplashSplosh");

    readonly Variety<AudioSource> washIntro = Mouth(it, "Odrey").Ways("laundry/WashIntro0", 2);
    readonly Variety<AudioSource> washOnboarding = Mouth(it, "Zorla").Ways("laundry/WashOnboarding0", 2);
    readonly Variety<AudioSource> washingEncouragement = Mouth(it, "Zorla").Ways("laundry/WashingEncouragement0", 3);
    /// <summary>
    /// Six lines from two mouths, four numbered and two cheers, so they are gathered by hand
    /// instead of through Ways.
    /// </summary>
    readonly Variety<AudioSource> correctVO =
        new([.. Mouth(it, "Zorla").Sounds("laundry/CorrectVO0", 4), Mouth(it, "Zorla").Sound("laundry/ZorlaCheer"),
            Mouth(it, "Odrey").Sound("laundry/OdreyCheer")]);
    readonly Variety<AudioSource> incorrectVO = Mouth(it, "Zorla").Ways("laundry/IncorrectVO0", 3);
    readonly Variety<AudioSource> machineIsFilling = Mouth(it, "Zorla").Ways("laundry/MachineIsFilling0", 2);
    readonly Variety<AudioSource> machineIsVeryLoud = Mouth(it, "Zorla").Ways("laundry/MachineIsVeryLoud0", 2);

    /// <summary>By <see cref="LaundrySortMode"/>.</summary>
    readonly Variety<AudioSource>[] sortTutorials =
        [.. Enum.GetNames<LaundrySortMode>().Select(mode => Mouth(it, "Odrey").Ways($"laundry/SortTutorial{mode}0", 2))];

    readonly Variety<AudioSource> sortingEncouragement = Mouth(it, "Odrey").Ways("laundry/SortingEncouragement0", 3);
    readonly Variety<AudioSource> appreciation = Mouth(it, "Odrey").Ways("laundry/Appreciation0", 3);
    readonly Variety<AudioSource> incorrectSortVO = Mouth(it, "Odrey").Ways("laundry/IncorrectSortVO0", 3);
    readonly Variety<AudioSource> finished = Mouth(it, "Odrey").Ways("laundry/FinishedVO0", 2);

    /// <summary>A machine that washes for long sounds different at each tap.</summary>
    readonly Variety<float> bubblePitch = new(0.75f, 0.84f, 1, 1.12f, 1.33f);

    readonly NowAndThen reaction = new(0, 2);
    readonly NowAndThen praise = new(1, 3);

    /// <summary>Who misses one basket after the other shall not be told so each time.</summary>
    readonly EverRarer correction = new();

    protected override void StartListening()
    {
        base.StartListening();
        OnBasketPullOut += NoteBasket;
        OnClotheslinePullOut += NoteClothesline;
        OnStateChanged += StateChanged;
        OnWashProgress += Count;
        OnWashingIncorrectDrop += MissedMachine;
        OnCorrectSort += Sorted;
        // Praise that comes this way is not held back by a line being spoken, as it is in Sorted.
        OnCorrectSortEncouragement += Praise;
        OnIncorrectSort += WrongBasket;
        OnInactivity += Encourage;
        LaundryWashingMachine.OnStateChange += MachineChanged;
        LaundryWashingMachine.Tickled += PlayBubbles;
    }

    /// <summary>
    /// Starting, Waiting and Sorting have no case here, so entering them brings no line.
    /// </summary>
    void StateChanged(LaundryGameState state)
    {
        switch (state)
        {
            case LaundryGameState.WashingIntro:
                Note("Odrey has a lot of washing to do today. Can you help her?");
                PlayVoiceOver(washIntro.Next());
                break;
            case LaundryGameState.Washing:
                Note("Drag the clothes from basket into the washing machine");
                Run(SayAfterwards(washOnboarding, OnboardingDelay));
                break;
            case LaundryGameState.SortingIntro:
                // The mode is read at this moment, so the controller must have chosen it before it
                // raises SortingIntro.
                ExplainSorting(Scenes.Find<LaundryGameController>()!.SortingMode);
                break;
            case LaundryGameState.Finished:
                Note("Well done! You have finished sorting all of the washing!");
                PlayVoiceOver(finished.Next());
                break;
        }
    }

    void ExplainSorting(LaundrySortMode mode)
    {
        Note("Sort clothing into the basket with " + mode switch
        {
            LaundrySortMode.Colour => "same colour",
            LaundrySortMode.Type => "clothing type",
            _ => "same pattern",
        });
        // The index fits because the array follows the enum's names in order of value: Colour 0,
        // Type 1, Pattern 2. The names are also part of the sound paths, so renaming a mode
        // changes which sounds are looked for.
        PlayVoiceOver(sortTutorials[(int)mode].Next());
    }

    /// <summary>
    /// Takes the number of pieces in the machine, which must be at least 1.
    /// </summary>
    void Count(int pieces)
    {
        // With 20 numbers, piece 20 is spoken from index 19. Piece 21 leaves here, and then
        // neither restarts the corrections nor brings a reaction.
        if (pieces > Counting.Length)
            return;
        PlayAfterChime(Counting[pieces - 1]);
        // A right move starts the corrections afresh. Wrong drops at the machine and at the
        // baskets draw on the same one.
        correction.Restart();
        if (reaction.Comes())
            Run(SayAfterwards(correctVO));
    }

    void PlayBubbles()
    {
        // Set before playing, so that the sound starts at its new pitch.
        Bubble.Pitch = bubblePitch.Next();
        Bubble.Play();
    }

    void MissedMachine() => Correct(incorrectVO);

    void Sorted()
    {
        Note("Correct Sort");
        correction.Restart();
        // Comes is asked first, and so at every correct sort, even when a line being spoken then
        // keeps the praise back.
        if (praise.Comes() && !IsSpeaking)
            Praise();
    }

    void Praise() => PlayVoiceOver(appreciation.Next());

    void WrongBasket()
    {
        Note("Incorrect Sort");
        Correct(incorrectSortVO);
    }

    /// <summary>
    /// A way is drawn only when it is really spoken, so remarks left out use up none of the
    /// variety.
    /// </summary>
    void Correct(Variety<AudioSource> ways)
    {
        if (correction.Comes())
            PlayVoiceOver(ways.Next());
    }

    void Encourage()
    {
        // A reminder is dropped, not put off, while somebody speaks.
        if (IsSpeaking)
            return;
        // Every state but Sorting counts as washing here.
        var isSorting = Scenes.Find<LaundryGameController>()!.State == LaundryGameState.Sorting;
        Note(isSorting
            ? "Swipe the clothes from the washing line into the correct basket"
            : "Swipe the clothes from the basket into the washing machine");
        PlayVoiceOver((isSorting ? sortingEncouragement : washingEncouragement).Next());
    }

    void MachineChanged(LaundryWashingState state)
    {
        switch (state)
        {
            // The machine reports this at the start of the wash, half a second before the door
            // begins to swing.
            case LaundryWashingState.DoorClosed:
                Note("Door Close");
                WasherDoorClose.Play();
                break;
            case LaundryWashingState.FillingWater:
                Note("water filling");
                WasherFillWater.Play();
                PlayVoiceOver(machineIsFilling.Next());
                break;
            case LaundryWashingState.Running:
                Note("washer running");
                WasherFillWater.Stop();
                WasherRunning.Play();
                Run(WatchItSpin());
                break;
        }
    }

    /// <summary>Lets the line before come to its end. Something newer takes its place.</summary>
    IEnumerator<Wait> SayAfterwards(Variety<AudioSource> ways, float delay = 0)
    {
        // Remembered before any waiting, to tell afterwards whether another line has come in
        // between.
        var before = _currentVoiceOverSource;
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => !IsSpeaking);
        // If the source has changed, a newer line was spoken meanwhile and this one is given up,
        // even though it is quiet again.
        if (_currentVoiceOverSource == before)
            PlayVoiceOver(ways.Next());
    }

    /// <summary>
    /// Unlike SayAfterwards, this does not ask whether a newer line has come: both lines are spoken
    /// once their waits are over.
    /// </summary>
    IEnumerator<Wait> WatchItSpin()
    {
        yield return Wait.Seconds(LoudDelay);
        PlayVoiceOver(machineIsVeryLoud.Next());
        yield return Wait.Until(() => !IsSpeaking);
        yield return Wait.Seconds(0.5f);
        PlayVoiceOver(SplishSplashSplosh);
    }

    void NoteBasket() => Note("Basket item dragged out");

    void NoteClothesline() => Note("Clothesline item dragged out");

    /// <summary>Tells in the log what is to be heard now.</summary>
    static void Note(string what) => Log.Note(what);
}
