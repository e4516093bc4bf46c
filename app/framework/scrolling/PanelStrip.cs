using Engine;

namespace QUIB.Framework;

/// <summary>
/// A road, a park, a row of shops: panels side by side that pass without an end. Who leaves the strip on one side comes back on
/// the other, and can be dressed anew there.
/// </summary>
public sealed class PanelStrip : Component
{
    /// <summary>From left to right, each a little wider than <see cref="Pitch"/>, or a hairline shows between them.</summary>
    public required List<SceneObject> Panels;

    /// <summary>From one panel to the next, in canvas units.</summary>
    public required float Pitch;

    /// <summary>Where a panel leaves on the left, as its anchored x. Without one it leaves as far out as on the right.</summary>
    public float? LeavesAt;

    /// <summary>A panel has come round; it stands at its new place already.</summary>
    public event Action<SceneObject>? CameRound;

    /// <summary>Moves all panels, to the left below 0.</summary>
    public void Move(float way)
    {
        var length = Panels.Count * Pitch;
        var left = LeavesAt ?? -length / 2;
        foreach (var panel in Panels)
        {
            var x = panel.Transform.AnchoredX + way;
            var place = x - MathF.Floor((x - left) / length) * length;
            panel.Transform.AnchoredX = place;
            if (place != x)
                CameRound.Raise(panel);
        }
    }
}
