/*
 * Loads the voices and sounds of the game when it is built, and plays them by enum name. Each name
 * leads to a Variety, whose Next picks the take to play. Lines go through PlayVoiceOver of the
 * base class, while effects are played directly and remembered in latest, so that StopSFX can find
 * the take that was started. Looping effects need that call to end.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// All that is heard of the guinea pigs and their family. The phases ask for it by name; one line is spoken at a time.
/// </summary>
public sealed class GuineaPigGameSoundBank(SceneObject it) : GameSoundBank<GuineaPigGameSceneController>(it, "guineapigs")
{
    /// <summary>
    /// A new name also needs an entry in voiceOvers, or PlayVO throws when it looks it up.
    /// </summary>
    public enum VoiceOver
    {
        Intro, WashHands, WashHandsSong, PlayWithGuineaPig, PickUp, NiceChoice, Option, PlayOrSleep, PutToBed, Delight, WellDone,
        Ending,
    }

    public enum SoundEffect
    {
        RunningWater, BubblePop, Fart, Munch, Burp, Radio, DrinkWater, BrushingHair, BrushingTeeth, BallBounce, BlowBubbles,
        Confirm,
        ZorlaGiggle, KeltoGiggle,
    }

    /// <summary>
    /// Where Both is used, the number counts Zorla's takes, and Kelto's file has the next number:
    /// NiceChoice with 3 takes Zorla's three and then Kelto's NiceChoice4.
    /// </summary>
    readonly Dictionary<VoiceOver, Variety<AudioSource>> voiceOvers = new()
    {
        [VoiceOver.Intro] = Mouth(it, "Zorla").Ways("guineapigs/Intro", 2),
        [VoiceOver.WashHands] = Mouth(it, "Odrey").Ways("guineapigs/WashHands", 2),
        [VoiceOver.WashHandsSong] = new(Mouth(it, "Zorla").Music("guineapigs/WashHandsSong", loops: false)),
        [VoiceOver.PlayWithGuineaPig] = Mouth(it, "Zorla").Ways("guineapigs/PlayWithGuineaPig", 2),
        [VoiceOver.PickUp] = Mouth(it, "Zorla").Ways("guineapigs/PickUp", 2),
        [VoiceOver.NiceChoice] = Both(it, "guineapigs/NiceChoice", 3),
        [VoiceOver.Option] = Mouth(it, "Zorla").Ways("guineapigs/Option", 3),
        [VoiceOver.PlayOrSleep] = Mouth(it, "Zorla").Ways("guineapigs/PlayOrSleep", 2),
        [VoiceOver.PutToBed] = Mouth(it, "Odrey").Ways("guineapigs/PutToBed", 2),
        [VoiceOver.Delight] = Both(it, "guineapigs/Delight", 3),
        [VoiceOver.WellDone] = Both(it, "guineapigs/WellDone", 2),
        [VoiceOver.Ending] = Mouth(it, "Odrey").Ways("guineapigs/Ending", 2),
    };

    /// <summary>
    /// Water, bubbles and tooth brushing loop, so whoever starts them has to stop them. The rest
    /// end by themselves.
    /// </summary>
    readonly Dictionary<SoundEffect, Variety<AudioSource>> effects = new()
    {
        [SoundEffect.RunningWater] = new(it.Sound("games/water", loops: true)),
        [SoundEffect.BubblePop] = new(it.Sound("games/bubbles", loops: true)),
        [SoundEffect.Fart] = new(it.Sound("guineapigs/fart")),
        [SoundEffect.Munch] = new(it.Sound("guineapigs/munch")),
        [SoundEffect.Burp] = new(it.Sound("games/burp")),
        [SoundEffect.Radio] = new(it.Music("guineapigs/radio", loops: false)),
        [SoundEffect.DrinkWater] = new(it.Sound("guineapigs/drink")),
        [SoundEffect.BrushingHair] = new(it.Sound("guineapigs/brush")),
        [SoundEffect.BrushingTeeth] = new(it.Sound("guineapigs/teeth", loops: true)),
        [SoundEffect.BallBounce] = new(it.Sound("guineapigs/ball")),
        [SoundEffect.BlowBubbles] = new(it.Sound("guineapigs/blow")),
        [SoundEffect.Confirm] = new(it.Sound("games/right")),
        [SoundEffect.ZorlaGiggle] = new(it.Sounds("laughs/Zorla", 3)),
        [SoundEffect.KeltoGiggle] = new(it.Sounds("laughs/Kelto", 3)),
    };

    /// <summary>Some have several takes.</summary>
    readonly Dictionary<SoundEffect, AudioSource> latest = [];

    public readonly AudioSource tap = it.Sound("games/pop2", GuineaPigInteractablePanel.Tapped);
    public readonly AudioSource pickUp = it.Sound("games/pick-up", GuineaPigInteractableObject.PickedUp);

    readonly Variety<AudioSource> squeaks = new(it.Sounds("guineapigs/squeak", 3));

    /// <summary>For the first guinea pig in bed, for the second, and so on.</summary>
    readonly AudioSource[] counting = Mouth(it, "Zorla").Sounds("numbers/", 5);

    readonly SoundClip? lullaby = Resources.Sound("guineapigs/lullaby");

    /// <summary>Whoever speaks falls silent.</summary>
    public void PlayVO(VoiceOver voiceOver) => PlayVoiceOver(voiceOvers[voiceOver].Next());

    /// <summary>
    /// The take is stored before it plays, because asking the Variety again in StopSFX could give
    /// another one.
    /// </summary>
    public void PlaySFX(SoundEffect soundEffect) => (latest[soundEffect] = effects[soundEffect].Next()!).Play();

    /// <summary>
    /// Does nothing for an effect that has not been played yet. Only the take started last is
    /// stopped.
    /// </summary>
    public void StopSFX(SoundEffect soundEffect) => latest.GetValueOrDefault(soundEffect)?.Stop();

    /// <summary>
    /// Counts from 1: the first in bed gets counting[0], the fifth counting[4]. 0 or 6 would be out
    /// of range and throw.
    /// </summary>
    public void PlayCount(int count) => PlayAfterChime(counting[count - 1]);

    public void PlaySqueak() => squeaks.Next()!.Play();

    /// <summary>
    /// Takes over the music source of the base class, so the lullaby replaces the clip that was set
    /// there.
    /// </summary>
    public void PlayLullaby()
    {
        music.Clip = lullaby;
        music.Play();
    }

    /// <summary>The last way is Kelto's.</summary>
    static Variety<AudioSource> Both(SceneObject it, string path, int zorlas) =>
        new([.. Mouth(it, "Zorla").Sounds(path, zorlas), Mouth(it, "Kelto").Sound(path + (zorlas + 1))]);
}
