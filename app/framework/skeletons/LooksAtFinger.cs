using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets an animal that has nothing else to do look where a finger is, until that has rested for a while. Its rig has a bone "eye"
/// and a clip "gaze".
/// </summary>
public sealed class LooksAtFinger : Component
{
    const int GazeTrack = 2;
    const float SecondsOfInterest = 2.5f;

    /// <summary>The part of a round by which its head turns in a second.</summary>
    const float RoundsPerSecond = 1.2f;

    Vector2 finger;
    float rested = SecondsOfInterest;

    protected override void OnFrame()
    {
        rested = finger == Input.PointerPosition ? rested + Game.StepSeconds : 0;
        finger = Input.PointerPosition;
        var figure = Get<SkeletonGraphic>()!;
        var state = figure.AnimationState!;
        if (rested > SecondsOfInterest || figure.AnimationName is not ("idle" or "walk"))
            state.ClearTrack(GazeTrack);
        else
            Turn(state, Transform.FromScreen(finger) - figure.PlaceOf("eye")!.Value.Place);
    }

    /// <summary>The clip holds all directions, one after the other.</summary>
    static void Turn(AnimationState state, Vector2 way)
    {
        var direction = MathF.Atan2(way.Y, way.X) / MathF.Tau;
        var gaze = state.GetCurrent(GazeTrack);
        if (gaze == null)
        {
            gaze = state.SetAnimation(GazeTrack, "gaze", loop: true);
            gaze.TimeScale = 0;
            gaze.Time = direction - MathF.Floor(direction);
            return;
        }
        var turn = direction - gaze.Time;
        turn -= Math.Round(turn);
        var most = RoundsPerSecond * Game.StepSeconds;
        var to = gaze.Time + Math.Clamp(turn, -most, most);
        gaze.Time = to - Math.Floor(to);
    }
}
