/*
 * Keeps one list of calls that Advance runs when game time reaches them. Cancel and Advance only
 * mark a call as over; it leaves the list at the end of Advance, so indices hold while operations
 * add or cancel calls.
 */
namespace Engine;

/// <summary>Operations of components that are due later, known by component and name.</summary>
static class DelayedCalls
{
    sealed class Call(Component owner, string name, double due, float every, Action operation)
    {
        public readonly Component Owner = owner;
        public readonly string Name = name;
        public readonly float Every = every;
        public readonly Action Operation = operation;
        public double Due = due;
        public bool Over;
    }

    static readonly List<Call> Pending = [];

    public static void Add(Component owner, string name, float seconds, float every, Action operation)
    {
        SceneLoad.RefuseWhileBuilding("A delayed call");
        Pending.Add(new(owner, ShortName(name), Game.Time + seconds, every, operation));
    }

    /// <summary>
    /// A null name cancels all calls of the owner.
    /// </summary>
    public static void Cancel(Component owner, string? name)
    {
        foreach (var call in Pending)
        {
            if (call.Owner == owner && (name == null || call.Name == name))
                call.Over = true;
        }
    }

    public static void Advance()
    {
        // Calls added by an operation lie beyond this count and wait for the next Advance.
        var count = Pending.Count;
        for (var i = 0; i < count; i++)
        {
            var call = Pending[i];
            if (call.Owner.IsDestroyed)
                call.Over = true;
            // Half a step of tolerance keeps rounding in the time from delaying a call by a whole
            // step.
            if (call.Over || Game.Time < call.Due - Game.HalfStep)
                continue;
            // Counts from the last due time, not from now, so lateness does not add up.
            if (call.Every > 0)
                call.Due += call.Every;
            else
                call.Over = true;
            try
            {
                call.Operation();
            }
            catch (Exception error)
            {
                Log.Error($"{call.Owner}: {call.Name} failed", error);
            }
        }
        Pending.RemoveAll(IsOver);
    }

    public static void Reset() => Pending.Clear();

    static readonly Predicate<Call> IsOver = call => call.Over;

    // "this.HideHint" and "base.HideHint" are HideHint.
    static string ShortName(string name) => name[(name.LastIndexOf('.') + 1)..];
}
