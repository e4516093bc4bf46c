/*
 * Answers a tap with a roar or a grunt, and gives a guest a bow, a roar and something to laugh
 * about. Both ways lead through the routine Roar, and isRoaring keeps two of them from turning the
 * head and jaw at once. Whether somebody is being served decides if the passers-by react.
 */
using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>The big green one at the entrance, who bows to visitors and roars. All who walk by marvel at it.</summary>
public sealed class GreetersEquipment : DinoParkEquipment
{
    const float RoarSeconds = 0.9f;
    const float OpenJaw = -24;
    const float LiftedHead = 12;
    const float Bow = -9;

    /// <summary>The head with its jaw; bows about the neck.</summary>
    public required SceneObject Head;

    public required SceneObject Jaw;
    public required SceneObject Arm;

    bool isRoaring;

    protected override void OnStart() => Tween.RotateTo(Arm, 10, 1.3f).Ease(Ease.InOutSine).PingPong();

    protected override void Answer()
    {
        // A tap during a roar or a visit still gets a sound, but leaves the movements alone.
        if (isRoaring || InUse)
            Sounds.grunt.Play();
        else
            Run(Roar());
    }

    /// <summary>
    /// Lasts about 4.2 seconds: 0.5 for the bow, 1.3 for the roar, then 1 and 1.4. A roar already
    /// under way is waited for first.
    /// </summary>
    protected override IEnumerator<Wait> Ride(DinoParkCharacter visitor)
    {
        visitor.Show("look-up");
        yield return Wait.Until(() => !isRoaring);
        Tween.RotateTo(Head, Bow, 0.4f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.5f);
        visitor.figure.AnimationState!.PlayOnce("surprise", "idle");
        yield return Run(Roar());
        CallAweSFX();
        yield return Wait.Seconds(1);
        CallGiggleSFX();
        visitor.Show("laughing");
        yield return Wait.Seconds(1.4f);
    }

    static void CallDinoGreeterRoar() => Sounds.PlayDinoRoar();

    IEnumerator<Wait> Roar()
    {
        isRoaring = true;
        CallDinoGreeterRoar();
        Tween.RotateTo(Head, LiftedHead, 0.2f).Ease(Ease.OutBack);
        Tween.RotateTo(Jaw, OpenJaw, 0.2f).Ease(Ease.OutBack);
        foreach (var visitor in DinoParkCharacterManager.Instance!.DinoParkCharacters)
        {
            // A guest has his own part to play in Ride, so nobody is called on during a visit.
            if (!InUse && MathF.Abs(visitor.Transform.X - Transform.X) < 4)
                visitor.Interact();
        }
        yield return Wait.Seconds(RoarSeconds);
        Tween.RotateTo(Jaw, 0, 0.25f).Ease(Ease.InOutSine);
        Tween.RotateTo(Head, 0, 0.4f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.4f);
        // Set back only when head and jaw are at rest again, 1.3 seconds after the start.
        isRoaring = false;
    }
}
