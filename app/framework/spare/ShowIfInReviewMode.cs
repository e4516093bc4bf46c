using Engine;

namespace QUIB.Framework;

/// <summary>For what only those see who review the app for a store. There is no such store, so it always goes.</summary>
public sealed class ShowIfInReviewMode : Component
{
    protected override void OnStart() => Object.Destroy();
}
