/*
 * Plays the park's sounds through sources that are made once, in the constructor. Spoken
 * suggestions share one source, while each member of the family has another, so two people can be
 * heard together but one voice holds one line at a time. The methods differ in what they give way
 * to: a suggestion, the visitor's own voice, or anybody's. The newest bank is reached through the
 * static Instance, from its construction until it is destroyed.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>The sounds of the park. Visitors and dinosaurs ask for theirs; each of the family has a voice of their own.</summary>
public sealed class DinoParkSoundBank : GameSoundBank<DinoParkSceneController>
{
    const float WelcomeDelay = 0.8f;

    static DinoParkSoundBank? instance;

    public readonly AudioSource grunt;
    public readonly AudioSource slide;
    public readonly AudioSource swing;
    public readonly AudioSource spring;
    public readonly AudioSource land;
    public readonly AudioSource _mudSplash;

    readonly Variety<AudioSource> roars;
    readonly Variety<SoundClip?> welcomes = Lines("dinopark/VOwelcome", 2);
    readonly Variety<SoundClip?> rides = Lines("dinopark/VOride", 3);
    readonly Variety<SoundClip?> ways = Lines("dinopark/VOpark", 2);
    readonly Variety<SoundClip?> greeters = Lines("dinopark/VOgreet", 2);
    /// <summary>
    /// Carries the welcome and the suggestions. Zorla's answers to a touch come from her own entry
    /// in voices instead.
    /// </summary>
    readonly AudioSource talk;
    readonly AudioSource pop;
    readonly Dictionary<string, FamilyVoice> voices;

    public DinoParkSoundBank(SceneObject it) : base(it, "dinopark")
    {
        (grunt, slide, swing) = (it.Sound("dinopark/grunt"), it.Sound("dinopark/slide"), it.Sound("dinopark/swing"));
        (spring, land, _mudSplash) = (it.Sound("dinopark/spring"), it.Sound("dinopark/land"), it.Sound("dinopark/mudSplash"));
        roars = new(it.Sound("dinopark/roar"), it.Sound("dinopark/roar2"));
        (talk, pop) = (it.Child("Talk").Add<AudioSource>(), it.Sound("games/pop3"));
        // Keyed by the names that the scene gives its visitors as characterName; Play looks them
        // up here.
        voices = DinoParkScene.Family.ToDictionary(name => name, name => new FamilyVoice(it, name));
        instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A newer bank may already have taken the place, and then it must stay.
        if (instance == this)
            instance = null;
    }

    public static new DinoParkSoundBank? Instance => instance.OrNone();

    public void PlayDinoRoar() => roars.Next()!.Play();

    public void PlayMudSplash() => _mudSplash.Play();

    /// <summary>Whoever is touched answers at once, but nobody talks Zorla down while she says what there is to do.</summary>
    public void PlaySelectedSFX(DinoParkCharacter visitor)
    {
        // During the welcome, for example, a tap on Zorla gives a pop, so the child still gets an
        // answer and the words stay clear.
        if (IsSpeaking)
            pop.Play();
        else
            Play(visitor, voice => voice.Selected.Next());
    }

    public void PlayExcitementSFX(DinoParkCharacter visitor) => Play(visitor, voice => voice.Excited, interrupts: false);

    public void PlayGiggleSFX(DinoParkCharacter visitor) => Play(visitor, voice => voice.Giggles.Next(), interrupts: false);

    /// <summary>Nobody has asked for it, so it cuts nobody off.</summary>
    public void PlayAweSFX(DinoParkCharacter visitor)
    {
        // One test for the whole family: while Odrey marvels, Kelto asks in vain. His line is
        // dropped, not put off.
        if (!IsSpeaking && !voices.Values.Any(voice => voice.Source.IsPlaying))
            Play(visitor, voice => voice.Awe);
    }

    // What Zorla suggests

    public void SuggestRide() => Say(talk, rides.Next());

    public void SuggestWay() => Say(talk, ways.Next());

    public void SuggestGreeter() => Say(talk, greeters.Next());

    protected override void SceneStarted()
    {
        base.SceneStarted();
        // The pause lets the scene appear first. The tests wait a full second after entering and
        // count on the welcome being under way by then.
        Say(talk, welcomes.Next(), WelcomeDelay);
    }

    /// <summary>Visitors from elsewhere are silent.</summary>
    /// <param name="interrupts">Whether it may cut off what the same voice is saying.</param>
    void Play(DinoParkCharacter visitor, Func<FamilyVoice, SoundClip?> choose, bool interrupts = true)
    {
        // The second half reads as one condition, since && binds before ||: a voice that is busy
        // is left alone only if the caller may not interrupt. The clip is chosen after this check,
        // so a refused call uses up no line of the Variety.
        if (!voices.TryGetValue(visitor.characterName, out var voice) || !interrupts && voice.Source.IsPlaying)
            return;
        voice.Source.Clip = choose(voice);
        voice.Source.Play();
    }

    sealed class FamilyVoice(SceneObject bank, string name)
    {
        public readonly AudioSource Source = bank.Child(name).Add<AudioSource>();
        public readonly Variety<SoundClip?> Selected = Lines("dinopark/selected" + name, 2);
        public readonly Variety<SoundClip?> Giggles = Lines("laughs/" + name, 2);
        /// <summary>
        /// The two children take a third laugh, such as laughs/Zorla3, and the others a recording
        /// of their own. It is a single clip, so it does not change from time to time as Selected
        /// and Giggles do.
        /// </summary>
        public readonly SoundClip? Excited =
            Resources.Sound(name is "Zorla" or "Kelto" ? $"laughs/{name}3" : "dinopark/excited" + name);
        public readonly SoundClip? Awe = Resources.Sound("dinopark/awe" + name);
    }
}
