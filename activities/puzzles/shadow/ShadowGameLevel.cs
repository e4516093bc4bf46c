namespace QUIB.Activities.Shadow;

/// <summary>A level of the game without an activity.</summary>
public sealed class ShadowGameLevel
{
    /// <summary>Right answers until the end; 0 leaves it to the game.</summary>
    public int numberOfRounds = 5;
}
