using Engine;

namespace QUIB.Activities.Garage;

/// <summary>
/// Green until somebody comes near: then it turns orange, red, and green again for good, so that everybody meets a red light and
/// nobody waits in vain.
/// </summary>
public sealed class HobbardGarageTrafficLight : Component
{
    Routine? cycle;

    public required SceneObject redLight;
    public required SceneObject orangeLight;
    public required SceneObject greenLight;

    public float redLightDuration = 3;
    public float orangeLightDuration = 1;

    public bool GetIsGreenLightOn() => greenLight.ActiveSelf;

    /// <summary>Does nothing from the second time on.</summary>
    public void ActivateTrafficLight() => cycle ??= Run(Change());

    public void DeactivateTrafficLight() => cycle?.Stop();

    public void TurnOnLight(bool red, bool orange, bool green)
    {
        redLight.SetActive(red);
        orangeLight.SetActive(orange);
        greenLight.SetActive(green);
        if (red)
            HobbardGarageSoundBank.Instance.PlayDingRedLightAppears();
        else
            HobbardGarageSoundBank.Instance.PlayTrafficLightChanging();
    }

    IEnumerator<Wait> Change()
    {
        TurnOnLight(red: false, orange: true, green: false);
        yield return Wait.Seconds(orangeLightDuration);
        TurnOnLight(red: true, orange: false, green: false);
        yield return Wait.Seconds(redLightDuration);
        TurnOnLight(red: false, orange: false, green: true);
    }
}
