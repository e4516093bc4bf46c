/*
 * Keeps whether a picture is shown and whether it has been answered, and turns each change into a
 * scale tween. Reveal clears interacted, which both answer methods test and set; a wrong answer
 * leads on to Conceal. Subclasses share the two members and may set them directly, as ShadowOption
 * does.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Shadow;

/// <summary>
/// How a picture to choose comes, answers a tap and goes. It answers once each time it has come, and a second call to come or to
/// go changes nothing.
/// </summary>
public abstract class ShadowPiece : Component
{
    protected const float ComeSeconds = 0.5f;
    const float ReactSeconds = 0.25f;

    static readonly Vector3 SlightlyLarger = new(1.1f, 1.1f, 1);
    static readonly Vector3 Large = new(1.25f, 1.25f, 1);
    static readonly Vector3 StaysLarge = new(1.15f, 1.15f, 1);

    protected bool interacted;

    protected ShadowState currentState { get; set; }

    /// <summary>
    /// True from the call of Conceal on, while the picture is still shrinking; false in the None
    /// state.
    /// </summary>
    public bool IsConcealed() => currentState == ShadowState.Concealed;

    public virtual void Reveal(float delay)
    {
        if (currentState == ShadowState.Revealed)
            return;
        currentState = ShadowState.Revealed;
        interacted = false;
        Object.SetActive(true);
        Tween.Scale(Object, 1, ComeSeconds).Ease(Ease.InCubic).After(delay);
    }

    public virtual void Conceal(float delay)
    {
        if (currentState == ShadowState.Concealed)
            return;
        currentState = ShadowState.Concealed;
        Object.SetActive(true);
        Tween.Scale(Object, 0, ComeSeconds).Ease(Ease.InOutCubic).After(delay);
    }

    public virtual void AnsweredIncorrect()
    {
        if (interacted)
            return;
        interacted = true;
        // Grows for 0.25 s, waits 0.2 and shrinks for 0.5, so it is gone after 0.95 s. Conceal is
        // virtual, so an override's clean-up runs too.
        Tween.Scale(Object, SlightlyLarger, ReactSeconds).Ease(Ease.OutCubic).OnComplete(() => Conceal(0.2f));
    }

    public virtual void AnsweredCorrect()
    {
        if (interacted)
            return;
        interacted = true;
        Tween.Scale(Object, Large, ReactSeconds).Ease(Ease.OutCubic);
        Tween.Scale(Object, StaysLarge, ReactSeconds).Ease(Ease.InCubic).After(ReactSeconds);
    }
}
