namespace QUIB.Activities.Firetruck;

/// <summary>What drives the truck, and its radio.</summary>
public sealed record FiretruckDashboard(FiretruckSteering Steering, FiretruckShiftLever ShiftLever,
    FiretruckSpeedometer Speedometer, FiretruckRadio Radio);
