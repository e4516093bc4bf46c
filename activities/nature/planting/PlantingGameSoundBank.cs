/*
 * Turns what happens in the garden into sounds and speech. Effects that are handed a signal are
 * tied to it where they are declared; the others are played by the handlers that StartListening
 * subscribes. PlantingIntroOutro and the tutorial steps of PlantGameController call the public
 * methods directly. Explanations are spoken without asking whether somebody is talking, while
 * remarks on growth and baskets give way to a voice that is already heard.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>The sounds of the garden, and what Oldrik and Mr Gribble say about it.</summary>
public sealed class PlantingGameSoundBank(SceneObject it) : GameSoundBank<PlantingGameSceneController>(it, "planting")
{
    /// <summary>
    /// The signals are static and belong to the components that raise them, so this bank needs no
    /// reference to any mound, box or can.
    /// </summary>
    public readonly AudioSource tap = it.Sound("games/pop2", PlantGameController.tapped);
    public readonly AudioSource correct = it.Sound("games/right", PlantGameController.itemInCorrectBasket);
    public readonly AudioSource basket = it.Sound("games/drop", PlantGameController.itemInCorrectBasket);
    public readonly AudioSource incorrect = it.Sound("games/wrong", PlantGameController.itemInIncorrectBasket);
    /// <summary>
    /// Loops, and has no signal here, because it needs one to begin and another to stop.
    /// </summary>
    public readonly AudioSource watering = it.Sound("planting/watering", loops: true);
    public readonly AudioSource plantGrow01 = it.Sound("planting/grow1");
    public readonly AudioSource plantGrow02 = it.Sound("planting/grow2");
    public readonly AudioSource pullOut = it.Sound("planting/pullOut", PlantFruit.PulledOut);
    public readonly AudioSource oldrikSnort = it.Sound("planting/snort");
    public readonly AudioSource pickupCan = it.Sound("games/pick-up", WateringCanController.pickedUp);
    public readonly AudioSource pickupBox = it.Sound("planting/pickupBox", PlantGameSeedboxController.pickedUp);
    public readonly AudioSource seedPlant = it.Sound("planting/seedPlant", PlantMoundController.seedPlanted);
    public readonly AudioSource poof = it.Sound("planting/poof");

    readonly Variety<AudioSource> intro = Mouth(it, "Oldrik").Ways("planting/intro", 3);
    readonly Variety<AudioSource> firstSeed = Mouth(it, "Oldrik").Ways("planting/seeds", 2);
    readonly Variety<AudioSource> nextSeed = Mouth(it, "Oldrik").Ways("planting/more", 2);
    readonly Variety<AudioSource> wateringIntro = Mouth(it, "Oldrik").Ways("planting/watering", 2);
    readonly Variety<AudioSource> harvest = Mouth(it, "Oldrik").Ways("planting/harvest", 2);
    readonly Variety<AudioSource> grown = Mouth(it, "MrGribble").Ways("planting/grown", 3);
    /// <summary>
    /// Written out one by one because the speakers take turns; Ways is used where all variants
    /// belong to one mouth.
    /// </summary>
    readonly Variety<AudioSource> collect = new(
        Mouth(it, "MrGribble").Sound("planting/collect1"), Mouth(it, "Oldrik").Sound("planting/collect2"),
        Mouth(it, "MrGribble").Sound("planting/collect3"), Mouth(it, "Oldrik").Sound("planting/collect4"));
    readonly Variety<AudioSource> wrong = Mouth(it, "Oldrik").Ways("planting/wrong", 2);
    readonly Variety<AudioSource> outro = Mouth(it, "Oldrik").Ways("planting/outro", 2);
    readonly AudioSource secret = Mouth(it, "Oldrik").Sound("planting/secret");

    readonly NowAndThen wonder = new(1, 3);
    readonly NowAndThen praise = new(0, 2);
    readonly EverRarer correction = new();
    /// <summary>
    /// Chooses between the first explanation of the seeds and the shorter reminder for more; it is
    /// never set back.
    /// </summary>
    bool hasPlanted;

    protected override void StartListening()
    {
        base.StartListening();
        PlantMoundController.seedPlanted += () => hasPlanted = true;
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
        // Returns at once and leaves the waiting to a routine, so that Oldrik can move while he
        // speaks.
        Run(Continue());

        IEnumerator<Wait> Continue()
        {
            yield return Wait.Until(() => !IsSpeaking);
            ExplainSeeds();
        }
    }

    public void PlayOutroVO() => PlayVoiceOver(outro.Next());

    public void PlaySecretOutroVO() => PlayVoiceOver(secret);

    public void PlayOldrikSnort() => oldrikSnort.Play();

    /// <summary>
    /// Called after the intro and again as the tutorial's Say, so what is heard depends on whether
    /// a seed has been planted by then.
    /// </summary>
    public void ExplainSeeds() => PlayVoiceOver((hasPlanted ? nextSeed : firstSeed).Next());

    public void ExplainWatering() => PlayVoiceOver(wateringIntro.Next());

    public void ExplainHarvest() => PlayVoiceOver(harvest.Next());

    void isWatering() => watering.Play();

    void isntWatering() => watering.Pause();

    /// <summary>
    /// The stage arrives after Grow has raised it: the first watering turns seed into grow and
    /// plays grow1, the second turns grow into harvest and plays grow2.
    /// </summary>
    void plantStageAdvanced(PlantGrow.GrowthStage stage)
    {
        (stage == PlantGrow.GrowthStage.grow ? plantGrow01 : plantGrow02).Play();
        // Whoever explains what to do with it goes first.
        Delay(0, Wonder);
    }

    void Wonder()
    {
        if (!IsSpeaking && wonder.Comes())
            PlayVoiceOver(grown.Next());
    }

    void itemInCorrectBasket()
    {
        // Comes before the test for speech, so a right basket resets the corrections even when no
        // praise is heard.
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
        // PlantGameController raises 2 and 3; whatever is not 2 is taken for the harvest.
        if (phase == 2)
        {
            poof.Play();
            ExplainWatering();
        }
        else
        {
            ExplainHarvest();
        }
    }
}
