namespace Engine;

/// <summary>
/// Turns the time that passes on the monitor into whole steps of the game. It settles into the monitor's own rhythm, so that
/// one near 60 pictures a second shows exactly one step in each.
/// </summary>
public sealed class StepClock
{
    const double Step = 1 / 60.0;
    const double MostCaughtUp = 0.25;
    const double NearlyWhole = 0.25;
    const double Settling = 0.1;

    double reached;

    /// <summary>How many steps are due at this time, in seconds.</summary>
    public int Advance(double now)
    {
        reached = Math.Max(reached, now - MostCaughtUp);
        var due = (now - reached) / Step;
        var nearest = Math.Round(due);
        if (nearest >= 1 && Math.Abs(due - nearest) <= NearlyWhole)
        {
            reached += nearest * Step;
            reached += (now - reached) * Settling;
            return (int)nearest;
        }
        var whole = Math.Max(0, Math.Floor(due));
        reached += whole * Step;
        return (int)whole;
    }

    /// <summary>Seconds from now until the next step is due.</summary>
    public double Wait(double now) => Math.Max(0, reached + Step - now);

    /// <summary>Time up to now is not caught up: the game stood still, or was loading.</summary>
    public void Skip(double now) => reached = now;
}
