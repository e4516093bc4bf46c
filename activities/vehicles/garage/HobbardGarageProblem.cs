using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Something that may be wrong with the car. One that is not presented counts as fixed.</summary>
public abstract class HobbardGarageProblem : Component
{
    public required HobbardGarageSoundBank Sounds;

    public bool IsProblemFixed { get; private set; } = true;

    /// <summary>What the child can do now.</summary>
    public abstract Way? NextMove { get; }

    /// <summary>The line in which Torvin says so.</summary>
    public abstract string Words { get; }

    public virtual void ApplyProblem()
    {
        IsProblemFixed = false;
        Object.SetActive(true);
    }

    /// <summary>Puts what mends it into the panel.</summary>
    public virtual void AddSolutionToPanel(HobbardGaragePanel panel)
    {
    }

    protected virtual void ApplySolution() => IsProblemFixed = true;

    protected void Praise(SceneObject it)
    {
        Burst.At(it);
        Sounds.PlayPositiveSound();
    }
}
