using Engine;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>A place in the canyon that can hide one thing, until it has passed.</summary>
public sealed class GrandCanyonHiddenSpot : Component
{
    public enum SpotType { None, Cliff, River, Tourist }

    const float BobHeight = 16;
    const float BobSeconds = 1.3f;

    bool isOccupied;

    public required SpotType HiddenSpotType;

    public bool CanHideObject(GrandCanyonThing what) =>
        HiddenSpotType != SpotType.None && HiddenSpotType == what.SpotTypeToHide && !isOccupied && Transform.X >= 0;

    /// <summary>Puts a copy of it here. What is in the water goes up and down with it.</summary>
    public GrandCanyonHiddenObject HideObject(GrandCanyonThing what, GrandCanyonFlyPhase phase)
    {
        isOccupied = true;
        if (HiddenSpotType == SpotType.River)
            Tween.LocalY(Object, Transform.LocalY + BobHeight, BobSeconds).Ease(Ease.InOutSine).PingPong();
        return what.Blueprint.CopyTo<GrandCanyonHiddenObject>(Object, it => (it.What, it.Phase) = (what, phase));
    }
}
