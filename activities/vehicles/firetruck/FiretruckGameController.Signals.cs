using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>What the game tells to its sounds, and to whoever else listens.</summary>
public sealed partial class FiretruckGameController
{
    public static Signal OnGameStarted = new();
    public static Signal OnIntroStarted = new();
    public static Signal OnDrivingStarted = new();
    public static Signal OnDrivingEnded = new();

    /// <summary>The child has moved the lever for the first time.</summary>
    public static Signal OnEngineStarted = new();

    /// <summary>Everybody is at school, and the celebration is over.</summary>
    public static Signal OnGameEnded = new();

    public static Signal OnTurnLeverActivated = new();
    public static Signal OnTurnLeverDeactivated = new();
    public static Signal OnWiperLeverActivated = new();
    public static Signal OnWiperLeverDeactivated = new();

    /// <summary>Carries the speed from 0 to 1.</summary>
    public static Signal<float> OnSpeedChanged = new();

    public static Signal OnSirenActivated = new();
    public static Signal OnSirenDeactivated = new();
    public static Signal OnBellActivated = new();
    public static Signal OnBellDeactivated = new();
    public static Signal OnLightsActivated = new();
    public static Signal OnLightsDeactivated = new();
    public static Signal OnRadioActivated = new();
    public static Signal OnRadioDeactivated = new();
    public static Signal OnTalkyActivated = new();
    public static Signal OnTalkyDeactivated = new();

    /// <summary>Carries who is glad, and where.</summary>
    public static Signal<(FiretruckCharacterType Who, Vector3 Place)> OnCharacterCheer = new();

    public static Signal OnHonk = new();
    public static Signal OnPositiveFeedback = new();
}
