using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>Shows what there is to do: to stack, to feed the hose, to make blocks.</summary>
public sealed class StackingHelp : Component
{
    /// <summary>Somebody who only taps has not seen yet that blocks can be carried.</summary>
    const int TapsUntilHelp = 4;

    const float SecondsToHelp = 9;

    /// <summary>How far a finger slides at most in a tap, in screen pixels.</summary>
    const float TapReach = 40;

    int taps;
    int helps;
    bool hasCarried;
    Vector2? pressedAt;

    /// <summary>Every second help is for tidying up.</summary>
    bool ShowsHose => helps > 0 && helps % 2 == 0;

    public required StackingBlocksGameController game;

    /// <summary>Stands on the block onto which the hand carries another one.</summary>
    public required SceneObject top;

    public readonly VoiceOverAsset VOHelpStack = new("stacking/VOHelpStack1", "stacking/VOHelpStack2");
    public readonly VoiceOverAsset VOHelpHose = new("stacking/VOHelpHose");
    public readonly VoiceOverAsset VOHelpMake = new("stacking/VOHelpMake");

    protected override void OnCreate()
    {
        StackingBlocksBlockDragger.blockDraggerMoved += Hold;
        StackingBlocksBlockDragger.blockDraggerReleased += LetGo;
    }

    protected override void OnStart() =>
        game.Tutorial.Guide(new GameStep { NextMove = NextMove, Say = Say, SecondsToHelp = SecondsToHelp });

    void Hold(Vector2 finger, Body block) => pressedAt ??= finger;

    void LetGo(Vector2 finger, Body block)
    {
        hasCarried |= pressedAt is { } start && Vector2.Distance(start, finger) > TapReach;
        pressedAt = null;
        if (hasCarried || ++taps % TapsUntilHelp != 0)
            return;
        Say();
        game.Tutorial.ShowMove();
    }

    Way NextMove()
    {
        var blocks = game.activeBlocks.Where(IsFree).OrderBy(block => block.Transform.Y).ToList();
        if (blocks.Count < 2)
            return new Way.Tap(game.creationHoseButton.Object);
        var (block, below) = (blocks[0], blocks[^1]);
        if (ShowsHose)
            return new Way.Drag(below, game.destructionHoseBlockDestroyPoint);
        top.Transform.Position = below.Transform.Position;
        top.Transform.Y = below.Find<Shape>()!.Bounds.Max.Y + block.Find<Shape>()!.Bounds.Size.Y / 2;
        return new Way.Drag(block, top);
    }

    void Say()
    {
        helps++;
        game.Say(NextMove() is Way.Tap ? VOHelpMake : ShowsHose ? VOHelpHose : VOHelpStack);
    }

    /// <summary>Whether nothing lies on the block, so that it can be taken and built on.</summary>
    static bool IsFree(SceneObject block)
    {
        var bounds = block.Find<Shape>()!.Bounds;
        return !Rays.Cast(new(bounds.Center.X, bounds.Max.Y + 0.1f), Vector2.UnitY)
            .Exists(hit => hit.Shape.Get<StackingBlocksBlock>() != null);
    }
}
