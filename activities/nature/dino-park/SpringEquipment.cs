/*
 * Rocks one Rocker both for taps and for rides, with isRocking to keep the two from turning it at
 * once. Answer leaves out its three small rocks while the flag is set, whereas Ride waits until it
 * is cleared and then runs Rock twice, with a giggle in between.
 */
using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>A small dinosaur on a spring, which rocks to and fro. The orange one is the wilder of the two.</summary>
public sealed class SpringEquipment : DinoParkEquipment
{
    const float Angle = 13;
    const float RockSeconds = 0.45f;
    const int RocksOfARide = 8;

    public bool _isOrangeEquipment;

    /// <summary>Turns about the foot of its spring.</summary>
    public required SceneObject Rocker;

    bool isRocking;

    protected override void Answer()
    {
        Sounds.spring.Play();
        if (!isRocking)
            Run(Rock(times: 3, Angle / 2));
    }

    protected override IEnumerator<Wait> Ride(DinoParkCharacter visitor)
    {
        visitor.Show("ride-spring");
        CallExcitementSFX();
        yield return Wait.Until(() => !isRocking);
        yield return Run(Rock(RocksOfARide / 2, Angle));
        CallGiggleSFX();
        yield return Run(Rock(RocksOfARide / 2, Angle));
    }

    IEnumerator<Wait> Rock(int times, float angle)
    {
        isRocking = true;
        // In a ride the orange one turns 13 * 1.35 = 17.55 degrees in 0.36 seconds, the other 13
        // degrees in 0.45.
        var (wild, seconds) = _isOrangeEquipment ? (1.35f, RockSeconds * 0.8f) : (1, RockSeconds);
        for (var i = 0; i < times; i++)
        {
            Tween.RotateTo(Rocker, (i % 2 == 0 ? -angle : angle) * wild, seconds).Ease(Ease.InOutSine);
            // Heard at every second rock, and only in use: for a tap, Answer has already played
            // it.
            if (i % 2 == 0 && InUse)
                Sounds.spring.Play();
            yield return Wait.Seconds(seconds);
        }
        Tween.RotateTo(Rocker, 0, seconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(seconds);
        isRocking = false;
    }
}
