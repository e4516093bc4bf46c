using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>A place where one visitor waits for their turn.</summary>
public sealed class DinoQueue : Component
{
    DinoParkCharacter? waiter;

    public required SceneObject _waitPos;

    /// <summary>The place is taken.</summary>
    public bool QueuedUp => waiter != null;

    public void EnQueue(DinoParkCharacter visitor)
    {
        if (QueuedUp)
            return;
        waiter = visitor;
        visitor.Transform.Position = _waitPos.Transform.Position;
    }

    public DinoParkCharacter? DeQueue()
    {
        var next = waiter;
        waiter = null;
        return next;
    }
}
