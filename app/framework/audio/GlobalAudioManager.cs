/*
 * Listens to the events of scenes and buttons from OnStart until OnDestroy, and answers each by
 * playing or stopping an asset at full volume. The start scene brings the theme and, a second
 * later, the greeting; the preloader brings the loading sound, which ends when the next scene load
 * begins. Button names are turned into effects by SoundOf. The one state kept between events is
 * isLoading.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Gives every button of the app its sound, and the start, loading and end screens theirs.</summary>
public sealed class GlobalAudioManager : BehaviourSingletonDoNotDestroy<GlobalAudioManager>
{
    const float SecondsToGreeting = 1;

    public VoiceOverAsset _VOZorlaGreeting = new("app/VOZorlaGreeting");
    public SFXAsset _sfxGalleryBtn = new("app/sfxGalleryBtn");
    public SFXAsset _sfxLoadingSounds = new("app/sfxLoadingSounds");
    public SFXAsset _sfxSparkle = new("app/sfxSparkle");
    public SFXAsset _sfxSwipe = new("app/sfxSwipe");
    public SFXAsset _sfxUIConfirm1 = new("app/sfxUIConfirm1");
    public SFXAsset _sfxUIConfirm2 = new("app/sfxUIConfirm2");
    public SFXAsset _sfxUIContinue = new("app/sfxUIContinue");
    public MusicAsset _zorlaTheme = new("app/zorlaTheme") { isLooping = true };
    public MusicAsset _victoryMusic = new("app/victoryMusic");

    bool isLoading;

    protected override void OnStart() => StartListening();

    protected override void OnDestroy() => StopListening();

    void StartListening()
    {
        StartSceneController.started += StartSceneStarted;
        ButtonController.clicked += ButtonClicked;
        PreloaderSceneController.started += PreloaderSceneStarted;
        AppController.sceneLoadStarted += SceneLoadStarted;
        ActivityCompleteController.revealed += ActivityComplete;
    }

    /// <summary>
    /// Has to mirror StartListening line by line: the events belong to the classes, so a handler
    /// left behind would still be called after this object is destroyed.
    /// </summary>
    void StopListening()
    {
        StartSceneController.started -= StartSceneStarted;
        ButtonController.clicked -= ButtonClicked;
        PreloaderSceneController.started -= PreloaderSceneStarted;
        AppController.sceneLoadStarted -= SceneLoadStarted;
        ActivityCompleteController.revealed -= ActivityComplete;
    }

    void StartSceneStarted()
    {
        _zorlaTheme.Play(1);
        // Runs beside the theme, which has already started, so the greeting is spoken over the
        // music.
        Run(LogAudioDelayed(SecondsToGreeting));
    }

    void ButtonClicked(Type type, string buttonName)
    {
        Log.Info("GlobalAudioManager.ButtonClicked :: " + buttonName);
        // A name that SoundOf does not know gives null, and the button stays silent.
        SoundOf(buttonName)?.Play(1);
    }

    void PreloaderSceneStarted()
    {
        _sfxLoadingSounds.Play(1);
        isLoading = true;
    }

    /// <summary>The sound is made for long loads, and must not go on under the first words of the game.</summary>
    void SceneLoadStarted(string scene)
    {
        // Stopping an effect that does not loop silences all single effects, so without this check
        // a scene load with no preloader before it would cut off the sound of the button just
        // pressed.
        if (isLoading)
            _sfxLoadingSounds.Stop();
        isLoading = false;
    }

    /// <summary>
    /// Goes to the music player like the theme, so it takes the theme's place, and since it does
    /// not loop it ends by itself.
    /// </summary>
    void ActivityComplete() => _victoryMusic.Play(1);

    IEnumerator<Wait> LogAudioDelayed(float timeToDelay)
    {
        yield return Wait.Seconds(timeToDelay);
        _VOZorlaGreeting.Play(1);
    }

    /// <summary>
    /// Names must match exactly, including case: "Home" gives _sfxUIConfirm2, "home" gives nothing.
    /// A renamed button loses its sound without any error.
    /// </summary>
    SFXAsset? SoundOf(string buttonName) => buttonName switch
    {
        "Prev" or "Next" => _sfxSwipe,
        "Save" or "Config" or "NextButton" or "Back" or "Close" or "Switch Off" => _sfxUIConfirm1,
        "Home" => _sfxUIConfirm2,
        "ReplayButton" => _sfxUIContinue,
        "GalleryItem" or "GalleryItem(Clone)" => _sfxGalleryBtn,
        "ArtHouse" or "Band" or "DudedaRuded" or "Playground" or "School" or "Theatre" => _sfxSparkle,
        _ => null,
    };
}
