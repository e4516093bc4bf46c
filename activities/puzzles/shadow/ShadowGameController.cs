using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>
/// A shadow stands in the tent, and the child finds the picture that casts it. The pictures come from an activity; without one
/// the scene has some of its own. The other files of this class hold the pictures, what dresses the scene, and the game without
/// an activity.
/// </summary>
public sealed partial class ShadowGameController : TemplateGame
{
    public const int OPTIONS_EASY = 3;
    public const int OPTIONS_MEDIUM = 4;
    public const int OPTIONS_HARD = 5;

    const string Jumps = "Zorla_Jump";
    const string Wonders = "Zorla_ooo";
    const string Waits = "Zorla_Idle";

    GameTemplateShadowObject? data;
    int difficultyLevel;
    int answerCount;
    int answerLimit = 4;

    /// <summary>No answer counts while one round goes and the next one comes.</summary>
    bool isTransitioning;

    // The scene

    /// <summary>In the tent.</summary>
    public required ShadowShape shadowObject;

    public required TentWonder wonder;

    /// <summary>The figure beside the tent, hidden until it is known that nobody else stands there.</summary>
    public required SceneObject LocalZorla;

    public required List<SkeletalAnimationAction> zorlaAnimations;
    public required ShadowGameSoundBank soundBank;
    public required Blueprint OptionBlueprint;

    /// <summary>Holds the options, and spreads them over its width.</summary>
    public required Row OptionsContainer;

    /// <summary>Seconds without a touch.</summary>
    public float EncouragementInterval = 8;

    /// <summary>Seconds from a hint, or from a new shadow, until the button can be pressed.</summary>
    public float HintButtonCooldown = 2;

    public int MaxPoolSize = 6;

    // The round

    /// <summary>All that were made; a level shows the first few.</summary>
    public List<ShadowOption> OptionPool = [];

    public List<ShadowOption> Options = [];

    /// <summary>The pictures to choose from, one for each option.</summary>
    public List<Sprite> CurrentSprites = [];

    public int CorrectAnswerIndex;

    public static Signal GameStarted = new();
    public static Signal answersGrow = new();
    public static Signal answersShrink = new();
    public static Signal wrongAnswerChosen = new();
    public static Signal correctAnswerChosen = new();
    public static Signal shadowConcealed = new();
    public static Signal hintShown = new();

    /// <summary>The next shadow comes, not the first one.</summary>
    public static Signal nextShadowShown = new();

    public static Signal OnInactive = new();

    /// <summary>Whether an activity gives the pictures.</summary>
    public bool IsCMS => data != null;

    int OptionCount => difficultyLevel switch
    {
        0 => OPTIONS_EASY,
        1 => OPTIONS_MEDIUM,
        _ => OPTIONS_HARD,
    };

    protected override void OnCreate()
    {
        base.OnCreate();
        data = activityData as GameTemplateShadowObject;
        if (!IsCMS)
            DifficultySetInGame = false;
    }

    public override void LoadGame()
    {
        base.LoadGame();
        if (!IsCMS)
        {
            ActivateLocalZorla();
            return;
        }
        GenerateGame();
        CreateOptionPool();
        SetLevel(_CurrentLevel);
    }

    public override void SetLevel(int level)
    {
        difficultyLevel = level;
        SetupOptionObjects();
        base.SetLevel(level);
    }

    public override void StartGame()
    {
        if (!HasPictures)
        {
            EndWithout("pictures");
            return;
        }
        Delay(0.1f, RandomizeAndUpdateAnswers);
        FadeInOptionItemsFirstTime();
        DisableHintButton();
        Tutorial.Guide(new GameStep
        {
            NextMove = NextMove, Say = OnInactive.Raise, SecondsToHelp = EncouragementInterval,
        });
        GameStarted.Raise();
        base.StartGame();
    }

    public override void EndGame()
    {
        LevelUp();
        CelebrateAndEnd();
    }

    // A round

    public void RandomizeAndUpdateAnswers()
    {
        Delay(HintButtonCooldown, EnableHintButton);
        if (!IsCMS)
        {
            ShowSceneRound();
            return;
        }
        if (GetAnswerSprite(out var answerIndex) is not { } answer)
        {
            Log.Error("[ShadowGameController] GetAnswerSprite returned null, aborting");
            return;
        }
        CurrentSprites = ShuffleList([.. GetNonAnswerSprites(answerIndex), answer]);
        CorrectAnswerIndex = CurrentSprites.IndexOf(answer);
        soundBank.CMSAudioSource.Clip = spriteAudios.GetValueOrDefault(answer);

        foreach (var (option, sprite) in Options.Zip(CurrentSprites))
        {
            option.SetItemSprite(sprite);
            option.SetOutlineSprite(DefaultSprite);
            option.Reveal(2);
        }
        shadowObject.SetSprite(answer);
        shadowObject.Reveal(0);
        Tween.Colour(tentImage, Colour.White, TentFadeSeconds);
        Delay(1.5f, DisableTransitioning);
        if (answerCount > 0)
            nextShadowShown.Raise();
    }

    /// <summary>The child chose a picture.</summary>
    public void AnswerSelected(int index)
    {
        if (isTransitioning)
            return;
        if (index == CorrectAnswerIndex)
            AcceptAnswer(index);
        else
            RefuseAnswer(index);
    }

    /// <summary>The wrong picture goes; the others stay.</summary>
    void RefuseAnswer(int index)
    {
        if (IsCMS && index < Options.Count)
        {
            Options[index].AnsweredIncorrect();
            Options[index].SetOutlineSprite(IncorrectAnswerSprite);
            Options[index].Conceal(0.5f);
        }
        else if (!IsCMS && index < answerObjects.Count)
        {
            answerObjects[index].AnsweredIncorrect();
            answerObjects[index].Conceal(0.5f);
        }
        PlayZorla(Wonders, Waits);
        wrongAnswerChosen.Raise();
    }

    void AcceptAnswer(int index)
    {
        tutorialFinished.Value = true;
        CancelDelay(nameof(EnableHintButton));
        DisableHintButton();
        if (IsCMS && index < Options.Count)
        {
            Options[index].AnsweredCorrect();
            Options[index].SetOutlineSprite(CorrectAnswerSprite);
            wonder.Begin(Options[index].Option, Options[index].DroppedAt);
        }
        else if (!IsCMS)
        {
            answerObjects[index].AnsweredCorrect();
            wonder.Begin(answerObjects[index].item);
        }
        Tween.Colour(tentImage, Colour.White.Fade(containerOpacity), TentFadeSeconds);
        shadowObject.RevealColor(0.15f);
        if (soundBank.CMSAudioSource.Clip != null)
            soundBank.CMSAudioSource.PlayDelayed(1);

        PlayZorla(Jumps, Waits);
        correctAnswerChosen.Raise();

        isTransitioning = true;
        answerCount++;
        Delay(0.5f, ConcealAnswers);
        if (answerCount < answerLimit)
            Delay(4, RandomizeAndUpdateAnswers);
        else
            Delay(2.55f, EndGame);
    }

    public void ConcealAnswers()
    {
        // The last one stays in the tent and celebrates with the others.
        if (answerCount < answerLimit)
            shadowObject.Conceal(2);
        shadowConcealed.Raise();
        for (var i = 0; i < answerObjects.Count; i++)
        {
            answerObjects[i].Conceal(DelayOf(i));
            if (i == CorrectAnswerIndex)
                Delay(0.5f, TriggerDelegateForRightAnswerConceal);
        }
        foreach (var option in Options)
            option.Conceal(DelayOf(option.Index));

        // The right one goes last.
        float DelayOf(int index) => index == CorrectAnswerIndex ? 0.15f : 0;
    }

    public void TriggerDelegateForRightAnswerConceal() => answersShrink.Raise();

    /// <summary>From now on answers count.</summary>
    public void DisableTransitioning() => isTransitioning = false;

    void PlayZorla(params string[] animations)
    {
        foreach (var zorla in zorlaAnimations)
            zorla.PlayAnimationSequence(animations, loopEnd: true);
    }

    public void ActivateLocalZorla() => LocalZorla.SetActive(true);

    // The options

    /// <summary>All options are made once; rounds only change their pictures.</summary>
    public void CreateOptionPool()
    {
        OptionPool.Clear();
        for (var i = 0; i < MaxPoolSize; i++)
        {
            var option = OptionBlueprint.CopyTo<ShadowOption>(OptionsContainer.Object, option => option.controller = this);
            option.Object.SetActive(false);
            option.Shrink();
            OptionPool.Add(option);
        }
    }

    public void SetupOptionObjects()
    {
        ResetOptionPool();
        Options.Clear();
        // A frame without a picture would be one to choose, and always wrong.
        foreach (var option in OptionPool.Take(Math.Min(OptionCount, MasterPool.itemList.Count)))
        {
            option.Object.SetActive(true);
            option.SetOutlineSprite(DefaultSprite);
            option.Index = Options.Count;
            Options.Add(option);
        }
        var room = OptionsContainer.Transform.Width - Options.Sum(option => option.Transform.Width);
        OptionsContainer.Spacing = room / (Options.Count + 1);
    }

    public void ResetOptionPool()
    {
        foreach (var option in OptionPool)
            option.Object.SetActive(false);
    }

    public void FadeInOptionItemsFirstTime()
    {
        isTransitioning = true;
        foreach (var option in Options)
            option.Reveal(1);
    }

    // Help

    Way? NextMove() => isTransitioning
        ? null
        : new Way.Tap(IsCMS ? Options[CorrectAnswerIndex].Object : answerObjects[CorrectAnswerIndex].Object);

    public override void ShowHint()
    {
        base.ShowHint();
        hintShown.Raise();
        DisableHintButton();
        Delay(HintButtonCooldown, EnableHintButton);
    }

    /// <summary>It would show nothing now.</summary>
    public void DisableHintButton() => hintButton!.IsInteractable = false;
}
