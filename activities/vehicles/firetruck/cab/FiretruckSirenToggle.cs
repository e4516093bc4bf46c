using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Nee-naw, until the next tap.</summary>
public sealed class FiretruckSirenToggle : Component, IPointerClick
{
    public required Image buttonImage;
    public required Sprite? onSprite;
    public required Sprite? offSprite;

    public bool IsOn { get; private set; }

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += SwitchOff;

    public void OnPointerClick(PointerData pointer) => Toggle();

    void SwitchOff()
    {
        if (IsOn)
            Toggle();
    }

    public void Toggle()
    {
        IsOn = !IsOn;
        buttonImage.Sprite = IsOn ? onSprite : offSprite;
        FiretruckGameController.Instance.SirenToggled(IsOn);
    }
}
