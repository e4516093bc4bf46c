using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Slides in with the faces after each find and each hint.</summary>
public sealed class HideAndSeekItemDrawer : ItemDrawer
{
    protected override void StartListening()
    {
        base.StartListening();
        HidingCharacterTransition.transitionCompleted += OnTransitionCompleted;
        HintButtonController.hintClicked += HandleHint;
    }

    void OnTransitionCompleted(int index) => Reveal(autohide: true);

    void HandleHint() => Reveal(autohide: true);
}
