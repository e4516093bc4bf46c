using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>
/// A room full of blocks, without an end: one hose spits them out, the child builds and throws, another hose swallows what is
/// brought to it, or everything at the press of its button.
/// </summary>
public sealed class StackingBlocksGameController : TemplateGame
{
    const int MAXIMUM_SPAWNED_BLOCKS = 20;
    const int BlocksAtStart = 6;
    const int LeastBlocks = 1;
    const int MostBlocks = 4;
    const float SpecialShare = 0.08f;

    /// <summary>All that hoses do takes a part of this.</summary>
    const float AnimationSeconds = 0.45f;

    /// <summary>Change of speed with which the hose shoots out a block, to the left and down.</summary>
    const float ShotSpeed = 20;

    const float WiggleSpeed = 7;
    const float WiggleSize = 0.05f;

    readonly EverRarer emptied = new();

    int VOCounter;
    bool spawningBlocks;
    bool shouldDestructionHoseWiggle;
    bool isDestructionHoseWiggling;
    Vector3 destructionHoseOriginalScale;
    float sineTimer;

    /// <summary>They stand with their inner side at the edge of the screen.</summary>
    public required SceneObject leftWall;
    public required SceneObject rightWall;

    /// <summary>Stands with its upper side where the blocks do.</summary>
    public required SceneObject floor;

    public required Gravity gravity;
    public required SceneObject creationHoseBlockSpawnPoint;
    public required SceneObject destructionHoseBlockDestroyPoint;
    public required SceneObject creationHoseGO;
    public required SceneObject destructionHoseGO;

    public required Button creationHoseButton;

    /// <summary>A block that is let go over it is swallowed.</summary>
    public required Button destructionHoseButton;

    public required List<Blueprint> blockBlueprints;
    public required List<Blueprint> specialBlockBlueprints;

    /// <summary>Who speaks.</summary>
    public required FriendAtWindow friend;

    public required SFXAsset SFXPipes;
    public required SFXAsset SFXQuirkyDowns;
    public required SFXAsset SFXQuirkyUps;
    public required SFXAsset SFXRaspberries;
    public required SFXAsset SFXSlurps;
    public required SFXAsset SFXSuckahs;

    public required VoiceOverAsset VOStacking;

    /// <summary>Said now and then when a block comes.</summary>
    public required VoiceOverAsset VOStackingTalk;

    /// <summary>Every block in the room, the oldest first.</summary>
    public List<SceneObject> activeBlocks = [];

    public bool IsFull => activeBlocks.Count >= MAXIMUM_SPAWNED_BLOCKS;

    protected override void OnStart()
    {
        base.OnStart();
        Say(VOStacking);
        leftWall.Transform.X = Camera.Main.ToWorld(Vector2.Zero).X;
        rightWall.Transform.X = Camera.Main.ToWorld(new(Screen.Width, 0)).X;
        StackingBlocksBlockDragger.blockDraggerMoved += BlockDragContinues;
        StackingBlocksBlockDragger.blockDraggerReleased += BlockDragEnds;
        destructionHoseOriginalScale = destructionHoseGO.Transform.LocalScale;
        Run(SpawnBlocks(BlocksAtStart, true, 1));
    }

    public void SpawnBlockButtonPressed() => Run(SpawnBlocks(Game.Chance.Next(LeastBlocks, MostBlocks + 1), true, 0.1f));

    public void DestroyBlockButtonPressed() => Run(DestroyAllBlocks());

    public void Say(VoiceOverAsset line)
    {
        line.Play(1);
        friend.Speak(line.CurrentAudioClip?.Length ?? 0);
    }

    public void UpdateButtons()
    {
        creationHoseButton.IsInteractable = !spawningBlocks && !IsFull;
        destructionHoseButton.IsInteractable = !spawningBlocks;
    }

    // New blocks

    public IEnumerator<Wait> SpawnBlocks(int count, bool randomOrder, float initialDelay)
    {
        if (spawningBlocks)
            yield break;
        SetBusy(true);
        yield return Wait.Seconds(initialDelay);

        count = Math.Min(count, MAXIMUM_SPAWNED_BLOCKS - activeBlocks.Count);
        var rest = creationHoseGO.Transform.LocalScale;
        foreach (var block in Delivery(count, randomOrder))
        {
            SFXQuirkyUps.Play(1);
            Chatter();
            Gulp(creationHoseGO, rest, new(1.2f, 0.675f), new(0.9f, 1.2f), 0.4f).OnStart(() => ShootOut(block));
            yield return Wait.Seconds(1.1f * AnimationSeconds);
        }
        SetBusy(false);
    }

    /// <summary>
    /// Nobody can build with triangles and ducks: of each kind comes one before any comes again, and one toy at the most.
    /// </summary>
    List<Blueprint> Delivery(int count, bool randomOrder)
    {
        var kinds = new Variety<Blueprint>(blockBlueprints);
        var blocks = Enumerable.Range(0, count)
            .Select(i => randomOrder ? kinds.Next()! : blockBlueprints[i % blockBlueprints.Count]).ToList();
        if (randomOrder && specialBlockBlueprints.Count > 0 && Game.Chance.NextSingle() < SpecialShare * count)
            blocks[Game.Chance.Next(count)] = specialBlockBlueprints[Game.Chance.Next(specialBlockBlueprints.Count)];
        return blocks;
    }

    void Chatter()
    {
        if (Game.Chance.Next(3, 10) >= VOCounter || Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true })
        {
            VOCounter++;
            return;
        }
        Say(VOStackingTalk);
        VOCounter = 0;
    }

    void ShootOut(Blueprint blueprint)
    {
        var block = blueprint.CopyTo(creationHoseGO.Parent);
        // Behind the hoses.
        block.MoveToBack();
        block.Transform.Position = creationHoseBlockSpawnPoint.Transform.Position;
        var speed = Aim(block);
        activeBlocks.Add(block);
        var scale = block.Transform.LocalScale;
        block.Transform.LocalScale = scale * HoseAim.SizeInHose;
        Tween.Scale(block, scale, HoseAim.SecondsToGrow);
        if (block.Get<Body>() is { } body)
        {
            block.With(new SoftLanding { body = body });
            body.Push(speed * body.Mass);
        }
        SFXPipes.Play(1);
        SFXRaspberries.Play(1);
    }

    Vector2 Aim(SceneObject block)
    {
        var hose = creationHoseBlockSpawnPoint.Transform.Position;
        var (left, right) = (leftWall.Transform.X, rightWall.Transform.X);
        var aim = new HoseAim
        {
            Hose = new(hose.X, hose.Y), Usual = new(-ShotSpeed), Gravity = gravity.Strength,
            Floor = new(left, floor.Transform.Y, right - left, 0),
        };
        return aim.SpeedFor(BoundsOf(block).Size, [.. activeBlocks.Select(BoundsOf)]);

        static Box BoundsOf(SceneObject block) => block.Find<Shape>()!.Bounds;
    }

    // Blocks that go

    public IEnumerator<Wait> DestroyAllBlocks()
    {
        if (spawningBlocks)
            yield break;
        SetBusy(true);
        var rest = destructionHoseGO.Transform.LocalScale;
        if (activeBlocks.Count == 0)
        {
            // It draws in nothing but air.
            SFXSuckahs.Play(1);
            Gulp(destructionHoseGO, rest, new(1.1f, 0.875f), new(0.95f, 1.1f), 0.2f);
            yield return Wait.Seconds(AnimationSeconds);
        }
        foreach (var block in Enumerable.Reverse(activeBlocks).ToArray())
        {
            LetFly(block);
            Tween.Scale(block, 0.1f, 0.2f * AnimationSeconds).After(0.3f * AnimationSeconds);
            Tween.Move(block, DestroyPlace, 0.5f * AnimationSeconds).Ease(Ease.InCubic).OnComplete(() =>
            {
                Swallow(block);
                Gulp(destructionHoseGO, rest, new(1.2f, 0.675f), new(0.9f, 1.2f), 0.2f);
            });
            yield return Wait.Seconds(0.9f * AnimationSeconds);
        }
        SetBusy(false);
    }

    public void BlockDragContinues(Vector2 position, Body body)
    {
        if (IsOverDestroyButton(position))
            shouldDestructionHoseWiggle = true;
    }

    public void BlockDragEnds(Vector2 position, Body? body)
    {
        if (spawningBlocks || !body.Exists() || !IsOverDestroyButton(position))
            return;
        SetBusy(true);
        var block = body.Object;
        LetFly(block);
        Tween.Scale(block, 0.1f, 0.15f * AnimationSeconds).Ease(Ease.InCubic);
        Tween.Move(block, DestroyPlace, 0.15f * AnimationSeconds).Ease(Ease.InCubic).OnComplete(() =>
        {
            Swallow(block);
            Gulp(destructionHoseGO, destructionHoseOriginalScale, new(1.1f, 0.875f), new(0.95f, 1.1f), 0.2f)
                .OnComplete(() => SetBusy(false));
        });
    }

    Vector3 DestroyPlace => destructionHoseBlockDestroyPoint.Transform.Position;

    bool IsOverDestroyButton(Vector2 position) => destructionHoseButton.Transform.IsUnder(position, Camera.Main);

    /// <summary>What the hose draws in passes the others without pushing them.</summary>
    static void LetFly(SceneObject block)
    {
        if (block.Get<Body>() is { } body)
            body.Enabled = false;
    }

    void Swallow(SceneObject block)
    {
        activeBlocks.Remove(block);
        block.Destroy();
        SFXQuirkyDowns.Play(1);
        SFXSuckahs.Play(1);
        SFXSlurps.Play(1);
        friend.Giggle();
    }

    // The hoses

    void SetBusy(bool busy)
    {
        spawningBlocks = busy;
        UpdateButtons();
        if (busy || activeBlocks.Count > 0)
            return;
        // Nobody waits in an empty room. Who empties it again and again knows the words.
        if (emptied.Comes())
            Tutorial.Explain();
        else
            Tutorial.ShowMove();
    }

    /// <summary>Squashes a hose, stretches it, and answers the motion by which it comes to rest.</summary>
    /// <param name="part">
    /// Length of each of the first two motions, of the <see cref="AnimationSeconds"/>; the last takes half.
    /// </param>
    static Tween Gulp(SceneObject hose, Vector3 rest, Vector2 squashed, Vector2 stretched, float part)
    {
        var seconds = part * AnimationSeconds;
        Tween.Scale(hose, rest * new Vector3(squashed, 1), seconds).Ease(Ease.InCubic);
        Tween.Scale(hose, rest * new Vector3(stretched, 1), seconds).Ease(Ease.InOutCubic).After(seconds);
        return Tween.Scale(hose, rest, seconds / 2).Ease(Ease.OutCubic).After(2 * seconds);
    }

    protected override void OnLateFrame()
    {
        if (shouldDestructionHoseWiggle)
        {
            shouldDestructionHoseWiggle = false;
            isDestructionHoseWiggling = true;
            sineTimer += WiggleSpeed * Game.StepSeconds;
            var swing = WiggleSize * MathF.Sin(sineTimer);
            destructionHoseGO.Transform.LocalScale = destructionHoseOriginalScale * new Vector3(1 + swing, 1 - swing, 1);
        }
        else if (isDestructionHoseWiggling)
        {
            isDestructionHoseWiggling = false;
            Tween.Scale(destructionHoseGO, destructionHoseOriginalScale, 0.05f);
        }
    }
}
