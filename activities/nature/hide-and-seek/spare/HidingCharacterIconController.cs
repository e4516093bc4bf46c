using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>A plain face that is ticked off once its owner is found.</summary>
public sealed class HidingCharacterIconController : Component
{
    public required Image image;
    public required Toggle toggle;

    /// <summary>Of the friend whom it stands for.</summary>
    public int index;

    /// <summary>Its owner is on the way.</summary>
    public static Signal<HidingCharacterIconController> transitionStarted = new();

    protected override void OnCreate()
    {
        toggle.IsInteractable = false;
        HidingCharacterTransition.transitionCompleted += OnTransitionCompleted;
        HidingSpotCharacterController.selected += OnCharacterSelected;
    }

    public void Generate(Sprite sprite, int index)
    {
        image.Sprite = sprite;
        this.index = index;
    }

    void OnTransitionCompleted(int found)
    {
        if (found == index)
            toggle.IsInteractable = toggle.IsOn = true;
    }

    void OnCharacterSelected(HidingSpotCharacterController found)
    {
        if (found.index == index)
            transitionStarted.Raise(this);
    }
}
