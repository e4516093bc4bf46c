using Engine;

namespace QUIB.Framework;

/// <summary>The base of the map from which a child reaches every activity.</summary>
public abstract class MapController : Component
{
    /// <summary>Until the map's first introduction in this run has ended.</summary>
    public static bool firstRun { get; set; } = true;

    /// <summary>Carries the id of the location that the child enters.</summary>
    public static event Action<string>? mapItemSelected;

    protected void OnMapItemSelected(string id) => mapItemSelected.Raise(id);
}
