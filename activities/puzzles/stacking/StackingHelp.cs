using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>Shows what there is to do: to stack, to feed the hose, to make blocks.</summary>
public sealed class StackingHelp : IdleHelp
{
    /// <summary>Somebody who only taps has not seen yet that blocks can be carried.</summary>
    const int TapsUntilHelp = 4;

    /// <summary>How far a finger slides at most in a tap, in screen pixels.</summary>
    const float TapReach = 40;

    int taps;
    bool hasCarried;
    Vector2? pressedAt;

    public required StackingBlocksGameController game;

    /// <summary>Stands on the block onto which the hand carries another one.</summary>
    public required SceneObject top;

    public readonly VoiceOverAsset VOHelpStack = new("stacking/VOHelpStack1", "stacking/VOHelpStack2");
    public readonly VoiceOverAsset VOHelpHose = new("stacking/VOHelpHose");
    public readonly VoiceOverAsset VOHelpMake = new("stacking/VOHelpMake");

    protected override void OnCreate()
    {
        base.OnCreate();
        StackingBlocksBlockDragger.blockDraggerMoved += Hold;
        StackingBlocksBlockDragger.blockDraggerReleased += LetGo;
    }

    protected override void OnDestroy()
    {
        StackingBlocksBlockDragger.blockDraggerMoved -= Hold;
        StackingBlocksBlockDragger.blockDraggerReleased -= LetGo;
    }

    void Hold(Vector2 finger, Body block) => pressedAt ??= finger;

    void LetGo(Vector2 finger, Body block)
    {
        hasCarried |= pressedAt is { } start && Vector2.Distance(start, finger) > TapReach;
        pressedAt = null;
        if (!hasCarried && ++taps % TapsUntilHelp == 0)
            Help();
    }

    protected override void ShowWay(int time)
    {
        var blocks = game.activeBlocks.Where(IsFree).OrderBy(block => block.Transform.Y).ToList();
        if (blocks.Count < 2)
        {
            game.Say(VOHelpMake);
            PressAnimation.SquashAndStretch(game.creationHoseButton.Object);
            return;
        }
        if (time == 2)
        {
            game.Say(VOHelpHose);
            hand.ShowDrag(blocks[^1], game.destructionHoseBlockDestroyPoint);
        }
        else
        {
            game.Say(VOHelpStack);
            var (below, block) = (blocks[^1], blocks[0]);
            top.Transform.Position = below.Transform.Position;
            top.Transform.Y = below.Find<Shape>()!.Bounds.Max.Y + block.Find<Shape>()!.Bounds.Size.Y / 2;
            hand.ShowDrag(block, top);
        }
    }

    /// <summary>Whether nothing lies on the block, so that it can be taken and built on.</summary>
    static bool IsFree(SceneObject block)
    {
        var bounds = block.Find<Shape>()!.Bounds;
        return !Rays.Cast(new(bounds.Center.X, bounds.Max.Y + 0.1f), Vector2.UnitY)
            .Exists(hit => hit.Shape.Get<StackingBlocksBlock>() != null);
    }
}
