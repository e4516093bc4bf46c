using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>What is heard at the camp and among the stars.</summary>
public sealed class ConstellationsSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Sound("trip-camp/music", loops: true);
    public readonly AudioSource ambience = it.Sound("trip-camp/ambience", loops: true);
    public readonly AudioSource imageReveal = it.Sound("trip-camp/imageReveal", ConstellationController.OnReveal);

    readonly Variety<AudioSource> dotConnected = new(it.Sounds("trip-camp/dotConnected", 3));
    readonly Variety<AudioSource> VOIntro = Ways(it, "Odrey", "VOIntro", 2);
    readonly Variety<AudioSource> VOTelescope = Ways(it, "Odrey", "VOTelescope", 2);
    readonly Variety<AudioSource> VOTelescopeTransition = Ways(it, "Zorla", "VOTelescopeTransition", 2);
    readonly Variety<AudioSource> VOOnboarding = Ways(it, "Zorla", "VOOnboarding", 2);
    readonly Variety<AudioSource> VOHint = Ways(it, "Zorla", "VOHint", 3);
    readonly Variety<AudioSource> VOOutro = Ways(it, "Bramwick", "VOOutro", 2);
    readonly Dictionary<string, AudioSource> titles =
        ConstellationPuzzle.All.ToDictionary(puzzle => puzzle.Title,
            puzzle => Mouth(it, "Zorla").Sound("trip-camp/VOTitle" + puzzle.Title));

    protected override void StartListening()
    {
        base.StartListening();
        ConstellationSceneController.IntroBegin += PlayIntro;
        ConstellationSceneController.OnBoardingBegin += AskToLook;
        ConstellationSceneController.teleScopeClicked += PlayMoveToTeleScope;
        ConstellationSceneController.CelebrationBegins += PlayOutro;
        ConstellationController.OnGameStart += PlayOnboardingVO;
        ConstellationController.OnInactive += Help;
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

    void Help() => PlayVO(VOHint.Next());

    void DotConnected() => Play(dotConnected.Next());

    void SayTitle(string title) => PlayVO(titles[title]);

    static Variety<AudioSource> Ways(SceneObject it, string who, string name, int count) =>
        new(Mouth(it, who).Sounds($"trip-camp/{name}0", count));
}
