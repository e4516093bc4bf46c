using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>Sees when a child has built a tower, and lets the friend at the window cheer.</summary>
public sealed class TowerWatch : Component
{
    /// <summary>With so many blocks it is one.</summary>
    const int Tower = 4;

    /// <summary>Until a block that was let go lies still, or has fallen.</summary>
    const float SecondsToSettle = 1.2f;

    /// <summary>Two blocks with so little air between them touch.</summary>
    const float Gap = 0.15f;

    int highest = Tower - 1;

    public required StackingBlocksGameController game;

    readonly VoiceOverAsset VOTower = new("stacking/VOTower1", "stacking/VOTower2", "stacking/VOTower3");

    /// <summary>A tower is higher than all before it.</summary>
    public static Signal towerBuilt = new();

    protected override void OnCreate() => StackingBlocksBlockDragger.blockDraggerReleased += LookSoon;

    void LookSoon(Vector2 finger, Body block) => Delay(SecondsToSettle, () => Look(block));

    void Look(Body block)
    {
        if (!block.Exists() || HeightOf(block.Object) is var height && height <= highest)
            return;
        highest = height;
        Burst.At(block.Object);
        // Who builds on quickly hears the praise before to its end.
        if (!VOTower.IsHeard)
            game.Say(VOTower);
        game.friend.Cheer();
        towerBuilt.Raise();
    }

    /// <summary>Counts a block and those on which it stands.</summary>
    static int HeightOf(SceneObject top)
    {
        var height = 0;
        for (SceneObject? block = top; block != null; height++)
            block = Below(block);
        return height;
    }

    static SceneObject? Below(SceneObject block)
    {
        var bounds = block.Find<Shape>()!.Bounds;
        return Rays.Cast(new(bounds.Center.X, bounds.Min.Y - 0.02f), -Vector2.UnitY)
            .Where(hit => hit.Distance < Gap && hit.Shape.Object != block)
            .Select(hit => hit.Shape.Get<StackingBlocksBlock>()?.Object).FirstOrDefault(it => it != null);
    }
}
