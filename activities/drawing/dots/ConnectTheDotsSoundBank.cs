using Engine;
using QUIB.Framework;
using static QUIB.Activities.Dots.ConnectTheDotsGameController;

namespace QUIB.Activities.Dots;

/// <summary>Counts along, each dot a note higher, and says one thing at a time.</summary>
public sealed class ConnectTheDotsSoundBank(SceneObject it) : GameSoundBank<ConnectTheDotsGameSceneController>(it, "dots")
{
    const int MostCounted = 20;
    const float InstructionDelay = 0.8f;
    const float EncouragementAfter = 2;

    /// <summary>Half tones of the scale that the dots play. After its highest note they go down again.</summary>
    static readonly int[] Scale = [0, 2, 4, 5, 7, 9, 11, 12, 14, 16, 17, 19, 21];

    public readonly AudioSource dotDrag = it.Sound("dots/dotDrag", dotDragBegins);
    public readonly AudioSource dotConnected = it.Sound("dots/dotConnected");
    public readonly AudioSource imageReveal = it.Sound("dots/imageReveal");
    public readonly AudioSource nextRound = it.Sound("dots/nextRound", nextRoundBegins);
    public readonly AudioSource tap = it.Sound("dots/tap", boardTouched);
    public readonly AudioSource slip = it.Sound("dots/slip", otherDotTouched);

    /// <summary>What a picture says itself.</summary>
    public readonly AudioSource call = it.Child("call").Add<AudioSource>();

    public readonly AudioSource VOCounting = it.Child("VOCounting").Add<AudioSource>();
    public readonly AudioSource VOHint = it.Child("VOHint").Add<AudioSource>();
    public readonly AudioSource VOOnboarding = it.Child("VOOnboarding").Add<AudioSource>();
    public readonly AudioSource VOEncouragement = it.Child("VOEncouragement").Add<AudioSource>();

    readonly SoundClip?[] countingClips =
        [.. Enumerable.Range(1, MostCounted).Select(number => Resources.Sound("numbers/" + number))];
    readonly Variety<SoundClip?> hintClips = Lines("dots/VOhint0", 4);
    readonly Variety<SoundClip?> onboardingClips = Lines("dots/VOonboarding0", 3);

    /// <summary>After a dot whose turn has not come.</summary>
    readonly Variety<SoundClip?> encouragementClips = Lines("dots/VOencourage0", 3);

    /// <summary>After a picture without a name.</summary>
    readonly Variety<SoundClip?> praise = Lines("dots/VOencouragement0", 3);

    readonly NowAndThen encouraging = new(0, 2);

    /// <summary>Since a finger last drew.</summary>
    int hints;

    protected override void StartListening()
    {
        base.StartListening();
        dotDragBegins += DragBegins;
        countDotConnected += DotConnected;
        OnImageRevealBegin += ImageRevealBegins;
        OnInactive += Hint;
        OnGameStart += Explain;
        otherDotTouched += Encourage;
        LivePicture.called += Call;
    }

    public void PlayCountingVO(int count)
    {
        if (count >= 1 && count <= countingClips.Length)
            Say(VOCounting, countingClips[count - 1]);
    }

    public void PlayEncouragementVO() => Say(VOEncouragement, encouragementClips.Next());

    void Explain() => Say(VOOnboarding, onboardingClips.Next(), InstructionDelay);

    void DragBegins() => hints = 0;

    void DotConnected(int count)
    {
        dotDrag.Pause();
        var highest = Scale.Length - 1;
        var note = highest - Math.Abs(highest - (count - 1) % (2 * highest));
        dotConnected.Pitch = MathF.Pow(2, Scale[note] / 12f);
        dotConnected.Play();
        PlayCountingVO(count);
    }

    /// <summary>The last number is said before the picture gets its name.</summary>
    void ImageRevealBegins(bool hasItemAudio)
    {
        dotDrag.Stop();
        imageReveal.Play();
        if (!hasItemAudio)
            Delay(EncouragementAfter, Praise);
    }

    void Praise() => Say(VOEncouragement, praise.Next());

    /// <summary>Less and less often, then not any more: perhaps nobody is there.</summary>
    void Hint()
    {
        if (!IsSpeaking && ++hints is 1 or 2 or 4 or 7)
            Say(VOHint, hintClips.Next());
    }

    void Encourage()
    {
        if (encouraging.Comes())
            PlayEncouragementVO();
    }

    void Call(string sound)
    {
        call.Clip = Resources.Sound(sound);
        call.Play();
    }
}
