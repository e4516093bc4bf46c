using Engine;

namespace QUIB.Framework;

/// <summary>
/// The base of what a child can do with an object of the interface that has an <see cref="Engine.EventTrigger"/>.
/// </summary>
public abstract class ActivityInteraction : Component
{
    public EventTrigger? EventTrigger { get; private set; }

    /// <summary>A tap, or the outcome of a drag.</summary>
    public event Action? OnComplete;

    protected override void OnCreate()
    {
        EventTrigger = Get<EventTrigger>();
        Register();
    }

    protected virtual void Register()
    {
    }

    protected virtual void Completed() => OnComplete.Raise();

    public void AddTriggerEntry(PointerKind kind, Action<PointerData> call) => EventTrigger.OrNone()?.On(kind, call);
}
