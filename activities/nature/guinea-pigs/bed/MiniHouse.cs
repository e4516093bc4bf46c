using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The house in which the guinea pigs sleep. Through its door one sees all who are in bed.</summary>
public sealed class MiniHouse : Component
{
    const float DoorSeconds = 1;

    public required DropTarget Target;

    /// <summary>One for each who comes, in that order.</summary>
    public required GuineaPigInHouse[] guineaPigsInHouse;

    public required GuineaPigCounter counter;
    public required SceneObject door;

    /// <summary>The curtain's height when all sleep. It leaves them in view.</summary>
    public float doorCloseY = 78;

    public int numGuineaPigsCollected { get; private set; }

    /// <summary>Somebody was let go at the house.</summary>
    public event Action<GuineaPigToSleep>? GuineaPigBrought;

    protected override void OnCreate() => Target.Took += Announce;

    public void GuineaPigDroppedInHouse(GuineaPigToSleep guineaPig)
    {
        guineaPigsInHouse[numGuineaPigsCollected].HideAndChangeColor(guineaPig.GuineaPigColorType);
        counter.UpdateCounter(++numGuineaPigsCollected);
    }

    public void CloseDoor() => Tween.LocalY(door, doorCloseY, DoorSeconds).Ease(Ease.InOutSine);

    void Announce(DragOnto guineaPig) => GuineaPigBrought.Raise(guineaPig.Get<GuineaPigToSleep>()!);
}
