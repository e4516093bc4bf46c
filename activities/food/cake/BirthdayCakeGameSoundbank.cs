/*
 * Turns what happens in the stages of the cake into sounds and spoken lines. Some sounds are
 * handed their signal where they are declared; StartListening ties the other signals straight to
 * Play and Stop or to handlers that choose a line, check a stage or change several sounds
 * together. Effects play on their own sources, while Zorla's lines go through PlayVoiceOver, and
 * the names of ingredients and tools share one source. SceneStarted adds the greeting, which
 * answers no signal but a delay.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// The sounds of the kitchen, and what Zorla says. Her words for things wait until she has nothing else to say.
/// </summary>
/// <param name="it">The bank's own object.</param>
/// <param name="flavour">Of today's cake, by which she greets.</param>
public sealed class BirthdayCakeGameSoundbank(SceneObject it, string flavour)
    : GameSoundBank<BirthdayCakeGameSceneController>(it, "cake")
{
    /// <summary>Zorla speaks once she is there.</summary>
    const float SecondsToEnter = 1.2f;
    /// <summary>
    /// Counted from the start of the laugh, because ZoomOutBegins plays it and sets the delay in
    /// the same call.
    /// </summary>
    const float PraiseAfterLaugh = 1.7f;

    public readonly AudioSource pickup = it.Sound("cake/pickup");
    public readonly AudioSource placeInBowl = it.Sound("cake/placeInBowl");
    /// <summary>
    /// Has two causes: the signal given here, and IngredientMissed, which plays it directly.
    /// </summary>
    public readonly AudioSource comeBack = it.Sound("games/swoosh", BirthdayCakeDecorationStage.ZoomInBegins);
    public readonly AudioSource nudge = it.Sound("cake/nudge", Nudge.Heard);
    public readonly AudioSource beside = it.Sound("games/pop", BirthdayCakeDecorationStage.TappedBeside);
    /// <summary>
    /// Loops, so each way out of stirring has to stop it: IngredientMixingComplete does, and so
    /// does MixingEnds.
    /// </summary>
    public readonly AudioSource mix = it.Sound("cake/mix", loops: true);
    /// <summary>
    /// Serves as the sign of success beyond the bowl too: after pouring, for a right turn of the
    /// oven knob and when decorating is complete.
    /// </summary>
    public readonly AudioSource mixedIn = it.Sound("games/right");
    public readonly AudioSource pour = it.Sound("cake/pour", BrithdayCakePouringStage.BatterPouringBegins);
    /// <summary>
    /// Loads icingUse00 to icingUse08. The first opens a line of icing and the other eight follow
    /// while it is drawn, so the order matters.
    /// </summary>
    public readonly AudioSource[] icingUse = [.. Enumerable.Range(0, 9).Select(i => it.Sound($"cake/icingUse0{i}"))];
    public readonly AudioSource[] decorationUse = [.. Enumerable.Range(0, 4).Select(i => it.Sound($"cake/decorationUse0{i}"))];
    public readonly AudioSource timerTurn = it.Sound("cake/timerTurn", BirthdayCakeTimerStage.TimerDraggingBegins);
    public readonly AudioSource timerTick = it.Sound("games/tick", BirthdayCakeTimerStage.TimerTicks);
    public readonly AudioSource timerCountdown = it.Sound("cake/timerCountdown");
    public readonly AudioSource timerDone = it.Sound("games/ding");
    public readonly AudioSource clearCake = it.Sound("cake/clearCake", BirthdayCakeDecorationStage.CakeCleared);
    public readonly AudioSource cakeShown = it.Music("games/tada", loops: false);
    public readonly AudioSource Zorla_Laugh = it.Sound("cake/Zorla_Laugh");
    public readonly AudioSource giggle = it.Sound("cake/giggle", ZorlaBakes.Tickled);

    /// <summary>
    /// The flavour ends the resource name: "lemon" would ask for cake/VOhelpZorlaCake-lemon, so a
    /// new flavour needs a recording named to match.
    /// </summary>
    public readonly AudioSource VOhelpZorlaCake = it.Sound("cake/VOhelpZorlaCake-" + flavour);
    public readonly AudioSource VOclear = it.Sound("cake/VOclear");
    readonly Variety<AudioSource> VOmixIngredients = TwoWays(it, "VOmixIngredients");
    readonly Variety<AudioSource> VOpour = TwoWays(it, "VOpour");
    readonly Variety<AudioSource> VOsetTimer = TwoWays(it, "VOsetTimer");
    readonly Variety<AudioSource> VOsetOven = TwoWays(it, "VOsetOven");
    readonly Variety<AudioSource> VOdecorate = TwoWays(it, "VOdecorate");
    readonly Variety<AudioSource> VObaking = TwoWays(it, "VObaking");

    /// <summary>
    /// Starts without a recording, unlike the sources above; Name supplies one for each word. It
    /// sits on a child object of its own.
    /// </summary>
    readonly AudioSource word = it.Child("word").Add<AudioSource>();
    readonly Variety<AudioSource> stir = new(it.Sounds("cake/VOstir", 3));
    readonly Variety<AudioSource> stirFirst = new(it.Sounds("cake/VOstirFirst", 2));
    readonly Variety<AudioSource> praise = new(it.Sounds("cake/VOpraise", 4));
    readonly Variety<AudioSource> admiration = new(it.Sounds("cake/VOadmire", 3));

    /// <summary>
    /// The keys are the strings that CakeHelp.Helps sends, except that RepeatTimer looks up "timer"
    /// itself. A new kind of help needs its entry here first, since looking up a missing key
    /// throws.
    /// </summary>
    readonly Dictionary<string, Variety<AudioSource>> help = new()
    {
        ["mix"] = new(it.Sounds("cake/VOhelpMix", 2)), ["stir"] = new(it.Sounds("cake/VOhelpStir", 2)),
        ["pour"] = new(it.Sounds("cake/VOhelpPour", 2)),
        ["oven"] = new(it.Sounds("cake/VOhelpOven", 2)),
        ["timer"] = new(it.Sounds("cake/VOhelpTimer", 2)), ["icing"] = new(it.Sounds("cake/VOhelpIcing", 2)),
        ["stamp"] = new(it.Sounds("cake/VOhelpStamp", 2)),
        ["ready"] = new(it.Sounds("cake/VOhelpReady", 1)), ["finish"] = new(it.Sounds("cake/VOhelpFinish", 1)),
    };

    /// <summary>Whether something still has to be stirred in: what Zorla says about a refused ingredient depends on it.</summary>
    public required BirthdayCakeMixingStage mixing;

    /// <summary>
    /// Method groups such as pickup.Play are bound to the source held at this moment, so the fields
    /// must be filled before; their initializers see to that.
    /// </summary>
    protected override void StartListening()
    {
        base.StartListening();
        HintButtonController.hintClicked += RepeatTimer;
        BirthdayCakeIngredient.Touched += NameIngredient;
        BirthdayCakeMixingStage.MixingSceneBegins += MixingBegins;
        BirthdayCakeMixingStage.IngredientDraggingBegins += pickup.Play;
        BirthdayCakeMixingStage.IngredientAdded += IngredientAdded;
        BirthdayCakeMixingStage.IngredientMissed += IngredientMissed;
        BirthdayCakeMixingStage.IngredientMixingBegins += mix.Play;
        BirthdayCakeMixingStage.IngredientMixingComplete += mix.Stop;
        BirthdayCakeMixingStage.IngredientMixedIn += IngredientMixedIn;
        BirthdayCakeMixingStage.StageComplete += MixingEnds;
        BrithdayCakePouringStage.PouringStageBegins += PouringStageBegins;
        BrithdayCakePouringStage.BowlTaken += pickup.Play;
        BrithdayCakePouringStage.BatterPouringEnds += PouringEnds;
        BirthdayCakeTimerStage.TimerSceneBegins += TimerBegins;
        BirthdayCakeTimerStage.TimerDragginDone += TimerDone;
        BirthdayCakeTimerStage.TimerCoutndownComplete += CountdownComplete;
        BirthdayCakeOvenStage.OvenSceneBegins += OvenBegins;
        BirthdayCakeOvenStage.StageComplete += OvenIsSet;
        BirthdayCakeOvenKnobGroup.CycleOvenKnobCompleted += KnobTurned;
        BirthdayCakeDecorationStage.DecorationStageBegins += DecorationBegins;
        BirthdayCakeDecorationStage.ToolSelected += pickup.Play;
        BirthdayCakeDecorationStage.ToolChosen += NameTool;
        BirthdayCakeDecorationStage.IcingDragStarted += icingUse[0].Play;
        BirthdayCakeDecorationStage.IcingDragContinues += IcingContinues;
        BirthdayCakeDecorationStage.CakeDecorationPlaced += DecorationPlaced;
        BirthdayCakeDecorationStage.ZoomOutBegins += ZoomOutBegins;
        BirthdayCakeDecorationStage.StageComplete += mixedIn.Play;
        ClearButton.Asks += AskToClear;
        CakeHelp.Helps += Help;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
    }

    /// <summary>
    /// The delay of 1.2 seconds equals the intro stage's 1 second before Zorla enters plus the 0.2
    /// until she becomes visible. Change these together, or she speaks unseen or late.
    /// </summary>
    protected override void SceneStarted()
    {
        base.SceneStarted();
        // Whoever comes back to a cake on the table has baked it.
        if (KeptCake.Reached != KeptCake.Stage.Decorating)
            Delay(SecondsToEnter, Greet);
    }

    void Greet() => PlayVoiceOver(VOhelpZorlaCake);

    // Mixing

    void MixingBegins() => PlayVoiceOver(VOmixIngredients.Next());

    /// <summary>
    /// The drop is heard in any case, but the call to stir comes only while amountToMix is above
    /// zero.
    /// </summary>
    void IngredientAdded()
    {
        placeInBowl.Play();
        if (mixing.amountToMix > 0)
            PlayVoiceOver(stir.Next());
    }

    /// <summary>
    /// With batter still to be stirred, the refusal is explained by a stirFirst line; at zero the
    /// ingredient only swishes back.
    /// </summary>
    void IngredientMissed()
    {
        comeBack.Play();
        if (mixing.amountToMix > 0)
            PlayVoiceOver(stirFirst.Next());
    }

    void IngredientMixedIn()
    {
        mixedIn.Play();
        PlayVoiceOver(praise.Next());
    }

    // The spoon may still be in the child's hand.
    void MixingEnds() => mix.Stop();

    // Baking

    void PouringStageBegins() => PlayVoiceOver(VOpour.Next());

    void PouringEnds() => mixedIn.Play();

    void TimerBegins() => PlayVoiceOver(VOsetTimer.Next());

    /// <summary>
    /// Swaps the sound of winding for that of the countdown, which then runs until
    /// CountdownComplete stops it. The baking line is spoken over it.
    /// </summary>
    void TimerDone()
    {
        timerCountdown.Play();
        timerTurn.Stop();
        PlayVoiceOver(VObaking.Next());
    }

    /// <summary>
    /// The countdown's recording may outlast the countdown itself, so it is cut off as the bell
    /// rings.
    /// </summary>
    void CountdownComplete()
    {
        timerDone.Play();
        timerCountdown.Stop();
    }

    void OvenBegins() => PlayVoiceOver(VOsetOven.Next());

    /// <summary>
    /// A right turn borrows the success sound and any other the timer's tick, so replacing either
    /// recording changes the oven as well.
    /// </summary>
    void KnobTurned(bool isRight) => (isRight ? mixedIn : timerTick).Play();

    /// <summary>
    /// The oven has no countdown, so the bell rings at once and the baking line falls into the 3
    /// seconds that the game controller waits before decorating.
    /// </summary>
    void OvenIsSet()
    {
        timerDone.Play();
        PlayVoiceOver(VObaking.Next());
    }

    /// <summary>The other stages show something when the child asks for help.</summary>
    void RepeatTimer()
    {
        // The pattern fails on null as well, so the hint stays silent when no timer stage is
        // found, and also once the timer is wound up.
        if (Scenes.Find<BirthdayCakeTimerStage>() is { IsWoundUp: false })
            PlayVoiceOver(help["timer"].Next());
    }

    // Decorating

    void DecorationBegins() => PlayVoiceOver(VOdecorate.Next());

    /// <summary>
    /// Leaves out index 0, which belongs to the start of the line, and picks from 1 to 8.
    /// </summary>
    void IcingContinues() => PlayRandomAudio(icingUse[1..]);

    void DecorationPlaced() => PlayRandomAudio(decorationUse);

    /// <summary>
    /// Silences the line being spoken first, so that it does not run into the fanfare and the
    /// laugh; the admiration follows 1.7 seconds later.
    /// </summary>
    void ZoomOutBegins()
    {
        StopVoiceOver();
        cakeShown.Play();
        Zorla_Laugh.Play();
        Delay(PraiseAfterLaugh, Admire);
    }

    void Admire() => PlayVoiceOver(admiration.Next());

    void AskToClear() => PlayVoiceOver(VOclear);

    void Help(string what) => PlayVoiceOver(help[what].Next());

    /// <summary>While somebody speaks it has no name, and the touch is heard all the same.</summary>
    void NameIngredient(BirthdayCakeIngredient ingredient)
    {
        // Asked before Name is called, so the answer concerns speech already under way and not the
        // word about to be said.
        if (IsSpeaking)
            pickup.Play();
        Name(ingredient.Word);
    }

    /// <summary>
    /// Needs no pickup sound of its own, as ToolSelected is tied to that.
    /// </summary>
    void NameTool(BirthdayCakeDecorationTool tool) => Name(tool.Word);

    void Name(string sound)
    {
        // Ingredients and tools have an empty Word unless one is set; those stay unnamed and no
        // recording is looked up. The inner call goes to the overload with two arguments, so this
        // does not call itself.
        if (sound != "")
            Name(word, Resources.Sound(sound));
    }

    /// <summary>
    /// Static because field initializers call it, and they cannot use instance methods. "VOpour"
    /// gives cake/VOpour and cake/VOpour2, so both recordings are expected.
    /// </summary>
    static Variety<AudioSource> TwoWays(SceneObject it, string line) => new(it.Sound("cake/" + line), it.Sound($"cake/{line}2"));

    /// <summary>
    /// Other cues are ignored. The check also covers the laugh that ZoomOutBegins started, since
    /// both use the same source.
    /// </summary>
    public void HandleSkeletalSound(string cue)
    {
        // One laugh at a time: each jump and each laugh sends its own.
        if (cue == "Zorla_Laugh" && !Zorla_Laugh.IsPlaying)
            Zorla_Laugh.Play();
    }
}
