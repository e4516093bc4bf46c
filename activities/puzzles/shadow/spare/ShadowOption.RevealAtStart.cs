using Engine;

namespace QUIB.Activities.Shadow;

public sealed partial class ShadowOption
{
    /// <summary>Lets only the picture grow, in a frame that stands there already.</summary>
    public void RevealAtStart(float delay)
    {
        if (currentState == ShadowState.Revealed)
            return;
        (currentState, interacted) = (ShadowState.Revealed, false);
        Object.SetActive(true);
        Option.Object.SetActive(true);
        Option.Transform.UniformScale = 0;
        Tween.Scale(Option.Object, 1, ComeSeconds).Ease(Ease.InCubic).After(delay);
    }
}
