/*
 * Stores the callbacks for a question and, once it is answered, runs the base class's handling,
 * then the action of the chosen answer, then the completion action common to both.
 */
namespace KVT.VornPlatform.Bridge;

/// <summary>A question with an action for each of its two answers.</summary>
public class ActionModal : ModalController
{
    protected Action? ConfirmBtnAction;
    protected Action? CancelBtnAction;
    protected Action? ModalCompleteAction;

    public virtual void CheckIfShouldDisplay(Action? onModalCompleteAction = null, Action? onConfirmAction = null,
        Action? onCancelAction = null)
    {
        // All three are replaced on each call, so an action left out becomes null and none from an
        // earlier question is called.
        ModalCompleteAction = onModalCompleteAction;
        ConfirmBtnAction = onConfirmAction;
        CancelBtnAction = onCancelAction;
    }

    public override void OnConfirmationPressed()
    {
        base.OnConfirmationPressed();
        ConfirmBtnAction?.Invoke();
        ModalCompleteAction?.Invoke();
    }

    public override void OnCancelPressed()
    {
        base.OnCancelPressed();
        CancelBtnAction?.Invoke();
        ModalCompleteAction?.Invoke();
    }
}
