/*
 * Shows or hides two lights with the switch and, while it is on, lets them trade places without
 * end. Switched starts and stops the Shine routine, which calls Cross once for each way. It needs
 * the two places that OnStart has stored.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The blue lights on the roof: their shine wanders over the windscreen.</summary>
public sealed class FiretruckLightToggle : FiretruckToggle
{
    const float WaySeconds = 0.6f;

    Vector2 light1Pos;
    Vector2 light2Pos;
    Routine? shining;

    public required SceneObject light1;
    public required SceneObject light2;

    /// <summary>
    /// Taken before anything moves, so the ways keep their ends however often the lights are
    /// switched.
    /// </summary>
    protected override void OnStart() => (light1Pos, light2Pos) = (light1.Transform.Anchored, light2.Transform.Anchored);

    protected override void Switched()
    {
        light1.SetActive(IsOn);
        light2.SetActive(IsOn);
        if (IsOn)
            shining = Run(Shine());
        else
            shining?.Stop();
        Controller.LightsToggled(IsOn);
    }

    IEnumerator<Wait> Shine()
    {
        while (true)
        {
            Cross(light2Pos, light1Pos);
            // As long as the tweens take, so each way ends before the next begins.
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
