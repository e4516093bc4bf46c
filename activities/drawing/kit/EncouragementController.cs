using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Somebody who looks on while a child draws.</summary>
public sealed record EncouragementObject(string AnimationName, SkeletonGraphic Controller);

/// <summary>
/// Lets one of those who look on cheer from time to time, each time turned to the other side; and all of them when there is
/// a reason.
/// </summary>
public sealed class EncouragementController : Component
{
    const string Cheer = "cheer";
    const string Waiting = "idle";

    readonly NowAndThen giggling = new(0, 2);

    /// <summary>Since the last cheer. Nobody giggles at a table that was left.</summary>
    bool hasDrawn;

    public required List<EncouragementObject> _Animators;

    /// <summary>Seconds from one cheer to the next.</summary>
    public float _WaitTimeMin = 10;

    public static Signal PlayOinkSound = new();

    protected override void OnStart()
    {
        if (_Animators.Count == 0)
            Object.Destroy();
        else
            Repeat(_WaitTimeMin, Oink);
        ZorlaScreenCameraController.canvasEndDragging += NoteDrawing;
        ColouringBookGameController.PageColoured += CheerTogether;
    }

    void NoteDrawing(Vector2 place) => hasDrawn = true;

    void Oink()
    {
        var (animation, figure) = _Animators[Game.Chance.Next(_Animators.Count)];
        figure.AnimationState!.PlayOnce(animation, Waiting);
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = new(-scale.X, 1, 1);
        if (hasDrawn && giggling.Comes())
            OinkSoundFromAnimation();
        hasDrawn = false;
    }

    void CheerTogether()
    {
        foreach (var (_, figure) in _Animators)
        {
            var state = figure.AnimationState!;
            state.SetAnimation(0, Cheer, loop: false);
            state.AddAnimation(0, Cheer, loop: false);
            state.AddAnimation(0, Waiting, loop: true);
        }
    }

    public void OinkSoundFromAnimation() => PlayOinkSound.Raise();
}
