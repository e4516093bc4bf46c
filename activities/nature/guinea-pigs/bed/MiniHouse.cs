using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The house in which the guinea pigs sleep. Through its door one sees who came last.</summary>
public sealed class MiniHouse : Component
{
    const float DoorSeconds = 1;

    public required DropTarget Target;
    public required GuineaPigInHouse guineaPigInHouse;
    public required GuineaPigCounter counter;
    public required SceneObject door;

    /// <summary>The door's height when it is closed.</summary>
    public float doorCloseY;

    public int numGuineaPigsCollected { get; private set; }

    /// <summary>Somebody was let go at the house.</summary>
    public event Action<GuineaPigToSleep>? GuineaPigBrought;

    protected override void OnCreate() => Target.Took += Announce;

    public void GuineaPigDroppedInHouse(GuineaPigToSleep guineaPig)
    {
        guineaPigInHouse.HideAndChangeColor(guineaPig.GuineaPigColorType);
        counter.UpdateCounter(++numGuineaPigsCollected);
    }

    public void CloseDoor() => Tween.LocalY(door, doorCloseY, DoorSeconds).Ease(Ease.InOutSine);

    void Announce(DragOnto guineaPig) => GuineaPigBrought.Raise(guineaPig.Get<GuineaPigToSleep>()!);
}
