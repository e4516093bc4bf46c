namespace QUIB.Activities.Firetruck;

/// <summary>Where the road leads through.</summary>
public enum FiretruckAreaType { City, Countryside, School }
