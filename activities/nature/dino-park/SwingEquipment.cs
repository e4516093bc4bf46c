using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>A swing that hangs from a dinosaur's neck.</summary>
public sealed class SwingEquipment : DinoParkEquipment
{
    const float SwingSeconds = 0.8f;

    /// <summary>How far it flies to each side, one swing after the other.</summary>
    static readonly float[] Swings = [12, -20, 28, -30, 30, -28, 18, -8];

    /// <summary>Turns about the neck.</summary>
    public required SceneObject Ropes;

    protected override IEnumerator<Wait> Ride(DinoParkCharacter visitor)
    {
        visitor.Show("ride-swing");
        for (var i = 0; i < Swings.Length; i++)
        {
            if (i == 2)
                CallExcitementSFX();
            if (i == 5)
                CallGiggleSFX();
            Sounds.swing.Play();
            Tween.RotateTo(Ropes, Swings[i], SwingSeconds).Ease(Ease.InOutSine);
            yield return Wait.Seconds(SwingSeconds);
        }
        Tween.RotateTo(Ropes, 0, SwingSeconds / 2).Ease(Ease.OutSine);
        yield return Wait.Seconds(SwingSeconds / 2);
    }
}
