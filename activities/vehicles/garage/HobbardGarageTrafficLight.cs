using Engine;

namespace QUIB.Activities.Garage;

/// <summary>
/// Green until somebody comes near: then it turns orange, red, and green again for good, so that everybody meets a red light and
/// nobody waits in vain.
/// </summary>
public sealed class HobbardGarageTrafficLight : Component
{
    Routine? cycle;

    public required HobbardGarageSoundBank Sounds;
    public required SceneObject redLight;
    public required SceneObject orangeLight;
    public required SceneObject greenLight;

    public float redLightDuration = 3;
    public float orangeLightDuration = 1;
    public float greenLightDuration = 5;

    /// <summary>It shows green for its time before it turns orange, and ends with red.</summary>
    public bool greenFirst;

    /// <summary>It begins anew and anew.</summary>
    public bool looping;

    public bool GetIsGreenLightOn() => greenLight.ActiveSelf;

    /// <summary>Does nothing while it changes, or has done so.</summary>
    public void ActivateTrafficLight() => cycle ??= Run(Change());

    public void DeactivateTrafficLight()
    {
        cycle?.Stop();
        cycle = null;
    }

    public void TurnOnLight(bool red, bool orange, bool green)
    {
        redLight.SetActive(red);
        orangeLight.SetActive(orange);
        greenLight.SetActive(green);
        if (red)
            Sounds.PlayDingRedLightAppears();
        else
            Sounds.PlayTrafficLightChanging();
    }

    IEnumerator<Wait> Change()
    {
        do
        {
            if (greenFirst)
                yield return Run(ShowGreen());
            TurnOnLight(red: false, orange: true, green: false);
            yield return Wait.Seconds(orangeLightDuration);
            TurnOnLight(red: true, orange: false, green: false);
            yield return Wait.Seconds(redLightDuration);
            if (!greenFirst)
                yield return Run(ShowGreen());
        }
        while (looping);
    }

    IEnumerator<Wait> ShowGreen()
    {
        TurnOnLight(red: false, orange: false, green: true);
        yield return Wait.Seconds(greenLightDuration);
    }
}
