/*
 * Keeps the two callbacks of one question and runs the matching one before the base class handles
 * the press. A subclass starts it through Ask, and callers find the modal through the static
 * instance, which each closed type has for itself.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks a grown-up something, and tells whoever wanted to know.</summary>
public abstract class ConfirmationModal<T> : ModalController where T : ConfirmationModal<T>
{
    Action? confirmationCallback;
    Action? cancelCallback;

    /// <summary>That of the scene, if it has one.</summary>
    public static T? instance { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = (T)this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        instance = null;
    }

    /// <summary>
    /// Stores the callbacks before revealing, so a press finds those of this question; a second
    /// call replaces the first pair.
    /// </summary>
    protected void Ask(Action? confirmationCallback, Action? cancelCallback)
    {
        (this.confirmationCallback, this.cancelCallback) = (confirmationCallback, cancelCallback);
        Reveal();
    }

    public override void OnConfirmationPressed()
    {
        confirmationCallback.Raise();
        base.OnConfirmationPressed();
    }

    public override void OnCancelPressed()
    {
        cancelCallback.Raise();
        base.OnCancelPressed();
    }
}
