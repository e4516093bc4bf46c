/*
 * Builds a pen of static walls with 18 loose blocks in it, and lets physics do the rest. A Held on
 * each block watches the touches; one that begins on its block gets a kinematic dragger, joined to
 * the block by a hinge. Moving the dragger pulls the block along, and destroying it lets the block
 * fly on.
 */
using System.Numerics;
using Engine;

namespace Zorla.Desktop;

/// <summary>Blocks to stack and to throw, with as many fingers as there are.</summary>
static class LookBlocks
{
    static readonly Colour[] Colours = ["#e8663f", "#35b6a6", "#ffc83d", "#7d63c6", "#f28bb0", "#3f8fd9"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Paper").Stretched().Plain("#f7f1e3");
        Wall(board.Child("Floor").At(Anchor.Bottom).Sized(2048, 120)).Plain("#a5da7b");
        // Half of the width of 100 is taken off 1074, so the inner faces stand at 1024 on either
        // side, just where the floor of 2048 ends.
        Wall(board.Child("Left").At(-1074, 0).Sized(100, 4000));
        Wall(board.Child("Right").At(1074, 0).Sized(100, 4000));
        for (var i = 0; i < 18; i++)
        {
            // Blocks 4, 9 and 14 are round, the others 120, 180 or 240 wide. They start in three
            // rows of six, each row 25 further right: block 7 begins at -405, -80.
            var isRound = i % 5 == 4;
            var size = new Vector2(isRound ? 130 : 120 + 60 * (i % 3), 130);
            var block = board.Child($"Block {i}").At(-700 + i % 6 * 270 + 25 * (i / 6), -300 + 220 * (i / 6))
                .Sized(size.X, size.Y)
                .Plain(Colours[i % Colours.Length], cornerRadius: isRound ? 65 : 22).With<Body>().With<Held>();
            if (isRound)
                block.Add<CircleShape>();
            else
                block.Add<BoxShape>();
        }
    }

    static SceneObject Wall(SceneObject it) => it.With<BoxShape>().With<Body>(body => body.Kind = BodyKind.Static);

    /// <summary>Hangs its block from every finger that takes it.</summary>
    sealed class Held : Component
    {
        /// <summary>
        /// One dragger for each finger now holding this block, by the finger's number.
        /// </summary>
        readonly Dictionary<int, SceneObject> fingers = [];

        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches)
            {
                var place = Camera.Main.ToWorld(touch.Position);
                var flat = new Vector2(place.X, place.Y);
                if (touch.Phase == TouchPhase.Began && Rays.At(flat)?.Object == Object)
                {
                    var finger = Object.Scene!.Root.Child("Dragger");
                    finger.Transform.Position = place;
                    finger.With<Body>(it => it.Kind = BodyKind.Kinematic).With<HingeJoint>(it => it.ConnectedBody = Get<Body>());
                    fingers[touch.Finger] = finger;
                }
                else if (fingers.TryGetValue(touch.Finger, out var held))
                {
                    held.Get<Body>()!.MoveTo(flat);
                    // Remove comes second, so a finger is forgotten only when its touch is over.
                    if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled && fingers.Remove(touch.Finger))
                        held.Destroy();
                }
            }
        }
    }
}
