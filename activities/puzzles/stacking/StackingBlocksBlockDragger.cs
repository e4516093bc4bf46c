using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>
/// Lets any number of fingers take, turn and throw blocks. Each finger gets a body of its own: from the first one on a block the
/// block hangs, every further one draws at its own point and so turns it. The mouse turns what it holds by its wheel.
/// </summary>
public sealed class StackingBlocksBlockDragger : Component
{
    const int Mouse = 0;
    const float HeldDrag = 1000;
    const float FreeDrag = 15;

    /// <summary>Degrees for one notch of the wheel, and the most of them in one step.</summary>
    const float WheelAngle = 30;
    const float MostTurn = 6;

    readonly Dictionary<string, VoiceOverAsset> _blockSpecificSoundNames = [];

    /// <summary>Answers in place of the name while somebody speaks.</summary>
    readonly SFXAsset touch = new("stacking/touch1", "stacking/touch2", "stacking/touch3");

    VoiceOverAsset? lastName;

    // By finger. What was destroyed counts as absent.
    readonly Dictionary<int, Body> draggedRigidbodyIndex = [];
    readonly Dictionary<int, Vector2> draggedItemPositions = [];

    float turnLeft;

    /// <summary>The main one unless set.</summary>
    public Camera? sceneCamera;

    public List<StackingBlocksId> _blockSoundNames = [];

    /// <summary>Both carry the place on the screen of the finger from which the block hangs, and the block.</summary>
    public static Signal<Vector2, Body> blockDraggerMoved = new();
    public static Signal<Vector2, Body> blockDraggerReleased = new();

    /// <summary>There is no block where a finger has come down; carries the place on the screen.</summary>
    public static Signal<Vector2> airTouched = new();

    protected override void OnStart()
    {
        foreach (var name in _blockSoundNames)
        {
            if (!_blockSpecificSoundNames.TryAdd(name.Id, name.BlockVoiceOverAsset))
                Log.Error($"There are two sounds for the block \"{name.Id}\"; the first one is played.");
        }
        sceneCamera ??= Camera.Main;
    }

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            switch (touch.Phase)
            {
                // Buttons and dialogs keep their fingers.
                case TouchPhase.Began when !Input.IsOverInterface(touch.Finger):
                    SelectBlock(touch.Finger, touch.Position);
                    break;
                case TouchPhase.Moved or TouchPhase.Stationary:
                    MoveBlock(touch.Finger, touch.Position);
                    break;
                case TouchPhase.Ended or TouchPhase.Cancelled:
                    ThrowBlock(touch.Finger, touch.Position);
                    break;
            }
        }
        TurnByWheel();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            return;
        foreach (var finger in draggedRigidbodyIndex.Keys.ToArray())
        {
            if (draggedItemPositions.TryGetValue(finger, out var position))
                ThrowBlock(finger, position);
        }
        draggedRigidbodyIndex.Clear();
        draggedItemPositions.Clear();
    }

    public void SelectBlock(int touchID, Vector2 position)
    {
        var place = sceneCamera!.ToWorld(position);
        if (Rays.At(new(place.X, place.Y))?.Object is not { } hit || hit.Get<StackingBlocksBlock>() is not { } block)
        {
            airTouched.Raise(position);
            return;
        }
        block.Hop();
        Answer(block);
        if (hit.Get<Body>() is not { Kind: not BodyKind.Kinematic } body)
            return;

        var isFirst = !Fingers.Any(finger => HeldBy(finger) == body);
        var dragger = Object.Scene!.Root.Child("Dragger");
        dragger.Transform.Position = place;
        dragger.With(out Body held, it => it.Kind = BodyKind.Kinematic).With<EyeCatcher>(it => it.IsUrgent = true);
        if (isFirst)
        {
            dragger.With<HingeJoint>(joint => joint.ConnectedBody = body);
            (body.GravityScale, body.AngularDrag) = (0, HeldDrag);
        }
        else
        {
            dragger.With<SpringJoint>(joint => joint.ConnectedBody = body);
        }
        draggedItemPositions[touchID] = position;
        draggedRigidbodyIndex[touchID] = held;
    }

    /// <summary>No sentence is interrupted for a name, only the name before, and quick fingers hear it to its end.</summary>
    void Answer(StackingBlocksBlock block)
    {
        var isSaying = Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true } && lastName is not { IsHeard: true };
        if (isSaying || !_blockSpecificSoundNames.TryGetValue(block.SpecificSoundName, out var name) || name.IsHeard)
        {
            touch.Play(1);
            return;
        }
        name.Play(1);
        lastName = name;
    }

    public void MoveBlock(int touchID, Vector2 position)
    {
        if (DraggerOf(touchID) is not { } dragger)
            return;
        var place = sceneCamera!.ToWorld(position);
        dragger.MoveTo(new(place.X, place.Y));
        draggedItemPositions[touchID] = position;
        if (dragger.Get<HingeJoint>()?.ConnectedBody is { } block)
            blockDraggerMoved.Raise(position, block);
    }

    public void ThrowBlock(int touchID, Vector2 position)
    {
        if (DraggerOf(touchID) is not { } dragger)
            return;
        if (dragger.Get<HingeJoint>() is { } hinge)
        {
            var block = hinge.ConnectedBody;
            var others = Fingers.Where(other => block != null && other.Get<SpringJoint>()?.ConnectedBody == block).ToList();
            if (block != null)
                blockDraggerReleased.Raise(position, block);
            foreach (var other in others)
                other.Object.Destroy();
            if (block.Exists())
                (block.GravityScale, block.AngularDrag) = (1, FreeDrag);
        }
        dragger.Object.Destroy();
    }

    IEnumerable<Body> Fingers => draggedRigidbodyIndex.Values.Where(finger => finger.Exists());

    Body? DraggerOf(int finger) => draggedRigidbodyIndex.GetValueOrDefault(finger).OrNone();

    static Body? HeldBy(Body finger) => finger.Get<Joint>()?.ConnectedBody;

    /// <summary>Turns the block about the point by which the mouse holds it.</summary>
    void TurnByWheel()
    {
        if (DraggerOf(Mouse)?.Get<HingeJoint>()?.ConnectedBody is not { } block)
        {
            turnLeft = 0;
            return;
        }
        turnLeft += Input.WheelTurn * WheelAngle;
        if (turnLeft == 0)
            return;
        var turn = Math.Clamp(turnLeft, -MostTurn, MostTurn);
        turnLeft -= turn;
        var grip = DraggerOf(Mouse)!.Transform.Position;
        var it = block.Transform;
        it.Position = grip + Vector3.Transform(it.Position - grip, Matrix4x4.CreateRotationZ(float.DegreesToRadians(turn)));
        it.Angle += turn;
    }
}
