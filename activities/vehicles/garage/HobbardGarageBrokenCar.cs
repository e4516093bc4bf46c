using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The car in the workshop. Each time other things are wrong with it.</summary>
public sealed class HobbardGarageBrokenCar : Component
{
    public required IReadOnlyList<HobbardGarageProblem> potentialCarProblems;
    public required HobbardGaragePanel toolsPanel;
    public int problemsToPresent = 2;

    public IReadOnlyList<HobbardGarageProblem> actualCarProblems { get; private set; } = [];

    /// <summary>The one that Torvin helps with.</summary>
    public HobbardGarageProblem? NextProblem => actualCarProblems.FirstOrDefault(problem => !problem.IsProblemFixed);

    /// <summary>The child has begun with this one.</summary>
    public void PutFirst(HobbardGarageProblem chosen) =>
        actualCarProblems = [chosen, .. actualCarProblems.Where(problem => problem != chosen)];

    public void ApplyProblems()
    {
        actualCarProblems = [.. ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(potentialCarProblems.ToList())
            .Take(problemsToPresent)];
        foreach (var problem in actualCarProblems)
        {
            problem.ApplyProblem();
            problem.AddSolutionToPanel(toolsPanel);
        }
    }
}
