using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The map's music, its welcome, and what is to be heard at each location.</summary>
public sealed class MapSoundBank : SoundController
{
    const float SecondsToWelcome = 2;
    const float SecondsToMusic = 3;
    const float MusicFadeSeconds = 1.5f;
    const float StopSeconds = 1;
    const float EndSeconds = 0.5f;

    public MusicAsset mapIntroMusic = new("map/mapIntroMusic") { isLooping = true };
    public SFXAsset mapBtn = new("map/mapBtn");
    public SFXAsset mapZorlaArrives = new("map/mapZorlaArrives");
    public SFXAsset mapZorlaHouse = new("map/mapZorlaHouse") { isLooping = true };
    public SFXAsset mapPlayground = new("map/mapPlayground") { isLooping = true };
    public SFXAsset mapSchool = new("map/mapSchool") { isLooping = true };
    public SFXAsset mapSchoolBell = new("map/mapSchoolBell");
    public VoiceOverAsset mapExplorer = new("map/mapExplorer");

    /// <summary>The child enters a location. A source of its own, since all single effects end a moment later.</summary>
    public AudioSource? mapPlaceOpens;

    static readonly PerRun<bool> firstLaunch = new(() => true);

    bool hasStarted;

    protected override void StartListening()
    {
        base.StartListening();
        StartSceneController.enterMapRequested += SceneFirstStarted;
        SceneControllerBase.started += SceneStarted;
        SceneControllerBase.ended += SceneEnded;
        ButtonController.clicked += MapButtonClicked;
        ScrollingMapController.PlacedZorlaOnMap += LandOnMapItem;
        ScrollingMapController.UpdateMapProgress += UpdateMapProgress;
        ScrollingMapController.ZorlaArrived += ZorlaArrives;
        ScrollingMapController.EnteringMapItem += EnterMapItem;
        ScrollingMapController.EnteringGivenUp += GoOn;
        RandomAnimationControl.PlaySoundEffect += SchoolBellRing;
        MenuController.configButtonSelected += StopAudios;
        WatchGalleryDownloadButton.DownloadGalleryPressed += StopAudios;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The map may be left in the middle of a turn or a fade, and by ways that stop nothing. All screens share these players.
        StopAmbience();
        mapBtn.ChangeVolume(1);
        mapIntroMusic.Stop();
        mapIntroMusic.SetVolume(1);
    }

    void SceneFirstStarted() => Delay(SecondsToWelcome, Welcome);

    void Welcome() => mapExplorer.Play(1);

    void SceneStarted()
    {
        // Screens that open on top of the map start too.
        if (hasStarted)
            return;
        hasStarted = true;
        if (firstLaunch.Value)
        {
            firstLaunch.Value = false;
            Delay(SecondsToMusic, FadeMusicIn);
            return;
        }
        mapIntroMusic.Play(1);
        mapIntroMusic.SetVolume(1);
    }

    void FadeMusicIn()
    {
        var volume = mapIntroMusic.GetVolume();
        Tween.Value(Object, 0, volume, MusicFadeSeconds, mapIntroMusic.SetVolume);
        mapIntroMusic.Play(1);
    }

    void SceneEnded() => FadeAllSoundsDown(EndSeconds);

    void MapButtonClicked(Type type, string name) => mapBtn.Play(1);

    void LandOnMapItem(string location)
    {
        // Single effects are loud again in any case, or all buttons and games after this would be mute.
        mapBtn.ChangeVolume(1);
        FindAmbience(location)?.Play(1);
    }

    /// <summary>The ring turns from one location to another.</summary>
    void UpdateMapProgress(string current, string neighbour, float progress)
    {
        if (FindAmbience(current) is not { } from || FindAmbience(neighbour) is not { } to)
            return;
        from.ChangeVolume(1 - progress);
        to.ChangeVolume(progress == 0 ? 1 : progress);
    }

    void ZorlaArrives() => mapZorlaArrives.Play(1);

    void SchoolBellRing() => mapSchoolBell.Play(1);

    void EnterMapItem()
    {
        mapPlaceOpens?.Play();
        StopAudios();
    }

    void StopAudios() =>
        Tween.Value(Object, 1, 0, StopSeconds, mapIntroMusic.SetVolume).OnComplete(() =>
        {
            mapIntroMusic.Stop();
            mapIntroMusic.SetVolume(1);
            mapBtn.Stop();
            StopAmbience();
        });

    void StopAmbience()
    {
        mapZorlaHouse.Stop();
        mapPlayground.Stop();
        mapSchool.Stop();
    }

    /// <summary>The child stays on the map after all.</summary>
    void GoOn(string location)
    {
        mapIntroMusic.Play(1);
        LandOnMapItem(location);
    }

    SFXAsset? FindAmbience(string location)
    {
        switch (location)
        {
            case "DudedaRuded":
                return mapZorlaHouse;
            case "Playground":
                return mapPlayground;
            case "School":
                return mapSchool;
            default:
                Log.Warning("No audio asset named " + location);
                return null;
        }
    }
}
