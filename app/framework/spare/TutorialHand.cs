using Engine;

namespace QUIB.Framework;

/// <summary>The base of hands that show the gesture of one game and follow that game's events.</summary>
public abstract class TutorialHand : Component
{
    protected SceneObject? dragAndDropContainer;
    protected CanvasGroup? mainCanvasGroup;
    protected SceneObject? handTransform;
    protected SceneObject? justHandTransform;
    protected SceneObject? pulseAnimation;
    protected Routine? runningCoroutine;

    protected override void OnStart() => StartListening();

    protected override void OnDestroy() => StopListening();

    protected virtual void StartListening()
    {
    }

    protected virtual void StopListening()
    {
    }
}
