using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Shows a child who waits how to lay a piece, and how to turn one. Each comes only until the child has done it.
/// </summary>
public sealed class FuzzyFeltHelp : Component
{
    bool knowsLaying;
    bool knowsTurning;

    public required FuzzyFeltGameController Game;
    public required IdleClock Clock;
    public required GestureHand Hand;

    protected override void OnCreate()
    {
        Clock.Idled += Help;
        FuzzyFeltGameController.stampPlaced += LearnLaying;
        FuzzyFeltStamp.stampTurned += LearnTurning;
    }

    void LearnLaying() => knowsLaying = true;

    void LearnTurning() => knowsTurning = true;

    void Help()
    {
        if (Game.BackgroundPanel.IsActive)
            return;
        if (!knowsLaying && FindWaiting() is { } piece)
            Hand.ShowDrag(piece.StampImage.Object, Game.stampParent);
        else if (!knowsTurning && Game.Stamps.Count > 0)
            Hand.ShowTurn(Game.Stamps[^1].Object);
    }

    /// <summary>The one that the child has chosen, or one near the middle of the strip; always one that is in view.</summary>
    FuzzyFeltStampButton? FindWaiting()
    {
        const int InView = 7;
        var pieces = Game.StampsContentContainer.FindAll<FuzzyFeltStampButton>().Take(InView).ToList();
        return pieces.Find(piece => piece == Game.Chosen) ?? pieces.Skip(2).Take(4).FirstOrDefault(piece => !piece.IsOut);
    }
}
