using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Gives every button of the app its sound, and the start, loading and end screens theirs. All screens share its players, and it
/// ends what a screen plays on them together with the screen.
/// </summary>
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
    Routine? greeting;

    /// <summary>The scene at whose beginning the sounds of the one before end.</summary>
    string nextScene = "";

    protected override void OnStart()
    {
        StartSceneController.started += StartSceneStarted;
        ButtonController.clicked += ButtonClicked;
        PreloaderSceneController.started += PreloaderSceneStarted;
        AppController.sceneLoadStarted += SceneLoadStarted;
        Scenes.SceneLoaded += SceneLoaded;
        DifficultyHUD.Chosen += LevelChosen;
        ActivityCompleteController.revealed += ActivityComplete;
    }

    protected override void OnDestroy() => Scenes.SceneLoaded -= SceneLoaded;

    void StartSceneStarted()
    {
        _zorlaTheme.Play(1);
        greeting = Run(LogAudioDelayed(SecondsToGreeting));
    }

    void ButtonClicked(Type type, string buttonName)
    {
        SoundOf(buttonName)?.Play(1);
    }

    void PreloaderSceneStarted()
    {
        _sfxLoadingSounds.Play(1);
        isLoading = true;
    }

    void SceneLoadStarted(string scene)
    {
        // The sound is made for long loads, and must not go on under the first words of the game.
        if (isLoading)
            _sfxLoadingSounds.Stop();
        isLoading = false;
        // The title music leads over to the map, which begins under the same cover.
        var isMapAfterTitle = Scenes.Current.Name == StartSceneController.SceneName && scene == AppObjects.MapScene;
        nextScene = isMapAfterTitle ? "" : scene;
    }

    /// <summary>
    /// The new scene has yet to play its first sound. Those that an activity changes by itself are one screen to the ear.
    /// </summary>
    void SceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Additive || scene.Name != nextScene)
            return;
        nextScene = "";
        greeting?.Stop();
        foreach (var player in Object.FindAll<MusicPlayer>())
        {
            player.Stop();
            player.SetVolume(1);
        }
        foreach (var player in Object.FindAll<VoiceOverPlayer>())
        {
            player.Stop();
            player._voiceOverPlayer!.Volume = 1;
        }
        foreach (var player in Object.FindAll<SFXPlayer>())
            player.StopLoops();
    }

    /// <summary>
    /// Music, voices and loops of the current screen. Single effects, such as that of the button which leads away, ring out by
    /// themselves.
    /// </summary>
    public IEnumerable<AudioSource> SourcesOfScreen
    {
        get
        {
            var effects = Object.Find<SFXPlayer>()?._singlePlayAudioSource.OrNone()?.Get<AudioSource>();
            return Object.FindAll<AudioSource>().Where(source => source != effects);
        }
    }

    void LevelChosen() => _sfxUIContinue.Play(1);

    void ActivityComplete()
    {
        Mixer.EndTunes();
        // After a bedtime story there is no victory to celebrate.
        if (CongratulationsScreen.Instance != null)
            _victoryMusic.Play(1);
    }

    IEnumerator<Wait> LogAudioDelayed(float timeToDelay)
    {
        yield return Wait.Seconds(timeToDelay);
        _VOZorlaGreeting.Play(1);
    }

    SFXAsset? SoundOf(string buttonName) => buttonName switch
    {
        "Prev" or "Next" => _sfxSwipe,
        "Save" or "Config" or "NextButton" or "Back" or "Close" or "Switch Off" or "Fetch" or "Remove" or "Keep" or "Delete" =>
            _sfxUIConfirm1,
        "Home" => _sfxUIConfirm2,
        "ReplayButton" or "Start" => _sfxUIContinue,
        "GalleryItem" or "GalleryItem(Clone)" => _sfxGalleryBtn,
        "ArtHouse" or "Band" or "DudedaRuded" or "Playground" or "School" or "Theatre" => _sfxSparkle,
        _ => null,
    };
}
