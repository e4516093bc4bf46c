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

    /// <summary>In the world; half of the longest block.</summary>
    const float RoomBeside = 2;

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
    public readonly VoiceOverAsset VOHelpMake = new("stacking/VOHelpMake1", "stacking/VOHelpMake2");

    protected override void OnCreate()
    {
        StackingBlocksBlockDragger.blockDraggerMoved += Hold;
        StackingBlocksBlockDragger.blockDraggerReleased += LetGo;
    }

    protected override void OnStart() =>
        game.Tutorial.Guide(new GameStep { NextMove = NextMove, Say = Say, SecondsToHelp = SecondsToHelp, IsPlay = true });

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
        var free = game.activeBlocks.Where(IsFree).OrderByDescending(block => BoundsOf(block).Max.Y).ToList();
        if (ShowsHose && free.Count > 1)
            return Feed(free[0]);
        // What lies lowest goes onto what stands highest: so the tower grows. A triangle comes last.
        foreach (var tower in free.Where(block => IsFlat(block) && IsClearOfWalls(block)))
        {
            var lower = free.Where(block => block != tower && BoundsOf(block).Max.Y <= BoundsOf(tower).Max.Y);
            if (lower.Where(block => Fits(block, tower)).OrderBy(IsFlat).LastOrDefault() is not { } block)
                continue;
            top.Transform.Position = tower.Transform.Position;
            top.Transform.Y = BoundsOf(tower).Max.Y + BoundsOf(block).Size.Y / 2;
            return new Carry(block, top, game);
        }
        return game.IsFull && free.Count > 0 ? Feed(free[0]) : new Way.Tap(game.creationHoseButton.Object);

        Way Feed(SceneObject block) => new Carry(block, game.destructionHoseBlockDestroyPoint, game);
    }

    void Say()
    {
        helps++;
        game.Say(NextMove() switch
        {
            Way.Tap => VOHelpMake,
            Carry move when move.Place == top => VOHelpStack,
            _ => VOHelpHose,
        });
    }

    /// <summary>Whether nothing lies on the block, so that it can be taken and built on.</summary>
    static bool IsFree(SceneObject block)
    {
        var bounds = BoundsOf(block);
        return !Rays.Cast(new(bounds.Center.X, bounds.Max.Y + 0.1f), Vector2.UnitY)
            .Exists(hit => hit.Shape.Get<StackingBlocksBlock>() != null);
    }

    /// <summary>Whether the block lies so that another one can lie on it.</summary>
    static bool IsFlat(SceneObject block)
    {
        var bounds = BoundsOf(block);
        var (top, side) = (new Vector2(bounds.Center.X, bounds.Max.Y - 0.1f), new Vector2(bounds.Size.X * 0.4f, 0));
        var shape = block.Find<Shape>()!;
        return shape.Covers(top - side) && shape.Covers(top + side);
    }

    /// <summary>Whether a block will not tip over on a tower.</summary>
    static bool Fits(SceneObject block, SceneObject tower) => BoundsOf(block).Size.X < 2 * BoundsOf(tower).Size.X;

    /// <summary>Whether there is room for any block on it.</summary>
    bool IsClearOfWalls(SceneObject tower)
    {
        var x = BoundsOf(tower).Center.X;
        return x > game.leftWall.Transform.X + RoomBeside && x < game.rightWall.Transform.X - RoomBeside;
    }

    static Box BoundsOf(SceneObject block) => block.Find<Shape>()!.Bounds;

    /// <summary>Up, across above all the others, and to its place: on a straight way a block would push them along.</summary>
    sealed record Carry(SceneObject Block, SceneObject Place, StackingBlocksGameController Room) : Way
    {
        /// <summary>The part of the time in which it goes up, and the same for its place at the end.</summary>
        const float Rises = 0.3f;

        public override float Seconds => 1.8f;

        public override bool IsOpen => Block.IsActive && Place.IsActive;

        public override SceneObject Carried => Block;

        public override Vector3 At(float part)
        {
            var (start, end) = (Block.Transform.WorldCenter, Place.Transform.WorldCenter);
            // No finger reaches above the screen.
            var height = MathF.Min(Room.activeBlocks.Max(block => BoundsOf(block).Max.Y) + BoundsOf(Block).Size.Y,
                Camera.Main.ToWorld(Screen.Size).Y);
            var (aboveStart, aboveEnd) = (start with { Y = height }, end with { Y = height });
            return part < Rises ? Vector3.Lerp(start, aboveStart, part / Rises)
                : part > 1 - Rises ? Vector3.Lerp(end, aboveEnd, (1 - part) / Rises)
                : Vector3.Lerp(aboveStart, aboveEnd, (part - Rises) / (1 - 2 * Rises));
        }
    }
}
