using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Difference;

/// <summary>
/// Spot the difference: two pictures side by side that are nearly the same. Whoever touches a thing that differs, on either side,
/// gets a circle round both and a star in the row above. With pictures for three levels the child chooses one.
/// </summary>
public sealed class DifferenceGameController : TemplateGame
{
    /// <summary>The celebration leaves time to look at the pictures, too, and to hear the last name.</summary>
    const float SecondsOfJoy = 0.8f;

    const float HopAfter = 0.5f;
    const float HopEvery = 0.12f;

    static readonly ParticleLook Joy = ParticleLook.StarBurst with { Burst = 50, Speed = (400, 1200) };

    /// <summary>The markers of each difference that is not found yet, the left one first.</summary>
    readonly Dictionary<int, List<AnswerButton>> mAnswersPos = [];

    readonly List<AnswerButton> found = [];
    readonly List<ProgressToggle> mProgressToggles = [];
    int mTotalAnswerFound;
    bool supportsDifficultyLevels;

    public required Blueprint progressToggleBlueprint;

    /// <summary>Shows where a finger is.</summary>
    public required Blueprint touchBlueprint;

    /// <summary>The picture as it was.</summary>
    public required ClickImage mLeftImage;

    /// <summary>The changed one.</summary>
    public required ClickImage mRightImage;

    public required Row mProgressLayoutGroup;

    /// <summary>The easy one first.</summary>
    public required DifferenceLevel[] levels;

    public static Signal hintShown = new();

    /// <summary>Carries how many are found now.</summary>
    public static Signal<int> differenceSelected = new();

    /// <summary>Time to say what differs there: a thing was found, or touched again.</summary>
    public static Signal<SoundClip> thingNamed = new();

    public static Signal allFound = new();
    public static Signal OnInactive = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        CheckDifficultySupport();
    }

    public void CheckDifficultySupport() => DifficultySetInGame = supportsDifficultyLevels =
        activityData is GameTemplateDifferenceObject record
        && !ContainsNullOrEmpty(record.imageMedium, record.imageHard, record.differenceImageMedium, record.differenceImageHard);

    static bool ContainsNullOrEmpty(params ReadOnlySpan<string?> texts)
    {
        foreach (var text in texts)
        {
            if (string.IsNullOrEmpty(text))
                return true;
        }
        return false;
    }

    public override void LoadGame()
    {
        base.LoadGame();
        mLeftImage.touched += ShowTouch;
        mRightImage.touched += ShowTouch;
        GenerateGame();
    }

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        _CurrentLevel = level;
        GenerateGame();
    }

    public override void StartGame()
    {
        if (mAnswersPos.Count == 0)
        {
            EndWithout("pictures that differ");
            return;
        }
        mLeftImage.OnFoundAnswer += HandleFoundAnswer;
        mRightImage.OnFoundAnswer += HandleFoundAnswer;
        Tutorial.Guide(new GameStep
        {
            IsDone = () => mAnswersPos.Count == 0, NextMove = NextMove, Say = Encourage, SecondsToHelp = timeTillAutoTutorial,
        });
        base.StartGame();
        _PreviousLevel.Value = _CurrentLevel;
    }

    public override void EndGame() => CelebrateAndEnd();

    // The pictures

    public void GenerateGame()
    {
        ResetImages();
        if (activityData is not GameTemplateDifferenceObject record)
            return;
        var level = supportsDifficultyLevels ? _CurrentLevel : 0;
        timeTillAutoTutorial = levels[level].patience;
        var isReady = level switch
        {
            0 => false,
            1 => LoadImages(record.imageMedium, record.differenceImageMedium, record.hotspotsMedium, record.namesMedium),
            _ => LoadImages(record.imageHard, record.differenceImageHard, record.hotspotsHard, record.namesHard),
        };
        // Rather an easy pair than none.
        if (!isReady)
            LoadImages(record.image, record.differenceImage, record.hotspots, record.names);
    }

    /// <summary>False when there is nothing to find, or a picture is missing.</summary>
    bool LoadImages(string image, string differenceImage, List<Vector2> hotspots, List<string> names)
    {
        if (hotspots.Count == 0
            || ContentPictures.FetchSprite(image) is not { } left
            || ContentPictures.FetchSprite(differenceImage) is not { } right)
            return false;
        var markerSize = levels[_CurrentLevel].markerSize;
        var leftMarkers = mLeftImage.InitWithAnswers(hotspots, left, markerSize);
        var rightMarkers = mRightImage.InitWithAnswers(hotspots, right, markerSize);
        for (var i = 0; i < hotspots.Count; i++)
        {
            List<AnswerButton> pair = [leftMarkers[i], rightMarkers[i]];
            foreach (var marker in pair)
                marker.touched += (marker, _) => SayName(marker);
            ContentSounds.Fetch(names[i], clip => pair.ForEach(marker => marker.voice = clip));
            mAnswersPos[i] = pair;
        }
        AddProgressToggles(hotspots.Count);
        return true;
    }

    public void ResetImages() => mAnswersPos.Clear();

    public void AddProgressToggles(int count)
    {
        foreach (var box in mProgressToggles)
            box.Object.Destroy();
        mProgressToggles.Clear();
        for (var number = 1; number <= count; number++)
        {
            var box = progressToggleBlueprint.CopyTo<ProgressToggle>(mProgressLayoutGroup.Object);
            box.UpdateNumberText(number, count);
            mProgressToggles.Add(box);
        }
        if (count == 0)
            return;
        // Long rows would reach behind those who look on.
        var row = mProgressLayoutGroup;
        var width = count * (mProgressToggles[0].Transform.Width + row.Spacing);
        row.Transform.UniformScale = MathF.Min(1, row.Transform.Width / width);
    }

    // Finding

    public void HandleFoundAnswer(int index, ClickImage image)
    {
        tutorialFinished.Value = true;
        if (!mAnswersPos.Remove(index, out var pair))
            return;
        mProgressToggles[mTotalAnswerFound++].Check(pair[image == mLeftImage ? 0 : 1].Transform.Position);
        foreach (var marker in pair)
        {
            marker.ShowAnswer();
            marker.Object.SetParent(mainCanvas);
            found.Add(marker);
        }
        differenceSelected.Raise(mTotalAnswerFound);
        SayName(pair[0]);
        if (mAnswersPos.Count == 0)
            Run(WaitToEnd());
    }

    static void SayName(AnswerButton marker)
    {
        if (marker is { IsFound: true, voice: not null })
            thingNamed.Raise(marker.voice);
    }

    /// <summary>At the same place in both pictures, so that the child compares.</summary>
    void ShowTouch(Vector2 place)
    {
        mLeftImage.Show(touchBlueprint, place);
        mRightImage.Show(touchBlueprint, place);
    }

    IEnumerator<Wait> WaitToEnd()
    {
        for (var i = 0; i < found.Count; i++)
            found[i].Celebrate(HopAfter + i / 2 * HopEvery);
        Burst.At(mLeftImage.Object, Joy);
        Burst.At(mRightImage.Object, Joy);
        allFound.Raise();
        yield return Wait.Seconds(SecondsOfJoy);
        EndGame();
    }

    // Help

    Way? NextMove() => mAnswersPos.Values.FirstOrDefault() is [var left, ..] ? new Way.Tap(left.Object) : null;

    static void Encourage()
    {
        OnInactive.Raise();
        hintShown.Raise();
    }

    public override void ShowHint()
    {
        base.ShowHint();
        hintShown.Raise();
    }
}
