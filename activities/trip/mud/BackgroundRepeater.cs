using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Mud;

/// <summary>Lets the track pass below the truck, as fast as it drives, and brings the ramp after a few rounds.</summary>
public sealed class BackgroundRepeater : Component
{
    /// <summary>So many canvas units pass in a second for each unit of speed.</summary>
    const float UnitsForSpeed = 64;

    const int RoundsToRamp = 3;

    /// <summary>What is far away passes slowly.</summary>
    const float FarAway = 0.3f;

    int rounds;

    public required PanelStrip Track;
    public required PanelStrip Stand;
    public required SceneObject startLine;
    public required SceneObject ramp;

    /// <summary>Where the ramp is when the truck stands on it.</summary>
    public required float RampX;

    public required MonsterTruck truck;
    public required MonsterTruckController controller;

    protected override void OnStart() => Track.CameRound += Count;

    protected override void OnFrame()
    {
        if (truck.Speed <= 0)
            return;
        var step = -truck.Speed * UnitsForSpeed * Game.StepSeconds;
        Track.Move(step);
        Stand.Move(step * FarAway);
        if (controller.State == GameState.Jumping)
            return;
        startLine.Transform.AnchoredX += step;
        if (!ramp.ActiveSelf)
            return;
        // Behind the truck it hurries out of sight, since the truck soon brakes.
        ramp.Transform.AnchoredX += controller.State == GameState.Airborne ? step * 1.6f : step;
        if (controller.State == GameState.Driving && ramp.Transform.AnchoredX <= RampX)
            controller.RampHit();
    }

    void Count(SceneObject panel)
    {
        if (++rounds == RoundsToRamp)
            ramp.SetActive(true);
    }
}
