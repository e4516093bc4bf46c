using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Shadow.ShadowGameController;

namespace QUIB.Activities.Shadow;

/// <summary>Zorla says one thing at a time; the name of what was found goes before all else.</summary>
public sealed class ShadowGameSoundBank(SceneObject it) : GameSoundBank<ShadowGameSceneController>(it, "shadow")
{
    /// <summary>Seconds from a new shadow to the pictures.</summary>
    const float PicturesCome = 2;

    /// <summary>At the start they come sooner.</summary>
    const float FirstPicturesCome = 1.2f;

    public readonly AudioSource hint = it.Sound("shadow/hint", play => hintShown += play, play => hintShown -= play);
    public readonly AudioSource correct = it.Sound("shadow/correct",
        play => correctAnswerChosen += play, play => correctAnswerChosen -= play);
    public readonly AudioSource incorrect = it.Sound("shadow/incorrect",
        play => wrongAnswerChosen += play, play => wrongAnswerChosen -= play);
    public readonly AudioSource bubblegrow = it.Sound("shadow/bubblegrow",
        play => answersGrow += play, play => answersGrow -= play, PicturesCome);
    public readonly AudioSource bubbleshrink = it.Sound("shadow/bubbleshrink",
        play => answersShrink += play, play => answersShrink -= play);
    public readonly AudioSource conceal = it.Sound("shadow/conceal",
        play => shadowConcealed += play, play => shadowConcealed -= play);

    public readonly AudioSource pickUp =
        it.Sound("games/pick-up", play => ShadowOption.pictureTaken += play, play => ShadowOption.pictureTaken -= play);

    // Of what stands around, when it is touched.
    public readonly AudioSource rustle = it.Sound("games/paper");
    public readonly AudioSource crackle = it.Sound("shadow/crackle");

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource shadowGameVO = it.Sound("shadow/shadowGameVO");

    public readonly AudioSource AnimZorlaLaugh01 = it.Sound("shadow/AnimZorlaLaugh01");

    /// <summary>What is heard of the picture that casts the shadow now; the game plays it.</summary>
    public readonly AudioSource CMSAudioSource = it.Child("CMSAudioSource").Add<AudioSource>();

    /// <summary>For a child who has not touched the screen for a while.</summary>
    public readonly AudioSource Encouragement = it.Child("Encouragement").Add<AudioSource>();

    /// <summary>Questions and comfort between the answers.</summary>
    readonly AudioSource talk = it.Child("Talk").Add<AudioSource>();

    readonly Variety<SoundClip?> instructions = Lines("shadowGameVO", "VOwhose", "VOguess");
    readonly Variety<SoundClip?> questions = Lines("VOnext1", "VOnext2", "VOnext3", "VOnext4");
    readonly Variety<SoundClip?> comforts = Lines("VOtry1", "VOtry2", "VOtry3");
    readonly NowAndThen comforting = new(0, 1);
    Variety<SoundClip?> encouragements = Lines("VOlook1", "VOlook2", "VOlook3", "VOlook4");
    uint timesIdle;

    protected override void StartListening()
    {
        base.StartListening();
        correctAnswerChosen += CorrectSelected;
        wrongAnswerChosen += Comfort;
        nextShadowShown += Ask;
        OnInactive += PlayEncouragement;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
    }

    protected override void StopListening()
    {
        base.StopListening();
        correctAnswerChosen -= CorrectSelected;
        wrongAnswerChosen -= Comfort;
        nextShadowShown -= Ask;
        OnInactive -= PlayEncouragement;
        SkeletalAnimationEvent.OnPlaySkeletalEvent -= HandleSkeletalSound;
    }

    protected override void GameStarted()
    {
        shadowGameVO.Clip = instructions.Next();
        Say(shadowGameVO);
        bubblegrow.PlayDelayed(FirstPicturesCome);
    }

    protected override void OnActivityComplete()
    {
        base.OnActivityComplete();
        ambience?.Stop();
        encouragements = Lines("VOagain");
    }

    /// <summary>Makes room for the name of what was found.</summary>
    void CorrectSelected()
    {
        timesIdle = 0;
        Hush();
    }

    void Comfort()
    {
        if (comforting.Comes())
            Say(talk, comforts.Next());
    }

    void Ask()
    {
        Say(talk, questions.Next());
        bubblegrow.PlayDelayed(PicturesCome);
    }

    void HandleSkeletalSound(string name)
    {
        if (name == "Zorla_Laugh")
            AnimZorlaLaugh01.Play();
    }

    /// <summary>Comes the first, second, fourth, eighth time, and so on: who only looks on shall not be talked at.</summary>
    void PlayEncouragement()
    {
        if (!BitOperations.IsPow2(++timesIdle))
            return;
        if (encouragements.Next() is not { } line)
        {
            Log.Warning("[ShadowGame]: Encouragement audio clip was not assigned");
            return;
        }
        Log.Info("[ShadowGame]: Playing Encouragement voice-over.");
        Say(Encouragement, line);
    }

    void Say(AudioSource voice, SoundClip? line)
    {
        voice.Clip = line;
        Say(voice);
    }

    void Say(AudioSource voice)
    {
        Hush();
        voice.Play();
    }

    void Hush()
    {
        foreach (var voice in new[] { shadowGameVO, Encouragement, talk })
            voice.Stop();
    }

    static Variety<SoundClip?> Lines(params string[] names) => new([.. names.Select(name => Resources.Sound("shadow/" + name))]);
}
