using Engine;

namespace QUIB.Framework;

/// <summary>A chapter of a game, with a place of its own that is in view while it lasts.</summary>
public abstract class GamePhase : Component
{
    /// <summary>It has begun, and there is still something to do or to see.</summary>
    public bool IsUnderWay { get; protected set; }

    /// <summary>The next phase may start within the call.</summary>
    public event Action? PhaseEnded;

    /// <summary>For the last one, over whose place everybody celebrates, or one that the next fades in over.</summary>
    protected virtual bool StaysInView => false;

    public virtual void StartPhase()
    {
        IsUnderWay = true;
        Object.SetActive(true);
        Run(Play());
    }

    public virtual void EndPhase()
    {
        IsUnderWay = false;
        if (!StaysInView)
            Object.SetActive(false);
        PhaseEnded.Raise();
    }

    /// <summary>Tells what happens. What comes when the child wants it can go on after its end.</summary>
    protected virtual IEnumerator<Wait> Play()
    {
        yield break;
    }
}
