using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>
/// The child builds three models, one after the other, and each drives or flies away when it is ready. Which ones they are is up
/// to chance and the level.
/// </summary>
public sealed class BuildWithKeltoGameController : TemplateGame
{
    const int ModelsInAGame = 3;
    const float DELAY_BEFORE_INCOURAGEMENT = 10;
    const float SecondsToLesson = 1;
    const float PulseSeconds = 0.25f;
    const float OutlineSeconds = 0.5f;

    /// <summary>The box has come down then.</summary>
    const float SecondsToOutline = 1;

    const float SecondsToEnd = 2;
    const float FadeSeconds = 0.5f;

    /// <summary>How strong the light is in which the next box comes.</summary>
    const float Light = 0.5f;

    /// <summary>
    /// All that was built stands in a row at the end, from the first place to the right, and so far before the table's edge that
    /// no shadow falls on the wall.
    /// </summary>
    const float RowFrom = -330, RowGap = 520, RowScale = 0.5f, RowLine = -20;

    readonly VainTaps taps = new();
    readonly List<BuildWithKeltoBuildSet> buildSets = [];

    public required IReadOnlyList<Blueprint> buildSetsEasy;
    public required IReadOnlyList<Blueprint> buildSetsMedium;
    public required IReadOnlyList<Blueprint> buildSetsHard;

    /// <summary>Where the model is built: the middle of its lower edge.</summary>
    public required SceneObject canvasPosition;

    /// <summary>Holds the parts on the table.</summary>
    public required SceneObject partsBrokenArea;

    public required BuildWithKeltoBox introBox;

    /// <summary>Light over the whole room. It shines up before each box.</summary>
    public required CanvasGroup CanvasAlphaFade;

    /// <summary>The child has done nothing for a while.</summary>
    public static Signal PlayEncouragement = new();

    /// <summary>The parts leap out of their box.</summary>
    public static Signal BuildSetBreakingApart = new();

    /// <summary>Carries the model's name.</summary>
    public static Signal<string> SetStarted = new();

    public static Signal SetComplete = new();
    public static Signal GameComplete = new();
    public static Signal<BuildWithKeltoBuildSet> PlayVehicleSound = new();
    public static Signal StopVehicleSound = new();

    /// <summary>The one that is being built.</summary>
    public BuildWithKeltoBuildSet? Current { get; private set; }

    public int buildSetsComplete => buildSets.Count;

    protected override void OnCreate()
    {
        base.OnCreate();
        BuildWithKeltoBuildPart.Tapped += CountTaps;
    }

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        _CurrentLevel = level;
    }

    public override void StartGame()
    {
        base.StartGame();
        Run(Play());
    }

    public override void ShowHint()
    {
        base.ShowHint();
        Current?.NextPart?.ShowHint();
    }

    void CountTaps()
    {
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }

    IEnumerator<Wait> Play()
    {
        var possibleSets = _CurrentLevel switch { 0 => buildSetsEasy, 1 => buildSetsMedium, _ => buildSetsHard };
        foreach (var model in ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(possibleSets.ToList()).Take(ModelsInAGame))
        {
            var set = Current = model.CopyTo<BuildWithKeltoBuildSet>(canvasPosition);
            Tween.Alpha(CanvasAlphaFade, Light, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);
            Tween.Alpha(CanvasAlphaFade, 0, FadeSeconds);
            SetStarted.Raise(model.Name);
            Tween.Alpha(set.OutlineImage, 1, OutlineSeconds).After(SecondsToOutline);
            yield return Run(introBox.Unpack(PlacePartsOnTable(set)));
            yield return Tutorial.Guide(new GameStep
            {
                IsDone = () => set.IsComplete,
                NextMove = () => set.NextPart is { } part ? new Way.Drag(part.Object, part.Place.Object) : null,
                Say = PlayEncouragement.Raise,
                SecondsToHelp = DELAY_BEFORE_INCOURAGEMENT,
                SecondsToLesson = buildSetsComplete == 0 ? SecondsToLesson : null,
            });
            yield return Run(SendOff(set));
        }
        GameComplete.Raise();
        for (var i = 0; i < buildSets.Count; i++)
        {
            buildSets[i].ComeBack(new(RowFrom + i * RowGap, RowLine), RowScale);
            yield return Wait.Seconds(FadeSeconds);
        }
        yield return Wait.Seconds(SecondsToEnd - buildSets.Count * FadeSeconds);
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.MrGribble);
    }

    IEnumerator<Wait> SendOff(BuildWithKeltoBuildSet set)
    {
        buildSets.Add(set);
        SetComplete.Raise();
        Burst.At(set.Object);
        Tween.Scale(set.Object, set.Transform.UniformScale * 1.15f, PulseSeconds).Ease(Ease.InOutSine).PingPong(1);
        yield return Wait.Seconds(4 * PulseSeconds);
        PlayVehicleSound.Raise(set);
        var drive = set.DriveOff();
        yield return Wait.Until(() => drive.IsDone);
        StopVehicleSound.Raise();
        set.Object.SetActive(false);
    }

    /// <summary>By chance, but the smallest part comes first and the largest, which lies behind all others, last.</summary>
    List<(BuildWithKeltoBuildPart Part, Vector2 Place, float Scale)> PlacePartsOnTable(BuildWithKeltoBuildSet set)
    {
        var parts = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(set.Parts.Skip(1).ToList());
        var smallest = parts.MinBy(part => part.Transform.Height)!;
        parts.Remove(smallest);
        foreach (var part in set.Parts)
            part.Object.SetParent(partsBrokenArea, keepWorld: false);
        return TableRow.Lay([smallest, .. parts, set.Parts[0]]);
    }
}
