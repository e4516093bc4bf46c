/*
 * Ties sounds and speech to the signals of the jigsaw controller. Plain effects are bound to their
 * signal in the field initialisers, while StartListening adds the handlers that choose a line or
 * fade the music. Instructions are spoken through VOpuzzle; praise and help share the talk source.
 * The music fades rely on the volume that SceneStarted has noted.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Jigsaw.PuzzlesGameController;

namespace QUIB.Activities.Jigsaw;

public sealed class PuzzleGameSoundBank(SceneObject it) : GameSoundBank<PuzzlesGameSceneController>(it, "jigsaw")
{
    const float InstructionDelay = 1.5f;
    const float ScatterDelay = 0.5f;
    const float FadeSeconds = 1;

    public readonly AudioSource pieceCorrect = it.Sound("jigsaw/pieceCorrect", pieceInCorrectPosition);

    public readonly AudioSource pieceIncorrect = it.Sound("jigsaw/pieceIncorrect", pieceInIncorrectPosition);

    public readonly AudioSource piecesScatter = it.Sound("jigsaw/piecesScatter", piecesAnimationPlayed, after: ScatterDelay);

    public readonly AudioSource pickupPiece = it.Sound("jigsaw/pickupPiece", piecePickedUp);

    public readonly AudioSource Sparkle = it.Sound("jigsaw/Sparkle", showCompletedPuzzle);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOpuzzle = it.Sound("jigsaw/VOpuzzle");

    readonly Variety<SoundClip?> instructions = Lines("jigsaw/VOpuzzle", "jigsaw/VOmixed", "jigsaw/VOtogether");
    readonly Variety<SoundClip?> praise = Lines("jigsaw/VOdone", 4);
    readonly Variety<SoundClip?> help = Lines("jigsaw/VOhelp", 3);
    readonly AudioSource talk = it.Child("Talk").Add<AudioSource>();

    /// <summary>
    /// Thins out the spoken help: HelpOffered speaks only when Comes agrees, and otherwise the
    /// offer passes in silence.
    /// </summary>
    readonly EverRarer offer = new();

    /// <summary>What the music comes back to after a film.</summary>
    public float musicStartVolume = 1;

    protected override void StartListening()
    {
        base.StartListening();
        showCompletedPuzzle += PictureCompleted;
        helpOffered += HelpOffered;
        muteMusicVolume += MuteMusic;
        unmuteMusicVolume += UnmuteMusic;
    }

    protected override void SceneStarted()
    {
        base.SceneStarted();
        // Read before a film can fade the music; read during a fade, it would make a lowered
        // volume the one to return to.
        musicStartVolume = music.Volume;
    }

    protected override void GameStarted() => Say(VOpuzzle, instructions.Next(), InstructionDelay);

    void HelpOffered()
    {
        if (offer.Comes())
            Say(talk, help.Next());
    }

    void PictureCompleted() => Say(talk, praise.Next());

    void MuteMusic() => Tween.Value(Object, musicStartVolume, 0, FadeSeconds, volume => music.Volume = volume);

    /// <summary>
    /// Starts from 0, not from the present volume, so the fade-out has to be over by then or the
    /// music jumps.
    /// </summary>
    void UnmuteMusic() => Tween.Value(Object, 0, musicStartVolume, FadeSeconds, volume => music.Volume = volume);
}
