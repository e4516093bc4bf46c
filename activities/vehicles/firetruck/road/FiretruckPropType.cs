namespace QUIB.Activities.Firetruck;

/// <summary>In which area something stands at the road.</summary>
public enum FiretruckPropType { City, Countryside, Common, School }

public enum FiretruckPropSide { Left, Right }
