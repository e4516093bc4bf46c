using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The blue lights on the roof: their shine wanders over the windscreen.</summary>
public sealed class FiretruckLightToggle : Component, IPointerClick
{
    const float WaySeconds = 0.6f;

    Vector2 light1Pos;
    Vector2 light2Pos;
    Routine? shining;

    public required SceneObject light1;
    public required SceneObject light2;
    public required Image buttonImage;
    public required Sprite? onSprite;
    public required Sprite? offSprite;

    public bool IsOn { get; private set; }

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += SwitchOff;

    protected override void OnStart() => (light1Pos, light2Pos) = (light1.Transform.Anchored, light2.Transform.Anchored);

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
        light1.SetActive(IsOn);
        light2.SetActive(IsOn);
        if (IsOn)
            shining = Run(Shine());
        else
            shining?.Stop();
        FiretruckGameController.Instance.LightsToggled(IsOn);
    }

    IEnumerator<Wait> Shine()
    {
        while (true)
        {
            Cross(light2Pos, light1Pos);
            yield return Wait.Seconds(WaySeconds);
            Cross(light1Pos, light2Pos);
            yield return Wait.Seconds(WaySeconds);
        }
    }

    void Cross(Vector2 to1, Vector2 to2)
    {
        Tween.Anchored(light1, to1, WaySeconds).Ease(Ease.InOutSine);
        Tween.Anchored(light2, to2, WaySeconds).Ease(Ease.InOutSine);
    }
}
