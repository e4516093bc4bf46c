using System.Collections.Specialized;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The ways on from an activity: next, again and back; and the ways in through a link.</summary>
public sealed partial class ZorlaAppController
{
    const int MostSuggestions = 5;

    /// <summary>So many frames of the end screen first look at what the activity itself suggests.</summary>
    const int MAX_SUGGESTED_ACTIVITIES = 3;

    const int SecondsToWaitForMenu = 120;

    /// <summary>Scenes that open on top of the one below them.</summary>
    static readonly string[] Overlays =
        [WelcomeBackSceneController.SceneName, ContentFeatureSceneController.SceneName, "PushNotificationOverlay"];

    /// <summary>The activity of a link that came before the catalogue.</summary>
    string deepLinkActivityId = "";

    Routine? link;

    public IActivityDataObject? NextActivityData => GetNextActivity(activityData, 0);

    // On

    public void OnNextPressed(int nextIndex) => GoToNextActivity(activityData, nextIndex);

    public void GoToNextActivity(IActivityDataObject? record, int nextIndex)
    {
        var next = GetSuggestedActivity(null, out _, nextIndex) ?? GetNextActivity(record, nextIndex);
        if (next == null)
            Log.Error("ZorlaAppController :: Next navigation failed somehow");
        else
            NavigateToActivityScene(next, false, true);
    }

    /// <summary>
    /// The activity that a record, or else the current one, suggests at an index. Suggestions that are not in the catalogue are
    /// passed over and counted.
    /// </summary>
    public IActivityDataObject? GetSuggestedActivity(ActivityDataObject? record, out int skipped, int index)
    {
        skipped = 0;
        record ??= activityData as ActivityDataObject;
        if (record?.SuggestedActivities is not { } suggestions)
            return null;
        for (var at = index; at < Math.Min(suggestions.Count, MostSuggestions); at++)
        {
            if (DataManager.GetActivityDataObject(suggestions[at]) is ActivityDataObject found)
                return found;
            skipped++;
        }
        return null;
    }

    /// <summary>What comes after a record, or else the current one, in the gallery shown last.</summary>
    public IActivityDataObject? GetNextActivity(IActivityDataObject? record, int nextIndex) =>
        GallerySceneController.GetLastActivities(true, record ?? activityData)?.ElementAtOrDefault(nextIndex);

    public Blueprint Tile => GalleryTile.Blueprint;

    public List<IActivityDataObject> FindNext(int most)
    {
        var next = new List<IActivityDataObject>();
        var gallery = GallerySceneController.GetLastActivities(true, activityData) ?? [];
        var count = Math.Min(most, gallery.Count);
        var skipped = 0;
        for (var i = 0; i < count; i++)
        {
            IActivityDataObject? record = null;
            if (i < MAX_SUGGESTED_ACTIVITIES)
            {
                record = GetSuggestedActivity(null, out var unknown, i + skipped);
                skipped += unknown;
            }
            next.Add(record ?? gallery[i]);
        }
        // A suggestion may be in the gallery, too: then another activity from there takes the second place.
        return [.. next.Concat(gallery).DistinctBy(record => record.Id).Take(count)];
    }

    // Again

    void OnReplayPressed() => ReplayActivity();

    /// <summary>Loads the activity's scene again. That is no new play.</summary>
    public void ReplayActivity()
    {
        BeginLoggingWaitTime();
        NavigateTo(Application.CurrentSceneId, bypassSameSceneCheck: true);
    }

    // Back and elsewhere

    /// <summary>The start screen leads on only once, so whatever names it leads to the map.</summary>
    public override void NavigateTo(string sceneName, bool bypassSameSceneCheck) =>
        base.NavigateTo(sceneName == StartSceneController.SceneName ? baseScene : sceneName, bypassSameSceneCheck);

    void OnBackButtonSelected() => NavigateBack();

    void OnConfigSelected() => NavigateTo(ConfigurationSceneController.SceneName);

    /// <summary>Whether a scene lies over others and closes itself.</summary>
    internal static bool IsOverlay(string sceneName) => Overlays.Contains(sceneName);

    public void JumpToScene(string sceneName)
    {
        if (IsOverlay(sceneName))
            AdditiveLoad(sceneName);
        else
            NavigateTo(sceneName);
    }

    void OnSceneClosed() => AdditiveUnLoad();

    /// <summary>A tutorial belongs to the scene that a trip now leaves.</summary>
    void OnMinigameLoading(string scene)
    {
        if (Scenes.Find<Onboarding>() is not { } hand || !hand.IsOnboardingRunning())
            return;
        Tween.CancelAll(hand.Object);
        hand.EndOnboarding();
    }

    /// <summary>Tells the gallery that something it shows needs the network.</summary>
    public static void ShowOfflineModal() => OfflineContentRequested.Raise();

    // In

    /// <summary>
    /// Leaves the start screen: for the activity of the link that the app was started with, or else for the map.
    /// </summary>
    public override void LoadFirstScene()
    {
        if (deepLinkActivityId != "" && DataManager.GetValidActivityObject(deepLinkActivityId) is { } record)
            FollowLink(record);
        // A link that leads nowhere must not leave the child on the start screen.
        if (!sceneTransitionInProgress)
            Run(LevelLoaderProcess(sceneToLoadOnStart, firstScene: true, forward: true));
    }

    void ParseDeepLink(string deepLinkUrl, NameValueCollection query)
    {
        var id = query["activity"]?.Trim() ?? "";
        if (id == "")
            return;
        if (DataManager.GetValidActivityObject(id) is { } record)
        {
            FollowLink(record);
            return;
        }
        deepLinkActivityId = id;
        MapController.firstRun.Value = false;
    }

    void FollowLink(IActivityDataObject record)
    {
        MapController.firstRun.Value = false;
        BringMenuIn();
        link?.Stop();
        link = Run(LaunchWhenFree(record));
    }

    /// <summary>
    /// Whether a link may lead away now. In the middle of a scene change, or while a grown-up has a question to answer, it waits.
    /// </summary>
    internal bool MayFollowLink =>
        !LoadingActivity && !sceneTransitionInProgress && !AndroidBackButtonController.IsCoveredBy(CanvasOrder.PopUp);

    IEnumerator<Wait> LaunchWhenFree(IActivityDataObject record)
    {
        while (!MayFollowLink)
            yield return Wait.Frame;
        NavigateToActivityScene(record, false, false);
    }

    /// <summary>The map, which else does so, was left out.</summary>
    internal void BringMenuIn() => Run(menuControllerReveal());

    static IEnumerator<Wait> menuControllerReveal()
    {
        yield return Wait.Seconds(0.5f);
        for (var second = 0; second < SecondsToWaitForMenu; second++)
        {
            yield return Wait.Seconds(1);
            if (!MenuController.instance.Exists())
                continue;
            MenuController.instance.Reveal();
            yield break;
        }
        Log.Warning("[ZorlaAppController] menuControllerReveal exceeded");
    }
}
