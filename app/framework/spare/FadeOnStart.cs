using Engine;

namespace QUIB.Framework;

/// <summary>Fades its canvas group in, some time after its start.</summary>
public sealed class FadeOnStart : Component
{
    const float FadeSeconds = 0.3f;

    /// <summary>In seconds.</summary>
    public float delay;

    protected override void OnStart() => Tween.Alpha(Get<CanvasGroup>()!, 1, FadeSeconds).After(delay);
}
