/*
 * Keeps one menu alive across scenes and shows or hides its buttons as the current screen asks.
 * The first menu created becomes the shared instance, and later ones destroy themselves in
 * OnCreate. Screens pass a configuration to ManageDisplay. Presses and scene changes go out
 * through static signals, so listeners need no reference to the menu itself.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>The top menu, one for the whole run. Each screen decides which of its buttons show.</summary>
public class MenuController : Component
{
    /// <summary>What a screen wants of the top menu.</summary>
    public sealed record MenuConfiguration(
        bool displayBackButton = true,
        bool displayConfigButton = false,
        bool displayMapDownloadsButton = false,
        bool displayGalleryDownloadsButton = false,
        bool displayPrivacyButton = false,
        bool ensureMenuIsRevealed = false)
    {
        /// <summary>
        /// Read by SceneController when its screen starts; false leaves the menu as the previous
        /// screen set it until somebody calls ManageDisplay.
        /// </summary>
        public bool applyConfigurationOnSceneStart { get; init; } = true;

        /// <summary>
        /// Declared by hand in place of the property that the record would generate, which could
        /// only be set during initialization. This one can still be changed on an existing
        /// configuration.
        /// </summary>
        public bool displayBackButton { get; set; } = displayBackButton;
    }

    public static MenuController? instance { get; private set; }

    public SceneObject? backButton;
    public SceneObject? configButton;
    public SceneObject? homeButton;
    public SceneObject? downloadsButton;
    public SceneObject? downloadsButtonInGallery;
    public SceneObject? privacyButton;
    public SceneObject? headerContainer;
    public SceneObject? footerContainer;
    public Transition[] transitions = [];

    public static Signal configButtonSelected = new();
    public static Signal backButtonSelected = new();
    public static Signal OnSceneChangedEvent = new();

    protected override void OnCreate()
    {
        // A surplus menu stops here, before it touches any buttons.
        if (!ApplySingletonPattern())
            return;
        // All buttons stay hidden until a screen's configuration reaches ManageDisplay.
        foreach (var button in new[] { backButton, configButton, homeButton, downloadsButton, downloadsButtonInGallery,
            privacyButton })
            button?.SetActive(false);
    }

    /// <summary>Answers whether this is the menu of the run; another one removes itself.</summary>
    protected virtual bool ApplySingletonPattern()
    {
        if (instance.Exists() && instance != this)
        {
            Enabled = false;
            Object.SetActive(false);
            Object.Destroy();
            return false;
        }
        instance = this;
        Object.KeepAcrossScenes();
        StartListening();
        return true;
    }

    protected override void OnDestroy()
    {
        // Only the menu of the run has subscribed. The handler is static, so a surplus menu that
        // unsubscribed here would remove the surviving menu's subscription.
        if (instance == this)
            StopListening();
    }

    protected virtual void StartListening() => Scenes.CurrentChanged += OnSceneChanged;

    protected virtual void StopListening() => Scenes.CurrentChanged -= OnSceneChanged;

    /// <summary>
    /// False without an app controller as well as when all content is already there, so the
    /// download buttons stay hidden in both cases.
    /// </summary>
    static bool CanFetch => AppController.Instance.OrNone() is { HasAllContent: false };

    public void ManageDisplay(MenuConfiguration configuration)
    {
        // The match is case-sensitive, and an empty history counts as not coming from a map. With
        // displayBackButton true and a last scene called "MapHub", the home button shows and the
        // back button hides; after "Gallery" it is the other way round. The two never show
        // together.
        var cameFromMap = AppController.GetLastSceneInHistory()?.Contains("Map") == true;
        backButton?.SetActive(configuration.displayBackButton && !cameFromMap);
        homeButton?.SetActive(configuration.displayBackButton && cameFromMap);
        configButton?.SetActive(configuration.displayConfigButton);
        downloadsButtonInGallery?.SetActive(configuration.displayGalleryDownloadsButton && CanFetch);
        downloadsButton?.SetActive(configuration.displayMapDownloadsButton && CanFetch);
        privacyButton?.SetActive(configuration.displayPrivacyButton);
        // False does not conceal the menu; it only leaves the transitions as they are.
        if (configuration.ensureMenuIsRevealed)
            Reveal();
    }

    public void Reveal()
    {
        foreach (var transition in transitions)
            transition.Reveal();
    }

    public void Conceal()
    {
        foreach (var transition in transitions)
            transition.Conceal();
    }

    public void OnConfigButtonSelected() => configButtonSelected.Raise();

    public void OnBackButtonSelected() => backButtonSelected.Raise();

    public void OnSubSceneEnter(string id) => Log.Note("Opened " + id);

    public void OnSubSceneLeave(string id) => Log.Note("Left " + id);

    static void OnSceneChanged(Scene scene) => OnSceneChangedEvent.Raise();
}
