using Engine;

namespace QUIB.Framework;

/// <summary>
/// Says when nobody has touched the screen for a while, and again after each such while:
/// <c>game.With&lt;IdleClock&gt;(it => it.Seconds = 8)</c>, then <see cref="Idled"/>.
/// </summary>
public sealed class IdleClock : Component
{
    float idle;

    public float Seconds = 8;

    /// <summary>While this is true a child listens or looks on, and is not idle.</summary>
    public Func<bool>? IsBusy;

    public event Action? Idled;

    /// <summary>Begins anew, for moments in which a child only listens.</summary>
    public void Restart() => idle = 0;

    protected override void OnEnable() => Restart();

    protected override void OnFrame()
    {
        idle = Input.IsTouched || IsBusy?.Invoke() == true ? 0 : idle + Game.StepSeconds;
        if (idle < Seconds)
            return;
        Restart();
        Idled.Raise();
    }
}
