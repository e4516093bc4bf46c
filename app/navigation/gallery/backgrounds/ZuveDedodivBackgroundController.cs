using Engine;

namespace QUIB.Framework;

/// <summary>Slides the background of the category in view in from the side on which the category lies.</summary>
public sealed class ZuveDedodivBackgroundController : Component
{
    const float NarrowScreen = 1.3666667f;
    const float SlideSeconds = 0.33f;

    /// <summary>By category. Those that have slid out are gone from here.</summary>
    readonly Dictionary<string, SceneObject> activeBackgrounds = [];

    readonly HashSet<string> loading = [];

    /// <summary>The category in view, whose background may still be on its way.</summary>
    string wanted = "";

    /// <summary>The category whose background shows.</summary>
    string lastfilter = "";

    public ZuveDedodivSceneController? sceneController;
    public ZuveDedodivListController? listController;
    public SceneObject? backgroundParent;

    protected override void OnStart() => listController!.GalleryCategoryChanged += ToggleBackgroundGroup;

    public string GetBackgroundResourcePath(string filter)
    {
        var section = sceneController!.sectionData.Find(section => section.activityFilter == filter);
        return (Screen.Ratio <= NarrowScreen ? section.backgroundResourcePath : section.widescreenBackgroundResourcePath) ?? "";
    }

    /// <summary>Whether the way to the next category leads to the right, so that the backgrounds move to the left.</summary>
    public bool IsSlideLeft(string currentFilter, string nextFilter)
    {
        foreach (var section in sceneController!.sectionData)
        {
            if (section.activityFilter == currentFilter)
                return true;
            if (section.activityFilter == nextFilter)
                return false;
        }
        return true;
    }

    public void ToggleBackgroundGroup(string activityFilter)
    {
        wanted = activityFilter;
        if (activityFilter == lastfilter)
            return;
        if (activeBackgrounds.ContainsKey(activityFilter))
            TransitionBackground(activityFilter);
        else if (activeBackgrounds.Count > 0)
        {
            if (loading.Add(activityFilter))
                Run(LoadBackgroundAsync(activityFilter));
        }
        else if (GetBackgroundResourcePath(activityFilter) is { Length: > 0 } path && Resources.Blueprint(path) is { } background)
        {
            activeBackgrounds[activityFilter] = background.CopyTo(backgroundParent);
            lastfilter = activityFilter;
        }
    }

    IEnumerator<Wait> LoadBackgroundAsync(string activityFilter)
    {
        var path = GetBackgroundResourcePath(activityFilter);
        if (path != "" && Resources.Blueprint(path) is { } blueprint)
        {
            // Reading a picture as large as the screen would stop the strip for a moment.
            var making = Task.Run(blueprint.Make);
            yield return Wait.Until(() => making.IsCompleted || !Game.IsRealTime);
            var background = making.GetAwaiter().GetResult().Off();
            background.SetParent(backgroundParent, keepWorld: false);
            activeBackgrounds[activityFilter] = background;
            yield return Wait.Frame;
        }
        loading.Remove(activityFilter);
        // The child may have gone on meanwhile.
        if (wanted == activityFilter)
            TransitionBackground(activityFilter);
    }

    public void TransitionBackground(string filter)
    {
        if (!activeBackgrounds.TryGetValue(filter, out var next))
            return;
        var width = Object.FindAbove<Canvas>()!.ReferenceWidth;
        var side = IsSlideLeft(lastfilter, filter) ? 1 : -1;
        if (activeBackgrounds.TryGetValue(lastfilter, out var last))
            SlideOut(lastfilter, last, -side * width);

        // One that has not yet left comes back from where it is.
        Tween.CancelAll(next);
        if (!next.ActiveSelf)
            next.Transform.Anchored = new(side * width, 0);
        next.SetActive(true);
        next.MoveToFront();
        Tween.MoveX(next, 0, SlideSeconds);
        lastfilter = filter;
    }

    void SlideOut(string filter, SceneObject background, float to)
    {
        Tween.CancelAll(background);
        Tween.AnchoredX(background, to, SlideSeconds).OnComplete(() =>
        {
            activeBackgrounds.Remove(filter);
            background.Destroy();
        });
    }
}
