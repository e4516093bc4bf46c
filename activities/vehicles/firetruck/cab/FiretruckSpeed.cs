namespace QUIB.Activities.Firetruck;

/// <summary>The places of the gear lever, from the lowest up.</summary>
public enum FiretruckSpeed { Off, Low, High }
