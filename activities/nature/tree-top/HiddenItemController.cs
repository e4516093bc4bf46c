using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>What sits on a branch: a toy, which a touch finds, or an animal, which it wakes, or nothing.</summary>
public sealed class HiddenItemController : Component
{
    const float GrowSeconds = 0.75f;

    TreetopSlot? mTarget;

    /// <summary>The last one is too narrow for an animal.</summary>
    public required SceneObject[] availableSpotsForItem;

    public required Blueprint ToyBlueprint;

    public bool isCollected { get; private set; }

    /// <summary>The toy itself.</summary>
    public SceneObject Picture { get; private set; } = null!;

    public event Action<HiddenItemController>? OnFoundAnswer;

    /// <summary>Carries the name of an animal that was touched.</summary>
    public static Signal<string> surpriseCollected = new();

    public void GenerateImage(Sprite sprite, TreetopSlot target)
    {
        mTarget = target;
        Picture = ToyBlueprint.CopyTo(Seat(availableSpotsForItem));
        Picture.Get<Image>()!.Sprite = sprite;
        Picture.Transform.Size *= new Vector2(1, sprite.Size.Y / sprite.Size.X);
        Picture.GetOrAdd<EventTrigger>().On(PointerKind.Down, _ => Collect());
    }

    public void AddAnimation(Blueprint animal)
    {
        var surprise = animal.CopyTo<TreetopWrong>(Seat(availableSpotsForItem[..^1]));
        surprise.Object.Name = animal.Name;
        surprise.Object.GetOrAdd<EventTrigger>().On(PointerKind.Down, _ =>
        {
            surprise.PlayInteract();
            surpriseCollected.Raise(animal.Name);
        });
    }

    /// <summary>From wherever the tree has gone meanwhile into the drawer.</summary>
    public void FlyToSlot(float seconds)
    {
        Tween.Follow(Picture, mTarget!.Object, seconds).Ease(Ease.OutQuint).OnComplete(Picture.Destroy);
        Tween.Size(Picture, mTarget.Toy.Transform.Size, GrowSeconds).Ease(Ease.InOutSine);
        Tween.Delay(mTarget.Object, GrowSeconds, mTarget.Fill);
    }

    static SceneObject Seat(SceneObject[] places) => places[Game.Chance.Next(places.Length)];

    void Collect()
    {
        if (isCollected)
            return;
        isCollected = true;
        Burst.At(Picture, Burst.Click);
        OnFoundAnswer.Raise(this);
    }
}
