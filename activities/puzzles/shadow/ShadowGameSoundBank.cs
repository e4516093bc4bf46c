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

    public readonly AudioSource hint = it.Sound("shadow/hint", hintShown);
    public readonly AudioSource correct = it.Sound("shadow/correct", correctAnswerChosen);
    public readonly AudioSource incorrect = it.Sound("shadow/incorrect", wrongAnswerChosen);
    public readonly AudioSource bubblegrow = it.Sound("shadow/bubblegrow", answersGrow, PicturesCome);
    public readonly AudioSource bubbleshrink = it.Sound("shadow/bubbleshrink", answersShrink);
    public readonly AudioSource conceal = it.Sound("shadow/conceal", shadowConcealed);

    public readonly AudioSource pickUp = it.Sound("games/pick-up", ShadowOption.pictureTaken);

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

    readonly Variety<SoundClip?> instructions = Lines("shadow/shadowGameVO", "shadow/VOwhose", "shadow/VOguess");
    readonly Variety<SoundClip?> questions = Lines("shadow/VOnext", 4);
    readonly Variety<SoundClip?> comforts = Lines("shadow/VOtry", 3);
    readonly NowAndThen comforting = new(0, 1);
    Variety<SoundClip?> encouragements = Lines("shadow/VOlook", 4);
    readonly EverRarer reminder = new();

    protected override void StartListening()
    {
        base.StartListening();
        correctAnswerChosen += CorrectSelected;
        wrongAnswerChosen += Comfort;
        nextShadowShown += Ask;
        OnInactive += PlayEncouragement;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
    }

    protected override void GameStarted()
    {
        Say(shadowGameVO, instructions.Next());
        bubblegrow.PlayDelayed(FirstPicturesCome);
    }

    protected override void OnActivityComplete()
    {
        base.OnActivityComplete();
        ambience?.Stop();
        encouragements = Lines("shadow/VOagain", 2);
        Object.Add<IdleClock>().Idled += OnInactive.Raise;
    }

    /// <summary>Makes room for the name of what was found.</summary>
    void CorrectSelected()
    {
        reminder.Restart();
        StopVoiceOver();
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

    void PlayEncouragement()
    {
        if (!reminder.Comes())
            return;
        if (encouragements.Next() is not { } line)
        {
            Log.Warning("[ShadowGame]: Encouragement audio clip was not assigned");
            return;
        }
        Say(Encouragement, line);
    }
}
