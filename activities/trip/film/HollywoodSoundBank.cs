/*
 * Turns the film town's signals into sound. Effects are tied to their signal where they are
 * created; spoken lines need a choice, so StartListening subscribes handlers that take the next
 * variant and hand it to PlayVO. Background and film music take turns: OnOutro switches to the
 * film's, OnFilmEnded switches back.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>What is heard in the film town.</summary>
public sealed class HollywoodSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource backgroundMusic = it.Music("trip-film/music");

    /// <summary>While the film is shot.</summary>
    public readonly AudioSource filmMusic = it.Music("trip-film/film", loops: false);

    public readonly AudioSource clapper = it.Sound("trip-film/clapper", HollywoodGameController.OnOutro);
    public readonly AudioSource pull = it.Sound("games/pick-up", Sticker.Pulled);
    public readonly AudioSource touch = it.Sound("games/pop2", Sticker.Touched);
    public readonly AudioSource place = it.Sound("games/pop", DragAndDroppable.Placed);
    public readonly AudioSource flip = it.Sound("games/swoosh", DragAndDroppable.Flipped);
    public readonly AudioSource putBack = it.Sound("games/drop", Sticker.PutBack);
    public readonly AudioSource prop = it.Sound("games/boing", RotateOnMouseEnter.Touched);

    readonly Variety<AudioSource> introVO = Mouth(it, "Quenby").Ways("trip-film/introVO0", 2);
    readonly Variety<AudioSource> stickersVO = Mouth(it, "Quenby").Ways("trip-film/stickersVO0", 3);
    readonly Variety<AudioSource> clapperVO = Mouth(it, "Quenby").Ways("trip-film/clapperVO0", 2);
    readonly Variety<AudioSource> praiseVO = Mouth(it, "Quenby").Ways("trip-film/praiseVO0", 4);
    readonly Variety<AudioSource> outroVO = Mouth(it, "Quenby").Ways("trip-film/outroVO0", 2);
    readonly Variety<AudioSource> endVO = Mouth(it, "Quenby").Ways("trip-film/endVO0", 2);

    readonly NowAndThen praise = new(1, 3);

    protected override void StartListening()
    {
        base.StartListening();
        IntroControlller.OnWelcome += PlayIntroVO;
        HollywoodGameController.Waiting += Help;
        HollywoodGameController.OnOutro += PlayOutroVO;
        HollywoodGameController.OnFilmEnded += PlayEndVO;
        DragAndDroppable.Placed += Praise;
    }

    protected override void OnStart()
    {
        base.OnStart();
        backgroundMusic.Play();
    }

    void PlayIntroVO() => PlayVO(introVO.Next());

    void Help(bool isReady) => PlayVO((isReady ? clapperVO : stickersVO).Next());

    void Praise()
    {
        // Comes is asked first, so each placed sticker reaches it even while somebody is speaking;
        // with the two tests swapped, those placed during speech would not.
        if (praise.Comes() && !IsSpeaking)
            PlayVO(praiseVO.Next());
    }

    void PlayOutroVO()
    {
        backgroundMusic.Stop();
        // The people of the film set off 0.8 s after the clapper, so the music joins 0.4 s later,
        // when they are already walking.
        filmMusic.PlayDelayed(1.2f);
        PlayVO(outroVO.Next());
    }

    void PlayEndVO()
    {
        // The film ends about 11.6 s after the clapper and its music does not loop: a longer piece
        // is cut off here, a shorter one leaves silence before.
        filmMusic.Stop();
        backgroundMusic.Play();
        PlayVO(endVO.Next());
    }
}
