/*
 * Ties the signals of the felt game to sounds and decides when a voice speaks. Effects hang
 * directly on a signal, while speech passes through Encourage and Praise, which may stay silent.
 * The controller raises PeriodicalVO again and again, and isPlaying lets it lead to speech at most
 * once until the child does something new.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>What is heard at the felt board.</summary>
public sealed class FuzzyFeltSoundBank(SceneObject it) : GameSoundBank<FuzzyFeltSceneController>(it, "felt")
{
    /// <summary>
    /// Compared with the controller's count, which includes pieces restored from the last visit.
    /// </summary>
    const int PiecesOfAFullPicture = 7;
    const float SecondsUntilWelcome = 0.8f;

    public readonly AudioSource drawerButton = it.Sound("felt/drawerButton", FuzzyFeltGameController.drawerButtonClicked);

    public readonly AudioSource stampButton = it.Sound("felt/stampButton", FuzzyFeltGameController.stampButtonPressed);

    public readonly AudioSource garbageButton = it.Sound("felt/garbageButton", FuzzyFeltGameController.garbageButtonPressed);

    public readonly AudioSource stampReturned = it.Sound("felt/stampReturned", FuzzyFeltGameController.stampReturned);

    public readonly AudioSource stampPlaced = it.Sound("felt/stampPlaced", FuzzyFeltGameController.stampPlaced);

    public readonly AudioSource stampPickedUp = it.Sound("felt/stampPickedUp", FuzzyFeltStamp.stampPickedUp);

    public readonly AudioSource pat = it.Sound("felt/pat", FuzzyFeltGameController.emptyHandPressed);

    public readonly AudioSource backgroundChanged = it.Sound("felt/backgroundChanged", FuzzyFeltGameController.backgroundChanged);

    readonly Variety<AudioSource> VOmakeScene = new(it.Sounds("felt/VOmakeScene0", 3));

    readonly Variety<AudioSource> VOencouragement = new(it.Sounds("felt/VOencouragement0", 5));

    readonly Variety<AudioSource> VOcongrats = new(it.Sounds("felt/VOcongrats0", 5));

    readonly Variety<AudioSource> VOtakeAPic = new(it.Sounds("felt/VOtakeAPic0", 2));

    readonly NowAndThen praise = new(1, 3);
    readonly NowAndThen photos = new(1, 2);

    /// <summary>For who touches much and lays nothing on the board.</summary>
    readonly EverRarer invitation = new();

    /// <summary>Something has happened since somebody spoke last. A child who has left hears only music.</summary>
    bool isPlaying = true;

    protected override void StartListening()
    {
        base.StartListening();
        FuzzyFeltGameController.PeriodicalVO += Encourage;
        FuzzyFeltGameController.CongratsVO += Praise;
        // Laying a piece again after moving it counts too; dropping one in the basket or clearing
        // the board does not.
        FuzzyFeltGameController.stampPlaced += NoteTouch;
        FuzzyFeltGameController.stampButtonPressed += NoteTouch;
        CaptureCamera.OnCaptureStart += StopVoiceOver;
    }

    protected override void GameStarted() => Delay(SecondsUntilWelcome, Welcome);

    void Welcome() => PlayVoiceOver(VOmakeScene.Next());

    void NoteTouch() => isPlaying = true;

    void Encourage(int numberOfStickers)
    {
        if (!isPlaying)
            return;
        // Used up even if the invitation then stays away, so an untouched empty board does not ask
        // again at the next signal.
        isPlaying = false;
        // With six pieces photos is not even asked; from seven on it decides between the photo
        // hint and plain encouragement.
        if (numberOfStickers > 0)
            PlayVoiceOver((numberOfStickers >= PiecesOfAFullPicture && photos.Comes() ? VOtakeAPic : VOencouragement).Next());
        else if (invitation.Comes())
            Welcome();
    }

    void Praise()
    {
        // Raised for the first laying of a piece, not for later moves. praise is asked before
        // IsSpeaking, so a turn that falls into other speech is dropped, not postponed.
        if (praise.Comes() && !IsSpeaking)
            PlayVoiceOver(VOcongrats.Next());
    }
}
