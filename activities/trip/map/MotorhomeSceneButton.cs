using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>A stop on the map. The motor-home drives there before the stop opens; whoever taps once more needn't wait.</summary>
public sealed class MotorhomeSceneButton : MinigameSceneButton
{
    /// <summary>From one stop to the next.</summary>
    public const float DriveSeconds = 1.02f;

    Routine? drive;

    public required MapTick checkmark;

    /// <summary>Raised when the child has chosen where to go.</summary>
    public static Signal Chosen = new();

    public bool WasVisited { get; private set; }

    /// <param name="isNew">The family has just come back from there.</param>
    public void SetVisited(bool isNew)
    {
        WasVisited = true;
        checkmark.Appear(isNew);
    }

    protected override void OnInteracted()
    {
        if (drive is { IsDone: false })
        {
            drive.Stop();
            Arrive();
        }
        // Whoever is still here after that tries once more.
        else if (sceneController.OrNone() is not { SceneState: SceneState.Loading })
        {
            Chosen.Raise();
            drive = Run(Drive());
        }
    }

    IEnumerator<Wait> Drive()
    {
        if (!WasVisited)
        {
            Scenes.Find<SequencePlayer>()?.Resume();
            yield return Wait.Seconds(DriveSeconds);
        }
        Arrive();
    }

    void Arrive()
    {
        if (sceneController.OrNone() is { SceneState: SceneState.Loading })
        {
            Log.Warning("[MotorhomeSceneButton] Multiple scenes were tapped while loading one; aborting" + Object.Name);
            return;
        }
        MotorhomeGameController.Instance?.Visited(this);
        base.OnInteracted();
    }
}
