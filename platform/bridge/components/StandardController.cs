using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// The order in which most components get ready: find and set what they need, build their content, listen to events.
/// They listen until they are destroyed, also while they are switched off.
/// </summary>
public abstract class StandardController : Component
{
    protected override void OnStart()
    {
        SetupProps();
        Generate();
        StartListening();
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>Looks up components and sets defaults. May run more than once.</summary>
    protected virtual void SetupProps()
    {
    }

    protected virtual void Generate()
    {
    }

    protected virtual void StartListening()
    {
    }

    /// <summary>Ends every subscription of <see cref="StartListening"/>.</summary>
    protected virtual void StopListening()
    {
    }
}
