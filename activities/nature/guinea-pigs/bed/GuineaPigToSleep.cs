using System.Numerics;
using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Stands in line for its bed, and goes back to its place when it is let go anywhere else.</summary>
public sealed class GuineaPigToSleep : GuineaPigAnimated
{
    public const float SecondsToWalkIn = 4;
    public const float SecondsToMoveUp = 1;

    Tween? way;
    Vector2 positionInLine;
    SceneObject line = null!;

    /// <summary>It stands in its place, and can be carried to bed.</summary>
    public bool IsInLine => way is { IsDone: true } && Drag is { IsHeld: false };

    protected override bool IsIdle => IsInLine;

    protected override void OnCreate()
    {
        base.OnCreate();
        line = Object.Parent!;
    }

    /// <summary>Walks there after a moment. Whoever is held meanwhile comes when it is let go.</summary>
    public void TakePlace(Vector2 place, float seconds, float after)
    {
        positionInLine = place;
        way?.Cancel();
        way = Tween.Delay(Object, after, () => Walk(seconds));
    }

    public void GoBack()
    {
        EnableDragging();
        Object.SetParent(line);
        Walk(SecondsToMoveUp);
    }

    /// <summary>It is the next one.</summary>
    public void AskForTurn()
    {
        if (IsInLine)
            PlayAnimationOnce("popcorn");
    }

    protected override void OnPickedUp()
    {
        way?.Cancel();
        PlayAnimation("picked-up");
        soundBank.PlaySqueak();
    }

    protected override void OnMissed()
    {
        soundBank.PlaySFX(GuineaPigGameSoundBank.SoundEffect.Confirm);
        GoBack();
    }

    void Walk(float seconds)
    {
        if (Drag!.IsHeld)
            return;
        way?.Cancel();
        way = WalkTo(line.Transform.ToWorld(positionInLine), seconds).OnComplete(Stand);
    }

    void Stand()
    {
        Side = 1;
        PlayAnimation("idle");
    }
}
