using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Lets the button or the event trigger of its object open another scene of an activity, without an answer of its own.
/// </summary>
public class MinigameSceneSelector : Component
{
    public enum SelectorType { Button, EventTrigger }

    public SelectorType type;
    public required string targetScene;

    /// <summary>Makes the scene known to the activity. Otherwise somebody else has to.</summary>
    public bool useScene = true;

    protected override void OnStart()
    {
        var isNamed = !string.IsNullOrWhiteSpace(targetScene);
        if (useScene && isNamed)
            ActivitySceneController.Instance.OrNone()?.AddScene(targetScene);
        if (type == SelectorType.EventTrigger)
            Get<EventTrigger>()?.On(PointerKind.Click, _ => OnClick());
        else if (isNamed && Get<Button>() is { } button)
            button.Clicked += OnClick;
    }

    public virtual void OnClick() => ActivitySceneController.Instance.OrNone()?.LoadScene(targetScene);
}
