namespace Engine;

/// <summary>Everything alive, in the order in which the steps visit it.</summary>
static class World
{
    public static readonly List<Component> Components = [];
    public static readonly List<Component> AwaitingStart = [];
    public static readonly List<Component> Doomed = [];
    public static readonly List<SceneObject> DoomedObjects = [];

    public static void Reset()
    {
        Components.Clear();
        AwaitingStart.Clear();
        Doomed.Clear();
        DoomedObjects.Clear();
    }

    /// <summary>Runs start steps until none is due, those of objects made by start steps included.</summary>
    public static void StartNew()
    {
        for (var i = 0; i < AwaitingStart.Count; i++)
            AwaitingStart[i].StartStep();
        AwaitingStart.Clear();
    }

    /// <summary>Components made during the visit wait for the next one.</summary>
    public static void Visit(Action<Component> step)
    {
        var count = Components.Count;
        for (var i = 0; i < count && i < Components.Count; i++)
        {
            try
            {
                step(Components[i]);
            }
            catch (Exception error)
            {
                Log.Error($"{Components[i]} failed", error);
            }
        }
    }

    /// <summary>Gives everything that was destroyed in this step its last moments.</summary>
    public static void BuryDoomed()
    {
        for (var i = 0; i < DoomedObjects.Count; i++)
            DoomedObjects[i].End();
        DoomedObjects.Clear();
        for (var i = 0; i < Doomed.Count; i++)
        {
            Doomed[i].End();
            Doomed[i].Object.Drop(Doomed[i]);
        }
        Doomed.Clear();
        Components.RemoveAll(IsGone);
    }

    static readonly Predicate<Component> IsGone = component => component.IsDestroyed && !component.Created;
}
