using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Who comes to the booth: each time somebody else. Each has lines, a laugh and a burp in the sounds.</summary>
public static class SmoothieMakerCustomers
{
    static readonly string[] Names = ["Wrenna", "Ulwin", "Ysolde", "Corvel"];

    static readonly PerRun<int?> next = new();

    public static string Next()
    {
        var visit = next.Value ?? Game.Chance.Next(Names.Length);
        next.Value = visit + 1;
        return Names[visit % Names.Length];
    }
}
