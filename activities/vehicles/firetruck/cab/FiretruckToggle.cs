using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A button in the cab that stays on until the next tap, or until the drive is over.</summary>
public abstract class FiretruckToggle : Component, IPointerClick
{
    public required FiretruckGameController Controller;
    public required Image buttonImage;
    public required Sprite? onSprite;
    public required Sprite? offSprite;

    public bool IsOn { get; private set; }

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += SwitchOff;

    public void OnPointerClick(PointerData pointer) => Toggle();

    public void Toggle()
    {
        IsOn = !IsOn;
        buttonImage.Sprite = IsOn ? onSprite : offSprite;
        Switched();
    }

    protected abstract void Switched();

    void SwitchOff()
    {
        if (IsOn)
            Toggle();
    }
}
