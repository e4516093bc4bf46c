using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>A part of the stop in the canyon.</summary>
public abstract class GrandCanyonPhase : GamePhase;
