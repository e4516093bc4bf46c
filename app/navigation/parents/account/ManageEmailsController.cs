/*
 * Lets a parent keep, change or take away one e-mail address, which is stored in the player
 * preferences. On enabling, the page is either ready for a new address or, when a valid one is
 * stored, locks the field until a delayed answer arrives. Confirming stores the entry first and
 * then waits for AnswerSubscription or AnswerRemoval, which set the texts and unlock the page. The
 * confirm button depends on informationUpdated and agreedToTnC together, so code that changes
 * either has to bring the button in line afterwards.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Keeps an e-mail address for news of new activities. No mailing list is connected: what one would answer is answered here, and
/// the address stays on this computer.
/// </summary>
public sealed class ManageEmailsController : Component
{
    const string discardChanges = "Go Back";
    public const string updateInformation = "Update Information";
    const string maybeLater = "Maybe Later...";
    const string subscribe = "Keep Address";
    const string descriptionNewSubscriber = "There is no mailing list yet.";
    const string descriptionSubscriberSubscribed = "Your address is noted here. There is no mailing list yet.";
    const string descriptionSubscriberUnsubscribed = "No address is noted here.";
    const string descriptionDisconnected = "You are currently disconnected.";

    const float FadeSeconds = 0.25f;
    const float SecondsToAnswer = 0.4f;

    static readonly Colour borderStartColor = "#cfc6bb";
    static readonly Colour borderFlashColor = "#e8663f";
    static readonly Colour placeholderTextStartColor = Palette.SoftInk.Fade(0.7f);
    static readonly Colour entryTextStartColor = Palette.Ink;

    /// <summary>
    /// True while there is something to confirm: typing sets it, and confirming clears it before
    /// the answer comes.
    /// </summary>
    bool informationUpdated;
    /// <summary>
    /// Set together with subscribedToList by NoteMembership. After a removal this one is true and
    /// the other false, so IsOnList is false.
    /// </summary>
    bool subscribedBefore;
    bool subscribedToList;
    bool agreedToTnC;

    public required ConfigurationSceneController sceneController;

    /// <summary>The page to return to.</summary>
    public required SceneObject previousMenu;

    public required Text subtitleText;
    public required TextInput emailEntryField;
    public required Text emailValidationText;

    /// <summary>Tells how the address is taken away again, once there is one.</summary>
    public required Text removalText;

    public required Image borderImage;
    public required Button cancelButton;
    public required Text cancelButtonText;
    public required Button confirmButton;
    public required Text confirmButtonText;
    public required SceneObject checkMarkCheckedButtonGO;
    public required SceneObject checkMarkUncheckedButtonGO;

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    bool IsOnList => subscribedBefore && subscribedToList;

    protected override void OnStart()
    {
        HideEmailWarning();
        emailEntryField.Changed += EmailFieldContentUpdated;
        cancelButton.Clicked += NavigateBack;
        confirmButton.Clicked += ConfirmButtonPressed;
    }

    protected override void OnEnable()
    {
        var currentEmail = Preferences.EmailAddress;
        // What was typed last time and not kept is gone.
        emailEntryField.Content = currentEmail;
        HideEmailWarning();
        // The button and the flag are reset after the field is filled: should that assignment
        // raise Changed, the handler would mark a fresh visit as edited.
        confirmButton.IsInteractable = false;
        informationUpdated = false;
        NoteMembership(false, false);
        cancelButton.IsInteractable = true;
        // A valid stored address locks the field until AnswerStatus runs and opens it again.
        // Without one there is no answer to wait for, and the page is ready at once.
        emailEntryField.IsInteractable = !Utils.IsValidEmail(currentEmail);
        if (!emailEntryField.IsInteractable)
        {
            cancelButtonText.Content = discardChanges;
            Delay(SecondsToAnswer, AnswerStatus);
            return;
        }
        (cancelButtonText.Content, confirmButtonText.Content, subtitleText.Content) =
            (maybeLater, subscribe, descriptionNewSubscriber);
        ShowAgreement(false);
    }

    /// <summary>
    /// Drops an answer that is still pending, so that it cannot change the page after it has been
    /// left.
    /// </summary>
    protected override void OnDisable() => CancelDelays();

    // What the parent does

    public void ToggleTnC(bool agreed)
    {
        ShowAgreement(agreed);
        ToggleButtonInteractibility();
    }

    /// <summary>
    /// Both flags are needed: after typing with the box unticked the button stays off, and ticking
    /// the box turns it on.
    /// </summary>
    public void ToggleButtonInteractibility() => confirmButton.IsInteractable = informationUpdated && agreedToTnC;

    public void CancelButtonPressed() => NavigateBack();

    public void NavigateBack() => sceneController.ShowMenu(previousMenu);

    public string GetEnteredEmail() => emailEntryField.Content;

    /// <summary>
    /// More than a test: a bad address also colours the field and brings up the warning.
    /// </summary>
    public bool IsEnteredEmailValid()
    {
        var isValid = Utils.IsValidEmail(GetEnteredEmail());
        if (!isValid)
            HighlightBadEmail();
        return isValid;
    }

    /// <summary>
    /// Stops the fade begun by EmailFieldContentUpdated first, which would otherwise go on painting
    /// over the flash colour.
    /// </summary>
    public void HighlightBadEmail()
    {
        Tween.CancelAll(borderImage.Object);
        borderImage.Colour = emailEntryField.PlaceholderColour = emailEntryField.Colour = borderFlashColor;
        ShowEmailWarning();
    }

    public void ShowEmailWarning() => emailValidationText.Enabled = true;

    public void HideEmailWarning() => emailValidationText.Enabled = false;

    void EmailFieldContentUpdated(string entered)
    {
        // A visible warning means that the field still has its flash colours. The first change
        // after a bad entry starts the fade and hides the warning, so further typing does not
        // start it again.
        if (emailValidationText.Enabled)
        {
            Tween.Colour(borderImage, borderStartColor, FadeSeconds).Ease(Ease.InQuad);
            // Tied to the border's object like the fade above, so that one CancelAll in
            // HighlightBadEmail stops both. At a part of 0.5 the text is halfway between flash and
            // normal colour.
            Tween.Value(borderImage.Object, 0, 1, FadeSeconds, part =>
            {
                emailEntryField.PlaceholderColour = Colour.Mix(borderFlashColor, placeholderTextStartColor, part);
                emailEntryField.Colour = Colour.Mix(borderFlashColor, entryTextStartColor, part);
            });
            HideEmailWarning();
        }
        // Any change counts, even one that ends at the stored address again.
        informationUpdated = true;
        ToggleButtonInteractibility();
    }

    public void ConfirmButtonPressed()
    {
        // An empty line takes the address away again.
        var isLeaving = IsOnList && GetEnteredEmail() == "";
        // An empty entry passes only while an address is on the list; a newcomer's empty entry
        // goes through the check like any other.
        if (!isLeaving && !IsEnteredEmailValid())
            return;
        // Stored before the wait, so leaving the page early cancels the answer but not the change.
        Preferences.EmailAddress = GetEnteredEmail();
        // With the field and cancel off, and confirm turned off through informationUpdated,
        // nothing can be changed or confirmed twice during the wait. The answers turn the field
        // and cancel on again.
        emailEntryField.IsInteractable = cancelButton.IsInteractable = false;
        informationUpdated = false;
        ToggleButtonInteractibility();
        AdvancedSettingsController.updateEmail = true;
        Delay(SecondsToAnswer, isLeaving ? AnswerRemoval : AnswerSubscription);
    }

    // What a mailing list would answer

    void AnswerStatus() => EmailStatusReceived(true, Preferences.EmailAddress, userExists: true, userSusbcribed: true);

    void AnswerSubscription() => SubscribeUserCallback(true);

    void AnswerRemoval()
    {
        // EmailStatusReceived does not touch the cancel button, which ConfirmButtonPressed turned
        // off, so it is turned on here.
        cancelButton.IsInteractable = true;
        // Has to come before the resets below: for a known user who is off the list, this call
        // sets informationUpdated and ticks the agreement, and both are then undone.
        EmailStatusReceived(true, "", userExists: true, userSusbcribed: false);
        // Nothing is left to agree to, or to confirm.
        informationUpdated = false;
        ToggleTnC(false);
    }

    /// <summary>
    /// Sets the page from one answer. A known, subscribed user gets "Go Back" and "Update
    /// Information", a ticked box, and a confirm button that waits for a change. A known user who
    /// is off the list gets informationUpdated at once, so the address shown can be confirmed
    /// without typing.
    /// </summary>
    public void EmailStatusReceived(bool success, string email, bool userExists, bool userSusbcribed)
    {
        var isKnown = success && userExists;
        // Comes before the button texts, because they are chosen by IsOnList, which reads what is
        // noted here.
        NoteMembership(isKnown, isKnown && userSusbcribed);
        emailEntryField.IsInteractable = success;
        if (isKnown)
            emailEntryField.Content = email;
        (cancelButtonText.Content, confirmButtonText.Content) = IsOnList || !success
            ? (discardChanges, updateInformation)
            : (maybeLater, subscribe);
        subtitleText.Content = !success ? descriptionDisconnected
            : !userExists ? descriptionNewSubscriber
            : userSusbcribed ? descriptionSubscriberSubscribed : descriptionSubscriberUnsubscribed;
        informationUpdated = isKnown && !userSusbcribed;
        if (!success)
            return;
        // A user who exists counts as having agreed already, so the box is ticked for them and
        // unticked for a newcomer.
        ShowAgreement(userExists);
        ToggleButtonInteractibility();
    }

    /// <summary>
    /// A failure shows the warning and leaves informationUpdated true, so the same entry can be
    /// confirmed again. A success clears it, and confirm stays off until the next change.
    /// </summary>
    public void SubscribeUserCallback(bool successful)
    {
        emailValidationText.Enabled = !successful;
        emailEntryField.IsInteractable = cancelButton.IsInteractable = true;
        informationUpdated = !successful;
        ToggleButtonInteractibility();
        if (!successful)
            return;
        (subtitleText.Content, cancelButtonText.Content, confirmButtonText.Content) =
            (descriptionSubscriberSubscribed, discardChanges, updateInformation);
        NoteMembership(true, true);
    }

    public void ChangeEmailCallback(bool subscribeSuccessful, bool unsubscribeSuccessful)
    {
        emailEntryField.IsInteractable = cancelButton.IsInteractable = true;
        // Success leaves nothing to confirm, while a failure keeps the entry open for another try.
        informationUpdated = !subscribeSuccessful;
        ToggleButtonInteractibility();
    }

    /// <summary>
    /// Sets both flags in one step and then the removal text, which depends on the pair.
    /// </summary>
    void NoteMembership(bool before, bool now)
    {
        (subscribedBefore, subscribedToList) = (before, now);
        removalText.Enabled = IsOnList;
    }

    /// <summary>
    /// Notes and shows the answer but leaves the confirm button alone, so callers see to the button
    /// themselves.
    /// </summary>
    void ShowAgreement(bool agreed)
    {
        agreedToTnC = agreed;
        checkMarkCheckedButtonGO.SetActive(agreed);
        checkMarkUncheckedButtonGO.SetActive(!agreed);
    }
}
