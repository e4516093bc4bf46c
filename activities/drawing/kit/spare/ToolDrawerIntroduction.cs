using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Opens the drawer of tools by itself, as a child would, and takes up the first tool.</summary>
public sealed class ToolDrawerIntroduction : Component
{
    const float FadeSeconds = 0.25f;

    public required Toggle toolDrawerToggle;
    public required Toggle firstSelectedToolToggle;

    /// <summary>The drawers of stamps; they come last.</summary>
    public required CanvasGroup stampDrawerTogglesGroup;

    public IEnumerator<Wait> PerformToolDrawerIntroduction()
    {
        (stampDrawerTogglesGroup.Alpha, stampDrawerTogglesGroup.IsInteractable) = (0, false);
        yield return Wait.Seconds(1);
        toolDrawerToggle.IsOn = !toolDrawerToggle.IsOn;
        yield return Wait.Seconds(1);
        if (!firstSelectedToolToggle.IsOn)
        {
            firstSelectedToolToggle.IsOn = true;
            firstSelectedToolToggle.IsInteractable = true;
        }
        yield return Wait.Seconds(1.5f);
        stampDrawerTogglesGroup.IsInteractable = true;
        Tween.Alpha(stampDrawerTogglesGroup, 1, FadeSeconds);
    }
}
