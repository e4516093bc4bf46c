using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>The belt. Its pattern runs for ever: after one length of it the belt jumps back, which nobody sees.</summary>
public sealed class MoveConveyor : Component
{
    float start;

    public bool autoMove;

    /// <summary>In the world, per second.</summary>
    public float autoMoveSpeed = 200;

    /// <summary>In own units.</summary>
    public required float patternLength;

    protected override void OnCreate() => start = Transform.LocalX;

    protected override void OnFrame()
    {
        if (autoMove)
            Move(autoMoveSpeed);
    }

    public void Move(float speed)
    {
        Transform.X += Game.StepSeconds * speed;
        while (Transform.LocalX >= start + patternLength)
            Transform.LocalX -= patternLength;
    }
}
