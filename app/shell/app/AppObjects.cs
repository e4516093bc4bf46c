using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// What the whole run shares: the app controller and its services, the top menu, sounds, and the black between scenes.
/// </summary>
public static class AppObjects
{
    public const string MapScene = "ScrollingMap";

    static readonly Blueprint TouchBlocker = new("Touch Blocker", it =>
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Campaign)).Child("Screen").Stretched()
            .Touchable());

    /// <summary>
    /// Builds them into the first scene, which they outlive. The app controller comes first: all others ask it for services.
    /// </summary>
    public static void AddTo(SceneObject root)
    {
        var app = root.Child("App");
        var black = app.Child("Curtain").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Black))
            .Child("Black").Stretched().Plain(Colour.Black).Touchable()
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));
        app.With<ZorlaAppController>(it =>
        {
            it.customIoCRegistry = nameof(ZorlaIoCRegistry);
            it.sceneToLoadOnStart = it.baseScene = MapScene;
            it.fadePanel = black;
            it.parentalLockBlueprint = ParentalGate.Blueprint;
            it._messageModal = AppDialogs.Message;
            it._offlineModal = AppDialogs.Offline;
            it.FirstLaunchOfflineModal = AppDialogs.NoContent;
            it.UnableToUpdateModal = AppDialogs.OldContent;
        });

        root.Child("Screen Shape").With<ResolutionController>();
        root.Child("Analytics").With<AnalyticsServiceSwrve>().With<AnalyticsServiceFirebase>()
            .With<AnalyticServicesEventsBroadcaster>().With<AnalyticsInitializer>().With<QuibABTesting>()
            .With<InitializeEngineServices>();
        // Who follows links is there before the first one is handed out.
        root.Child("Links").With<CustomDeepLinkImplementation>().With<DeepLinkHandler>();
        SoundPlayers.AddTo(root.Child("Sounds").With<GlobalAudioManager>());
        TopMenu.AddTo(root);
        var loading = LoadingDisplay.AddTo(root);
        ScrollingMapController.ScrollingMapIntroComplete += loading.StartListeningForLoads;
        ScrollingMapController.ScrollingMapReturnStarted += loading.StartListeningForLoads;
        PopUpScreen.AddTo(root);
        root.Child("Campaigns").With(new SwrveCampaignController { _touchBlockerSceneObject = TouchBlocker });
        root.Child("Back Key").With<AndroidBackButtonController>(key => key.QuitModal = AppDialogs.Quit);
    }
}
