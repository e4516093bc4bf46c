/*
 * Gives every screen a common life cycle. Enabling it prepares its properties once and subscribes
 * its virtual handlers to the app controller's static scene events; disabling it unsubscribes
 * them. Starting raises the shared signals, with the app's session remembering which controller
 * classes have started before. Subclasses override the handlers they need, most of which do
 * nothing here.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Leads one screen: says when it has started, for the first time in the run or again, and follows scene changes.
/// </summary>
public abstract class SceneControllerBase : Component
{
    const string StartedString = ".started";
    const string TrueString = "true";

    /// <summary>
    /// Belongs to this instance, so a screen that is disabled and enabled again does not repeat
    /// SetupProps, while a newly loaded one runs it afresh.
    /// </summary>
    protected bool initialized;

    /// <summary>Set by screens that hide before they are unloaded.</summary>
    public bool concealed { get; protected set; }

    public static Signal started = new();

    /// <summary>Comes once per controller class and run, however often its scene is loaded.</summary>
    public static Signal firstStarted = new();

    /// <summary>Another scene is about to take this one's place.</summary>
    public static Signal ended = new();

    protected override void OnEnable()
    {
        // Preparation comes before the subscriptions, so that no handler meets properties that are
        // not set up.
        if (!initialized)
            SetupProps();
        StartListening();
    }

    protected override void OnStart()
    {
        if (!initialized)
            SetupProps();
        started.Raise();
        var key = GetType().FullName + StartedString;
        // TryAdd answers false when this class has already started, and then only started is
        // raised. Without an app controller the result is null, which also differs from false, so
        // firstStarted is raised on each such start.
        if (AppController.Instance.OrNone()?.session.TryAdd(key, TrueString) != false)
            firstStarted.Raise();
    }

    protected override void OnDisable() => StopListening();

    /// <summary>
    /// An override has to call the base or set initialized itself, or the preparation runs again in
    /// OnStart and on later enabling.
    /// </summary>
    protected virtual void SetupProps() => initialized = true;

    /// <summary>
    /// Each subscription needs its counterpart in StopListening. The events are static, so one left
    /// behind would keep this controller reachable and still called after its screen is gone.
    /// </summary>
    protected virtual void StartListening()
    {
        AppController.additiveLoadStarted += AdditiveLoadStarted;
        AppController.additiveLoadCompleted += AdditiveLoadCompleted;
        AppController.additiveUnloadCompleted += AdditiveUnloadCompleted;
        AppController.sceneReadyForTransition += SceneReadyForTransition;
        AppController.sceneReady += SceneReady;
        AppController.sceneLoaded += SceneLoaded;
        AppController.sceneLoadStarted += SceneLoadStarted;
    }

    protected virtual void StopListening()
    {
        AppController.additiveLoadStarted -= AdditiveLoadStarted;
        AppController.additiveLoadCompleted -= AdditiveLoadCompleted;
        AppController.additiveUnloadCompleted -= AdditiveUnloadCompleted;
        AppController.sceneReadyForTransition -= SceneReadyForTransition;
        AppController.sceneReady -= SceneReady;
        AppController.sceneLoaded -= SceneLoaded;
        AppController.sceneLoadStarted -= SceneLoadStarted;
    }

    protected virtual void AdditiveLoadCompleted(string scene) { }

    protected virtual void AdditiveLoadStarted(string scene) { }

    protected virtual void AdditiveUnloadCompleted(string scene) { }

    protected virtual void SceneReadyForTransition(string scene) { }

    protected virtual void SceneReady(string scene) { }

    protected virtual void SceneLoaded(string scene) { }

    /// <summary>
    /// An override that leaves out the base call also silences ended for its screen.
    /// </summary>
    protected virtual void SceneLoadStarted(string scene) => ended.Raise();

    public virtual void Reveal() { }

    protected virtual void RevealComplete() { }

    public virtual void Conceal() { }

    protected virtual void ConcealComplete() { }

    /// <summary>
    /// Does nothing when there is no app controller.
    /// </summary>
    public void Navigate(string scene) => AppController.Instance.OrNone()?.NavigateTo(scene);
}
