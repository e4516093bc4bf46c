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

    internal void Advance(Wait.Kind phase)
    {
        if (!IsDone && IsDue(phase))
            GoOn();
    }

    internal void GoOn()
    {
        try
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
        catch (Exception error)
        {
            IsDone = true;
            Log.Error($"{Owner}: a routine failed", error);
        }
    }

    bool IsDue(Wait.Kind phase) => phase switch
    {
        Wait.Kind.EndOfFrame or Wait.Kind.Physics => wait.For == phase,
        _ => wait.For switch
        {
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
        routine.GoOn();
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
            routine.Advance(phase);
        }
        Running.RemoveAll(IsDone);
    }

    static readonly Predicate<Routine> IsDone = routine => routine.IsDone;

    public static void Reset() => Running.Clear();
}
