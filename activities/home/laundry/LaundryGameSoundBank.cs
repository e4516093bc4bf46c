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
    public readonly AudioSource CorrectSortSFX = it.Sound("laundry/CorrectSortSFX", play => OnCorrectSort += play, play => OnCorrectSort -= play);
    public readonly AudioSource IncorrectSortSFX =
        it.Sound("laundry/IncorrectSortSFX", play => OnIncorrectSort += play, play => OnIncorrectSort -= play);
    public readonly AudioSource BasketItemDraggedOut =
        it.Sound("laundry/BasketItemDraggedOut", play => OnBasketPullOut += play, play => OnBasketPullOut -= play);
    public readonly AudioSource ClotheslineItemDraggedOut =
        it.Sound("laundry/ClotheslineItemDraggedOut", play => OnClotheslinePullOut += play, play => OnClotheslinePullOut -= play);
    public readonly AudioSource Tap = it.Sound("games/pick-up", play => LaundrySource.Tapped += play, play => LaundrySource.Tapped -= play);
    public readonly AudioSource Bubble =
        it.Sound("laundry/bubble", play => LaundryWashingMachine.Tickled += play, play => LaundryWashingMachine.Tickled -= play);

    public readonly AudioSource WasherDoorClose = it.Sound("laundry/WasherDoorClose");
    public readonly AudioSource WasherFillWater = it.Sound("laundry/WasherFillWater", loops: true);
    public readonly AudioSource WasherRunning = it.Sound("laundry/WasherRunning");

    /// <summary>For one piece in the machine, for two, and so on.</summary>
    public readonly AudioSource[] Counting = [.. Enumerable.Range(1, 20).Select(number => it.Sound($"numbers/{number}"))];

    public readonly AudioSource SplishSplashSplosh = it.Sound("laundry/SplishSplashSplosh");

    readonly Variety<AudioSource> washIntro = Ways(it, "WashIntro", 2);
    readonly Variety<AudioSource> washOnboarding = Ways(it, "WashOnboarding", 2);
    readonly Variety<AudioSource> washingEncouragement = Ways(it, "WashingEncouragement", 3);
    readonly Variety<AudioSource> sortingEncouragement = Ways(it, "SortingEncouragement", 3);
    readonly Variety<AudioSource> appreciation = Ways(it, "Appreciation", 3);
    readonly Variety<AudioSource> correctVO = new([.. Numbered(it, "CorrectVO", 4), it.Sound("laundry/ZorlaCheer"), it.Sound("laundry/OdreyCheer")]);
    readonly Variety<AudioSource> incorrectVO = Ways(it, "IncorrectVO", 3);
    readonly Variety<AudioSource> incorrectSortVO = Ways(it, "IncorrectSortVO", 2);
    readonly Variety<AudioSource> machineIsFilling = Ways(it, "MachineIsFilling", 2);
    readonly Variety<AudioSource> machineIsVeryLoud = Ways(it, "MachineIsVeryLoud", 2);
    readonly Variety<AudioSource> finished = Ways(it, "FinishedVO", 2);

    /// <summary>By <see cref="LaundrySortMode"/>.</summary>
    readonly Variety<AudioSource>[] sortTutorials =
        [Ways(it, "SortTutorialColour", 2), Ways(it, "SortTutorialType", 2), Ways(it, "SortTutorialPattern", 2)];

    readonly NowAndThen reaction = new(0, 2);
    readonly NowAndThen praise = new(1, 3);

    bool IsSpeaking => _currentVoiceOverSource.OrNone() is { IsPlaying: true };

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

    /// <summary>The states of the game say what is spoken.</summary>
    protected override void GameStarted()
    {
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
        if (reaction.Comes())
            Run(SayAfterwards(correctVO));
    }

    void MissedMachine() => PlayVoiceOver(incorrectVO.Next());

    void Sorted()
    {
        if (praise.Comes() && !IsSpeaking)
            Praise();
    }

    void Praise() => PlayVoiceOver(appreciation.Next());

    void WrongBasket() => PlayVoiceOver(incorrectSortVO.Next());

    void Encourage()
    {
        if (IsSpeaking)
            return;
        var game = Scenes.Find<LaundryGameController>()!;
        if (game.Machine.IsFull)
            PlayVoiceOver(SplishSplashSplosh);
        else
            PlayVoiceOver((game.State == LaundryGameState.Sorting ? sortingEncouragement : washingEncouragement).Next());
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
                Run(SayAfterwards(machineIsVeryLoud, LoudDelay));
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

    static Variety<AudioSource> Ways(SceneObject it, string name, int count) => new([.. Numbered(it, name, count)]);

    static IEnumerable<AudioSource> Numbered(SceneObject it, string name, int count) =>
        Enumerable.Range(1, count).Select(number => it.Sound($"laundry/{name}{number:00}"));
}
