using Engine;
using QUIB.Framework;
using static QUIB.Activities.Laundry.LaundryGameController;

namespace QUIB.Activities.Laundry;

/// <summary>What is heard on washing day. One line is spoken at a time, and the counting comes before everything else.</summary>
public sealed class LaundryGameSoundBank(SceneObject it) : GameSoundBank<LaundryGameSceneController>(it, "laundry")
{
    const float OnboardingDelay = 2.5f;

    /// <summary>The drum has to be fast first.</summary>
    const float LoudDelay = 1.2f;

    public readonly AudioSource CorrectDropSFX =
        it.Sound("laundry/CorrectDropSFX", play => OnWashingCorrectDrop += play, play => OnWashingCorrectDrop -= play);
    public readonly AudioSource IncorrectDropSFX =
        it.Sound("laundry/IncorrectDropSFX", play => OnWashingIncorrectDrop += play, play => OnWashingIncorrectDrop -= play);
    public readonly AudioSource CorrectSortSFX = it.Sound("laundry/CorrectSortSFX", play => OnCorrectSort += play,
        play => OnCorrectSort -= play);
    public readonly AudioSource IncorrectSortSFX =
        it.Sound("laundry/IncorrectSortSFX", play => OnIncorrectSort += play, play => OnIncorrectSort -= play);
    public readonly AudioSource BasketItemDraggedOut =
        it.Sound("laundry/BasketItemDraggedOut", play => OnBasketPullOut += play, play => OnBasketPullOut -= play);
    public readonly AudioSource ClotheslineItemDraggedOut =
        it.Sound("laundry/ClotheslineItemDraggedOut", play => OnClotheslinePullOut += play, play => OnClotheslinePullOut -= play);
    public readonly AudioSource Tap = it.Sound("games/pick-up", play => LaundrySource.Tapped += play,
        play => LaundrySource.Tapped -= play);
    public readonly AudioSource Bubble =
        it.Sound("laundry/bubble", play => LaundryWashingMachine.Tickled += play, play => LaundryWashingMachine.Tickled -= play);

    public readonly AudioSource WasherDoorClose = it.Sound("laundry/WasherDoorClose");
    public readonly AudioSource WasherFillWater = it.Sound("laundry/WasherFillWater", loops: true);
    public readonly AudioSource WasherRunning = it.Sound("laundry/WasherRunning");

    /// <summary>For one piece in the machine, for two, and so on.</summary>
    public readonly AudioSource[] Counting = Mouth(it, "Zorla").Sounds("numbers/", 20);

    public readonly AudioSource SplishSplashSplosh = Mouth(it, "Zorla").Sound("laundry/SplishSplashSplosh");

    readonly Variety<AudioSource> washIntro = Ways(it, "Odrey", "WashIntro", 2);
    readonly Variety<AudioSource> washOnboarding = Ways(it, "Zorla", "WashOnboarding", 2);
    readonly Variety<AudioSource> washingEncouragement = Ways(it, "Zorla", "WashingEncouragement", 3);
    readonly Variety<AudioSource> correctVO =
        new([.. Mouth(it, "Zorla").Sounds("laundry/CorrectVO0", 4), Mouth(it, "Zorla").Sound("laundry/ZorlaCheer"), Mouth(it, "Odrey").Sound("laundry/OdreyCheer")]);
    readonly Variety<AudioSource> incorrectVO = Ways(it, "Zorla", "IncorrectVO", 3);
    readonly Variety<AudioSource> machineIsFilling = Ways(it, "Zorla", "MachineIsFilling", 2);
    readonly Variety<AudioSource> machineIsVeryLoud = Ways(it, "Zorla", "MachineIsVeryLoud", 2);

    /// <summary>By <see cref="LaundrySortMode"/>.</summary>
    readonly Variety<AudioSource>[] sortTutorials =
        [.. Enum.GetNames<LaundrySortMode>().Select(mode => Ways(it, "Odrey", "SortTutorial" + mode, 2))];

    readonly Variety<AudioSource> sortingEncouragement = Ways(it, "Odrey", "SortingEncouragement", 3);
    readonly Variety<AudioSource> appreciation = Ways(it, "Odrey", "Appreciation", 3);
    readonly Variety<AudioSource> incorrectSortVO = Ways(it, "Odrey", "IncorrectSortVO", 3);
    readonly Variety<AudioSource> finished = Ways(it, "Odrey", "FinishedVO", 2);

    readonly NowAndThen reaction = new(0, 2);
    readonly NowAndThen praise = new(1, 3);

    /// <summary>Who misses one basket after the other shall not be told so each time.</summary>
    readonly EverRarer correction = new();

    protected override void StartListening()
    {
        base.StartListening();
        OnStateChanged += StateChanged;
        OnWashProgress += Count;
        OnWashingIncorrectDrop += MissedMachine;
        OnCorrectSort += Sorted;
        OnCorrectSortEncouragement += Praise;
        OnIncorrectSort += WrongBasket;
        OnInactivity += Encourage;
        LaundryWashingMachine.OnStateChange += MachineChanged;
    }

    protected override void StopListening()
    {
        base.StopListening();
        OnStateChanged -= StateChanged;
        OnWashProgress -= Count;
        OnWashingIncorrectDrop -= MissedMachine;
        OnCorrectSort -= Sorted;
        OnCorrectSortEncouragement -= Praise;
        OnIncorrectSort -= WrongBasket;
        OnInactivity -= Encourage;
        LaundryWashingMachine.OnStateChange -= MachineChanged;
    }

    void StateChanged(LaundryGameState state)
    {
        switch (state)
        {
            case LaundryGameState.WashingIntro:
                PlayVoiceOver(washIntro.Next());
                break;
            case LaundryGameState.Washing:
                Run(SayAfterwards(washOnboarding, OnboardingDelay));
                break;
            case LaundryGameState.SortingIntro:
                PlayVoiceOver(sortTutorials[(int)Scenes.Find<LaundryGameController>()!.SortingMode].Next());
                break;
            case LaundryGameState.Finished:
                PlayVoiceOver(finished.Next());
                break;
        }
    }

    void Count(int pieces)
    {
        if (pieces > Counting.Length)
            return;
        PlayVoiceOver(Counting[pieces - 1]);
        correction.Restart();
        if (reaction.Comes())
            Run(SayAfterwards(correctVO));
    }

    void MissedMachine() => Correct(incorrectVO);

    void Sorted()
    {
        correction.Restart();
        if (praise.Comes() && !IsSpeaking)
            Praise();
    }

    void Praise() => PlayVoiceOver(appreciation.Next());

    void WrongBasket() => Correct(incorrectSortVO);

    void Correct(Variety<AudioSource> ways)
    {
        if (correction.Comes())
            PlayVoiceOver(ways.Next());
    }

    void Encourage()
    {
        if (!IsSpeaking)
            PlayVoiceOver((Scenes.Find<LaundryGameController>()!.State == LaundryGameState.Sorting ? sortingEncouragement : washingEncouragement).Next());
    }

    void MachineChanged(LaundryWashingState state)
    {
        switch (state)
        {
            case LaundryWashingState.DoorClosed:
                WasherDoorClose.Play();
                break;
            case LaundryWashingState.FillingWater:
                WasherFillWater.Play();
                PlayVoiceOver(machineIsFilling.Next());
                break;
            case LaundryWashingState.Running:
                WasherFillWater.Stop();
                WasherRunning.Play();
                Run(WatchItSpin());
                break;
        }
    }

    /// <summary>Lets the line before come to its end. Something newer takes its place.</summary>
    IEnumerator<Wait> SayAfterwards(Variety<AudioSource> ways, float delay = 0)
    {
        var before = _currentVoiceOverSource;
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => !IsSpeaking);
        if (_currentVoiceOverSource == before)
            PlayVoiceOver(ways.Next());
    }

    IEnumerator<Wait> WatchItSpin()
    {
        yield return Wait.Seconds(LoudDelay);
        PlayVoiceOver(machineIsVeryLoud.Next());
        yield return Wait.Until(() => !IsSpeaking);
        yield return Wait.Seconds(0.5f);
        PlayVoiceOver(SplishSplashSplosh);
    }

    static Variety<AudioSource> Ways(SceneObject it, string who, string name, int count) =>
        new(Mouth(it, who).Sounds($"laundry/{name}0", count));
}
