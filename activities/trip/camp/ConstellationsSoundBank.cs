/*
 * Turns the signals of the two camp controllers into sound. The fields load the music, loops and
 * spoken lines when the bank is built; StartListening then ties signals to short handlers that
 * take the next variant and play it. A revealed picture is heard in two ways: imageReveal is bound
 * to OnReveal where it is made, while SayTitle speaks the name that the same signal carries. The
 * controllers do not refer to the bank, so a new sound needs a signal there and a subscription
 * here.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>What is heard at the camp and among the stars.</summary>
public sealed class ConstellationsSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Music("trip-camp/music");
    public readonly AudioSource ambience = it.Sound("trip-camp/ambience", loops: true);
    public readonly AudioSource imageReveal = it.Sound("trip-camp/imageReveal", ConstellationController.OnReveal);

    /// <summary>While a line is drawn.</summary>
    public readonly AudioSource dotDrag = it.Sound("trip-camp/dotDrag", loops: true);

    readonly Variety<AudioSource> dotConnected = new(it.Sounds("trip-camp/dotConnected", 3));
    readonly Variety<AudioSource> VOIntro = Mouth(it, "Odrey").Ways("trip-camp/VOIntro0", 2);
    readonly Variety<AudioSource> VOTelescope = Mouth(it, "Odrey").Ways("trip-camp/VOTelescope0", 2);
    readonly Variety<AudioSource> VOTelescopeTransition = Mouth(it, "Zorla").Ways("trip-camp/VOTelescopeTransition0", 2);
    readonly Variety<AudioSource> VOOnboarding = Mouth(it, "Zorla").Ways("trip-camp/VOOnboarding0", 2);
    readonly Variety<AudioSource> VOHint = Mouth(it, "Zorla").Ways("trip-camp/VOHint0", 3);
    readonly Variety<AudioSource> VOOutro = Mouth(it, "Bramwick").Ways("trip-camp/VOOutro0", 2);
    /// <summary>
    /// The title ends the clip's name, so "Fish" is spoken by trip-camp/VOTitleFish. Titles must
    /// differ, or ToDictionary throws.
    /// </summary>
    readonly Dictionary<string, AudioSource> titles =
        ConstellationPuzzle.All.ToDictionary(puzzle => puzzle.Title,
            puzzle => Mouth(it, "Zorla").Sound("trip-camp/VOTitle" + puzzle.Title));

    /// <summary>The hand goes on to show each star to who waits for it; the words would be the same every time.</summary>
    readonly EverRarer reminder = new();

    protected override void StartListening()
    {
        base.StartListening();
        ConstellationSceneController.IntroBegin += PlayIntro;
        ConstellationSceneController.OnBoardingBegin += AskToLook;
        ConstellationSceneController.teleScopeClicked += PlayMoveToTeleScope;
        ConstellationSceneController.CelebrationBegins += PlayOutro;
        ConstellationController.OnGameStart += PlayOnboardingVO;
        ConstellationController.OnInactive += Help;
        // A loop plays until it is stopped; the controller raises the end when the finger lifts
        // and also when the last star is joined.
        ConstellationController.OnDotDragBegin += dotDrag.Play;
        ConstellationController.OnDotDragEnd += dotDrag.Stop;
        ConstellationController.OnDotConnected += DotConnected;
        ConstellationController.OnReveal += SayTitle;
    }

    protected override void OnStart()
    {
        base.OnStart();
        music.Play();
        ambience.Play();
    }

    void PlayIntro() => PlayVO(VOIntro.Next());

    void AskToLook() => PlayVO(VOTelescope.Next());

    void PlayMoveToTeleScope() => PlayVO(VOTelescopeTransition.Next());

    void PlayOutro() => PlayVO(VOOutro.Next());

    void PlayOnboardingVO() => PlayVO(VOOnboarding.Next());

    void Help()
    {
        if (reminder.Comes())
            PlayVO(VOHint.Next());
    }

    void DotConnected() => Play(dotConnected.Next());

    /// <summary>
    /// The title comes from the text on the screen, so one that matches no puzzle's Title throws
    /// here.
    /// </summary>
    void SayTitle(string title) => PlayVO(titles[title]);
}
