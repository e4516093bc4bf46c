using Engine;
using QUIB.Framework;
using static QUIB.Activities.Difference.DifferenceGameController;

namespace QUIB.Activities.Difference;

/// <summary>One voice at a time: what was found goes before all else.</summary>
public sealed class DifferenceGameSoundBank(SceneObject it) : GameSoundBank<DifferenceGameSceneController>(it, "difference")
{
    /// <summary>The pictures are seen first, then Zorla explains.</summary>
    const float InstructionDelay = 2;

    /// <summary>After the sound of a find.</summary>
    const float NameDelay = 0.3f;

    public readonly AudioSource wrong = it.Sound("difference/wrong", ClickImage.incorrectDifferenceSelected);

    public readonly AudioSource hint = it.Sound("difference/hint", hintShown);
    public readonly AudioSource complete = it.Sound("difference/complete", allFound, after: 0.4f);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOdifference = it.Sound("difference/VOdifference");

    /// <summary>For a child who has not touched the screen for a while.</summary>
    public readonly AudioSource Encouragement = it.Child("Encouragement").Add<AudioSource>();

    /// <summary>Names what was found, and comforts.</summary>
    readonly AudioSource talk = it.Child("Talk").Add<AudioSource>();

    readonly Variety<AudioSource> finds = new(it.Sounds("difference/difference0", 5));
    readonly Variety<SoundClip?> instructions = Lines("difference/VOdifference", "difference/VOtwo", "difference/VOchanged");
    readonly Variety<SoundClip?> comforts = Lines("difference/VOsame", 3);
    readonly NowAndThen comforting = new(1, 3);
    Variety<SoundClip?> EncouragementClips = Lines("difference/VOlook", 5);
    readonly EverRarer reminder = new();

    protected override void StartListening()
    {
        base.StartListening();
        ClickImage.incorrectDifferenceSelected += Comfort;
        differenceSelected += DifferenceSelected;
        thingNamed += SayName;
        OnInactive += PlayEncouragement;
    }

    protected override void GameStarted() => Say(VOdifference, instructions.Next(), InstructionDelay);

    protected override void OnActivityComplete()
    {
        base.OnActivityComplete();
        EncouragementClips = Lines("difference/VOagain", 2);
        Object.Add<IdleClock>().Idled += OnInactive.Raise;
    }

    void DifferenceSelected(int count)
    {
        Log.Note($"DifferenceGameSoundBank.differenceSelected :: {count}");
        reminder.Restart();
        finds.Next()!.Play();
    }

    void SayName(SoundClip name) => Say(talk, name, NameDelay);

    /// <summary>Not while anybody speaks: wild fingers shall not cut every word short.</summary>
    void Comfort()
    {
        if (!IsSpeaking && comforting.Comes())
            Say(talk, comforts.Next(), NameDelay);
    }

    void PlayEncouragement()
    {
        if (!reminder.Comes() || IsSpeaking)
            return;
        if (EncouragementClips.Next() is not { } line)
        {
            Log.Warning("[Differences]: Encouragement AudioSource/clip was not assigned");
            return;
        }
        Say(Encouragement, line);
    }
}
