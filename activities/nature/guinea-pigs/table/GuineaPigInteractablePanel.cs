using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The tray with what can be given to the guinea pig in this visit.</summary>
public sealed class GuineaPigInteractablePanel : Component
{
    const float Gap = 140;

    /// <summary>What comes next, so that everything has been there before something comes again.</summary>
    readonly Queue<Blueprint> next = new();

    /// <summary>Of all that there is.</summary>
    public required Blueprint[] interactableObjects;

    /// <summary>Carries what a finger holds.</summary>
    public required SceneObject Held;

    public required DropTarget GuineaPig;

    public int itemsToGenerate = 3;

    /// <summary>Offers in each visit what the scene has put there, and draws nothing.</summary>
    public bool usePredefined;

    public List<GuineaPigInteractableObject> GeneratedInteractableObjects { get; init; } = [];

    /// <summary>Somebody has tapped a thing instead of giving it.</summary>
    public static Signal Tapped = new();

    public void RandomlyGenerateInteractableObjects()
    {
        if (usePredefined)
            return;
        RemoveAll();
        if (next.Count < itemsToGenerate)
            Refill();
        for (var i = 0; i < itemsToGenerate; i++)
        {
            var item = next.Dequeue().CopyTo<GuineaPigInteractableObject>(Object);
            item.Object.At((i - (itemsToGenerate - 1) / 2f) * Gap, 0);
            var drag = item.Get<DragOnto>()!;
            (drag.Above, drag.Targets) = (Held, [GuineaPig]);
            item.Get<EventTrigger>()!.On(PointerKind.Click, Tap);
            GeneratedInteractableObjects.Add(item);
        }
    }

    public void RemoveAll()
    {
        foreach (var item in GeneratedInteractableObjects)
            item.Object.Destroy();
        GeneratedInteractableObjects.Clear();
    }

    public GuineaPigInteractableObject? GetUnusedInteractableObject() => GeneratedInteractableObjects.Find(item => !item.Used);

    public bool AreAllInteractableObjectsUsed() => GetUnusedInteractableObject() == null;

    void Refill()
    {
        next.Clear();
        var pool = interactableObjects.ToArray();
        ShuffleUtility.Shuffle(pool);
        foreach (var item in pool)
            next.Enqueue(item);
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Wobble.Shake(pointer.Pressed!);
        Tapped.Raise();
    }
}
