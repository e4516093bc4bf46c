namespace QUIB.Activities.Planting;

/// <summary>A kind of plant.</summary>
/// <param name="name">Also that of its figure.</param>
/// <param name="pictures">The folder with its seed box and its logo.</param>
public sealed record Plant(string name, string pictures)
{
    public string Figure => "Plant" + name;
}
