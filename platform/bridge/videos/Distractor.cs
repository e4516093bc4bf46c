using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Fades in what the child looks at while a video is on its way.</summary>
public sealed class Distractor : Component
{
    const float ShowSeconds = 0.25f;
    const float HideSeconds = 1.2f;

    public void Show() => Fade(1, ShowSeconds);

    public void Hide() => Fade(0, HideSeconds);

    void Fade(float alpha, float seconds)
    {
        if (Get<CanvasGroup>() is not { } group)
            return;
        Tween.CancelAll(Object);
        Tween.Alpha(group, alpha, seconds);
    }
}
