namespace Engine;

/// <summary>A course of steps with waits between them, owned by a component.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    internal readonly Component Owner;
    Wait wait;
    double since;
    long sinceStep;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    public bool IsDone { get; private set; }

    /// <summary>Ends the routine. From within, the part under way still runs to its next wait.</summary>
    public void Stop() => IsDone = true;

    /// <summary>Goes on if its wait is over; true when that was its last part.</summary>
    internal bool Advance(Wait.Kind phase)
    {
        if (IsDone)
            return false;
        try
        {
            if (!IsDue(phase))
                return false;
            MoveOn();
        }
        catch (Exception error)
        {
            IsDone = true;
            Log.Error($"{Owner}: a routine failed", error);
        }
        return IsDone;
    }

    /// <summary>Runs to the first wait.</summary>
    internal void Begin() => Advance(Wait.Kind.Frame);

    internal bool WaitsFor(Routine other) => !IsDone && wait.Other == other;

    void MoveOn()
    {
        if (!steps.MoveNext())
        {
            IsDone = true;
            return;
        }
        wait = steps.Current;
        since = Game.Time;
        sinceStep = Game.StepNumber;
    }

    bool IsDue(Wait.Kind phase) => phase switch
    {
        Wait.Kind.EndOfFrame or Wait.Kind.Physics => wait.For == phase,
        _ => wait.For switch
        {
            Wait.Kind.None => true,
            Wait.Kind.Routine => wait.Other!.IsDone,
            _ when Game.StepNumber == sinceStep => false,
            Wait.Kind.Frame => true,
            Wait.Kind.Seconds => Game.Time - since >= wait.Length - Game.HalfStep,
            Wait.Kind.Until => wait.Test!(),
            _ => false,
        },
    };
}

static class Routines
{
    static readonly List<Routine> Running = [];

    public static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Exists() || !owner.Object.IsActive)
        {
            Log.Error($"{owner}: a routine cannot start, the object is switched off.");
            routine.Stop();
            return routine;
        }
        Running.Add(routine);
        routine.Begin();
        return routine;
    }

    public static void StopAll(Component owner)
    {
        foreach (var routine in Running)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    public static void Advance(Wait.Kind phase)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = Running[i];
            if (routine.Owner.IsDestroyed)
                routine.Stop();
            if (routine.Advance(phase) && phase == Wait.Kind.Frame)
                Wake(routine, before: i);
        }
        Running.RemoveAll(IsDone);
    }

    /// <summary>Those that waited for a routine go on in the step in which it ends, also when their turn is over.</summary>
    static void Wake(Routine ended, int before)
    {
        for (var i = 0; i < before; i++)
        {
            if (Running[i].WaitsFor(ended) && Running[i].Advance(Wait.Kind.Frame))
                Wake(Running[i], before);
        }
    }

    static readonly Predicate<Routine> IsDone = routine => routine.IsDone;

    public static void Reset() => Running.Clear();
}
