namespace QUIB.Activities.Smoothie;

/// <summary>Who comes to the booth: each time somebody else. Each has lines, a laugh and a burp in the sounds.</summary>
public static class SmoothieMakerCustomers
{
    static readonly string[] Names = ["Wrenna", "Ulwin", "Ysolde", "Corvel"];

    static int visits = Random.Shared.Next(Names.Length);

    public static string Next() => Names[visits++ % Names.Length];
}
