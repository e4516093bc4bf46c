using Engine;

namespace QUIB.Framework;

/// <summary>
/// Shows somebody who has stopped what there is to do now, each time another way. After a few times it stays quiet until the next
/// touch.
/// </summary>
public abstract class IdleHelp : Component
{
    const float SecondsShown = 6.5f;
    const int MostHelps = 3;

    int helps;

    public required GestureHand hand;

    /// <summary>How long nobody touches anything before help comes.</summary>
    public float secondsToHelp = 9;

    /// <summary>Whether somebody is saying something: that comes first.</summary>
    public Func<bool>? speaks;

    /// <summary>Shows one thing to do.</summary>
    /// <param name="time">How often that was needed since the last touch, from 1.</param>
    protected abstract void ShowWay(int time);

    protected override void OnCreate() =>
        Object.Add<IdleClock>(clock => (clock.Seconds, clock.IsBusy) = (secondsToHelp, speaks)).Idled += Help;

    protected override void OnFrame()
    {
        if (Input.IsTouched)
            helps = 0;
    }

    protected void Help()
    {
        if (helps == MostHelps)
            return;
        ShowWay(++helps);
        CancelDelay(nameof(Rest));
        Delay(SecondsShown, Rest);
    }

    void Rest() => hand.Hide();
}
