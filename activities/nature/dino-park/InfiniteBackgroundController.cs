using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// What lies behind the park and goes round with it, the further off the slower, and the visitors on the pavement.
/// </summary>
public sealed partial class InfiniteBackgroundController : Component
{
    /// <summary>Each with how far it moves for each unit that the park does.</summary>
    public required (PanelStrip Strip, float Share)[] _backgroundPieces;

    /// <summary>Holds all who walk on the pavement.</summary>
    public required SceneObject _characterParent;

    public void MoveBackgroundByAmount(float way)
    {
        foreach (var (strip, share) in _backgroundPieces)
            strip.Move(way * share);
        _characterParent.Transform.AnchoredX += way;
    }
}
