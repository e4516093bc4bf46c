/*
 * Moves its object to the scene's root when a map item is entered or the return to the map starts,
 * and puts it back under its noted parent once that return is complete.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Keeps the snow as large as it is while the scene around it zooms.</summary>
public sealed class WinterParticleLocalToWorld : Component
{
    SceneObject? oldParent;

    protected override void OnCreate()
    {
        ScrollingMapController.EnteringMapItem += Free;
        ScrollingMapController.ScrollingMapReturnStarted += FreeForReturn;
        ScrollingMapController.ScrollingMapReturnComplete += ComeBack;
    }

    void Free() => Object.SetParent(Object.Scene!.Root);

    void FreeForReturn()
    {
        // Noted before Free puts the root in its place.
        oldParent = Object.Parent;
        Free();
    }

    void ComeBack()
    {
        if (!oldParent.Exists())
            return;
        Object.SetParent(oldParent);
        Transform.AnchoredX = 0;
    }
}
