/*
 * Turns the signals of the tree game into sound. Effects such as getItem are tied to their signal
 * as the fields are built, while spoken lines go through handlers that StartListening subscribes
 * and that decide whether a line is due. The gameactive flag, set in SceneStarted and cleared when
 * the congratulations begin or the activity completes, holds back only Bramwick's remarks on
 * looking up.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>What is heard in the tree: who lives there, and Kelto and his father at its foot.</summary>
public sealed class TreetopGameSoundBank(SceneObject it) : GameSoundBank<TreetopGameSceneController>(it, "treetop")
{
    const float InstructionDelay = 2;
    const float ThanksDelay = 0.5f;

    public readonly AudioSource getItem = it.Sound("treetop/getItem", TreetopGameController.itemCollected);
    /// <summary>
    /// Filled is raised by TreetopSlot.Fill and again when a toy lands beside Kelto, so this is
    /// heard in both phases.
    /// </summary>
    public readonly AudioSource land = it.Sound("treetop/land", TreetopSlot.Filled);
    public readonly AudioSource KeltoCry = Mouth(it, "Kelto").Sound("treetop/KeltoCry");
    public readonly AudioSource VOkeltostoys = Mouth(it, "Bramwick").Sound("treetop/VOkeltostoys");

    /// <summary>
    /// Keyed by the name that OnSurpriseCollected receives: "Treetop_Owl" finds the sound
    /// "treetop/SurpriseOwl".
    /// </summary>
    readonly Dictionary<string, AudioSource> surprises = new[] { "Chicken", "Iguana", "Owl", "Gribble", "Snail", "Turtle" }
        .ToDictionary(animal => "Treetop_" + animal, animal => it.Sound("treetop/Surprise" + animal));

    readonly AudioSource bramwick = Mouth(it, "Bramwick").Child("Talk").Add<AudioSource>();
    readonly AudioSource kelto = Mouth(it, "Kelto").Child("Talk").Add<AudioSource>();
    readonly Variety<SoundClip?> instructions = Lines("treetop/VOkeltostoys", "treetop/VOkeltostoys2", "treetop/VOkeltostoys3");
    readonly Variety<SoundClip?> looks = Lines("treetop/Bramwick0", 5);
    readonly Variety<SoundClip?> thanks = Lines("treetop/VOfound", 3);
    readonly Variety<SoundClip?> encouragements = Lines("treetop/VOlook", 3);
    readonly Variety<SoundClip?> reunions = Lines("treetop/VOreunited", 3);
    readonly NowAndThen thanking = new(0, 1);
    readonly EverRarer looking = new();
    readonly EverRarer reminder = new();
    bool gameactive;

    protected override void StartListening()
    {
        base.StartListening();
        TreetopGameController.itemCollected += Thank;
        TreetopGameController.OnInactivity += Encourage;
        TreetopFamily.Reunited += Rejoice;
        HiddenItemController.surpriseCollected += OnSurpriseCollected;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
        CongratulationsScreen.CongratulationIntro += StopLooking;
    }

    protected override void SceneStarted()
    {
        base.SceneStarted();
        KeltoCry.Play();
        Say(VOkeltostoys, instructions.Next(), InstructionDelay);
        gameactive = true;
    }

    protected override void OnActivityComplete()
    {
        base.OnActivityComplete();
        StopLooking();
    }

    void StopLooking() => gameactive = false;

    void Thank()
    {
        reminder.Restart();
        // Comes is asked first, so it is consulted for each toy found, even while somebody speaks.
        if (thanking.Comes() && !IsSpeaking)
            Say(kelto, thanks.Next(), ThanksDelay);
    }

    void Rejoice() => Say(kelto, reunions.Next());

    void Encourage()
    {
        if (reminder.Comes())
            Say(bramwick, encouragements.Next());
    }

    void OnSurpriseCollected(string name)
    {
        Log.Note("TreetopGameSoundBank.OnSurpriseCollected :: " + name);
        // A name without an entry stays silent.
        surprises.GetValueOrDefault(name)?.Play();
    }

    void HandleSkeletalSound(string cue)
    {
        // Comes stands last, so looking is asked only when a remark could really be spoken; a cue
        // that falls into other speech leaves it untouched.
        if (gameactive && cue == "BramwickLookUp" && !IsSpeaking && looking.Comes())
            Say(bramwick, looks.Next());
    }
}
