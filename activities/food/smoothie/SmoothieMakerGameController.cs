using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// The smoothie maker: a customer comes, fruit and juice go into the blender, the smoothie is poured, decorated and drunk. Each
/// step is a <see cref="SmoothieMakerPhase"/>; this leads from one to the next.
/// </summary>
public sealed class SmoothieMakerGameController : TemplateGame
{
    /// <summary>Each step is new to the child.</summary>
    const float SecondsToLesson = 4;

    readonly VainTaps taps = new();

    /// <summary>A film to begin with, if there is one. Its object is off until then.</summary>
    public SmoothieMakerVideoPlayer? videoPlayer;

    public bool introVideo = true;

    /// <summary>For a start without an activity.</summary>
    public SmoothieMakerGameMockData? mockData;

    /// <summary>In this order. Their objects are off until it is their turn.</summary>
    public required SmoothieMakerPhase[] gamePhases;

    public required SmoothieMakerGameIngredientPhaseController ingredients;

    // What the activity can dress.
    public required Image mainBG;
    public required Image mainBooth;
    public required Image mainBanner;

    /// <summary>Shows the first food that there is.</summary>
    public required Image mainBowl;

    public required Image framedTable;
    public required Image coloredBG;
    public required Image bunting;

    /// <summary>The number of the phase that runs.</summary>
    public int currentPhase { get; private set; }

    /// <summary>The child does not know how to go on, and wants to hear it again.</summary>
    public static Signal Waited = new();

    protected override void OnCreate()
    {
        tutorialFinished.Value = true;
        base.OnCreate();
    }

    protected override void StartListening()
    {
        base.StartListening();
        SmoothieMakerIngredient.Tapped += CountTaps;
    }

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is not GameTemplateSmoothieMakerObject record)
        {
            mockData?.Dress(this);
            return;
        }
        foreach (var phase in gamePhases)
            phase.MakeIngredients(record);
        ContentPictures.Fetch(record.MainBGImage, mainBG);
        ContentPictures.Fetch(record.MainBoothImage, mainBooth);
        ContentPictures.Fetch(record.MainBannerImage, mainBanner);
        ContentPictures.Fetch(record.FoodBaseItems.FirstOrDefault() ?? "", mainBowl);
        ContentPictures.Fetch(record.FramedTable, framedTable);
        ContentPictures.Fetch(record.BuntingImage, bunting);
        bunting.Object.SetActive(record.BuntingImage != "");
        coloredBG.Colour = Colour.Parse(record.FramedBGColour) ?? coloredBG.Colour;
    }

    public override void StartGame()
    {
        if (!ingredients.HasIngredients)
        {
            EndWithout("ingredients");
            return;
        }
        base.StartGame();
        if (!introVideo || videoPlayer == null)
        {
            StartPhase();
            return;
        }
        videoPlayer.VideoComplete += StartPhase;
        videoPlayer.StartPhase();
    }

    public override void EndGame() => CelebrateAndEnd();

    void StartPhase()
    {
        var phase = gamePhases[currentPhase];
        phase.PhaseEnded += EndPhase;
        phase.StartPhase();
        Tutorial.Guide(new GameStep
        {
            NextMove = () => phase.NextMove, Say = Waited.Raise, SecondsToLesson = SecondsToLesson,
        });
    }

    void EndPhase()
    {
        if (currentPhase + 1 == gamePhases.Length)
        {
            EndGame();
            return;
        }
        currentPhase++;
        StartPhase();
    }

    void CountTaps(string name)
    {
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }
}
