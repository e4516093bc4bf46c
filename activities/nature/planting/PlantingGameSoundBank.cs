using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>The sounds of the garden, and what Oldrik and Mr Gribble say about it.</summary>
public sealed class PlantingGameSoundBank(SceneObject it) : GameSoundBank<PlantingGameSceneController>(it, "planting")
{
    public readonly AudioSource tap = it.Sound("games/pop2", PlantGameController.tapped);
    public readonly AudioSource correct = it.Sound("games/right", PlantGameController.itemInCorrectBasket);
    public readonly AudioSource incorrect = it.Sound("games/wrong", PlantGameController.itemInIncorrectBasket);
    public readonly AudioSource watering = it.Sound("planting/watering", loops: true);
    public readonly AudioSource plantGrow01 = it.Sound("planting/grow1");
    public readonly AudioSource plantGrow02 = it.Sound("planting/grow2");
    public readonly AudioSource pullOut = it.Sound("planting/pullOut", PlantFruit.PulledOut);
    public readonly AudioSource oldrikSnort = it.Sound("planting/snort");
    public readonly AudioSource pickupCan = it.Sound("games/pick-up", WateringCanController.pickedUp);
    public readonly AudioSource pickupBox = it.Sound("planting/pickupBox", PlantGameSeedboxController.pickedUp);
    public readonly AudioSource seedPlant = it.Sound("planting/seedPlant", PlantMoundController.seedPlanted);
    public readonly AudioSource poof = it.Sound("planting/poof");

    readonly Variety<AudioSource> intro = Ways(it, "intro1 intro2 intro3");
    readonly Variety<AudioSource> seeds = Ways(it, "seeds1 seeds2");
    readonly Variety<AudioSource> wateringIntro = Ways(it, "watering1 watering2");
    readonly Variety<AudioSource> harvest = Ways(it, "harvest1 harvest2");
    readonly Variety<AudioSource> grown = Ways(it, "", "grown1 grown2 grown3");
    readonly Variety<AudioSource> collect = Ways(it, "collect2 collect4", "collect1 collect3");
    readonly Variety<AudioSource> wrong = Ways(it, "wrong1 wrong2");
    readonly Variety<AudioSource> outro = Ways(it, "outro1 outro2");
    readonly Variety<AudioSource> secret = Ways(it, "secret");

    readonly NowAndThen wonder = new(1, 3);
    readonly NowAndThen praise = new(0, 2);
    readonly EverRarer correction = new();

    protected override void StartListening()
    {
        base.StartListening();
        WateringCanController.startedWatering += isWatering;
        WateringCanController.stoppedWatering += isntWatering;
        PlantMoundController.plantStageAdvanced += plantStageAdvanced;
        PlantGameController.itemInCorrectBasket += itemInCorrectBasket;
        PlantGameController.itemInIncorrectBasket += itemInIncorrectBasket;
        PlantGameController.phaseChanged += phaseChanged;
    }

    /// <summary>Then he tells how it begins.</summary>
    public void PlayIntroVO()
    {
        PlayVoiceOver(intro.Next());
        Run(Continue());

        IEnumerator<Wait> Continue()
        {
            yield return Wait.Until(() => !IsSpeaking);
            ExplainSeeds();
        }
    }

    public void PlayOutroVO() => PlayVoiceOver(outro.Next());

    public void PlaySecretOutroVO() => PlayVoiceOver(secret.Next());

    public void PlayOldrikSnort() => oldrikSnort.Play();

    public void ExplainSeeds() => PlayVoiceOver(seeds.Next());

    public void ExplainWatering() => PlayVoiceOver(wateringIntro.Next());

    public void ExplainHarvest() => PlayVoiceOver(harvest.Next());

    void isWatering() => watering.Play();

    void isntWatering() => watering.Pause();

    void plantStageAdvanced(PlantGrow.GrowthStage stage)
    {
        (stage == PlantGrow.GrowthStage.grow ? plantGrow01 : plantGrow02).Play();
        if (!IsSpeaking && wonder.Comes())
            PlayVoiceOver(grown.Next());
    }

    void itemInCorrectBasket()
    {
        correction.Restart();
        if (!IsSpeaking && praise.Comes())
            PlayVoiceOver(collect.Next());
    }

    void itemInIncorrectBasket()
    {
        if (!IsSpeaking && correction.Comes())
            PlayVoiceOver(wrong.Next());
    }

    void phaseChanged(int phase)
    {
        poof.Play();
        if (phase == 2)
            ExplainWatering();
        else
            ExplainHarvest();
    }

    static Variety<AudioSource> Ways(SceneObject it, string oldrik, string gribble = "") =>
        new([.. Lines(it, "Oldrik", oldrik), .. Lines(it, "MrGribble", gribble)]);

    static IEnumerable<AudioSource> Lines(SceneObject it, string who, string names) =>
        names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => Mouth(it, who).Sound("planting/" + name));
}
