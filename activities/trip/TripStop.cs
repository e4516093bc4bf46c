using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>A stop that ends by itself: an eagle flies over, and the journey goes on.</summary>
public abstract class TripStop : MinigameController
{
    public required MinigameCelebration celebration;
    public required MapButton mapButton;

    public void EndGame() => celebration.ShowEndMinigameCelebration(EndMinigame);

    /// <summary>One that was opened by itself leads to the beginning of the trip.</summary>
    public override void EndMinigame()
    {
        base.EndMinigame();
        if (!Parent.Exists())
            mapButton.OnClick();
    }
}
