/*
 * Carries a visitor down a cubic curve while a ride lasts. Ride starts a tween and then waits for
 * just as long as the tween takes, so that the landing, the cheer and the hop follow the end of
 * the slide. At each step of the tween, Place works out position and angle from the same share of
 * the way.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Down the back of a long-necked dinosaur, to the tip of its tail.</summary>
public sealed class SlideEquipment : DinoParkEquipment
{
    const float SecondsToLook = 0.5f;
    const float SlideSeconds = 1.2f;
    const float SecondsToCheer = 0.9f;
    const float HopHeight = 46;

    /// <summary>The way of the hip from the seat on, as a curve with two handles.</summary>
    static readonly Vector2[] Way = [new(0, 0), new(170, 5), new(330, -325), new(540, -328)];

    bool _ready;

    protected override bool IsReady => _ready;

    public void SetReady(bool ready) => _ready = ready;

    protected override IEnumerator<Wait> Ride(DinoParkCharacter visitor)
    {
        visitor.Show("ride-slide");
        yield return Wait.Seconds(SecondsToLook);
        Sounds.slide.Play();
        CallExcitementSFX();
        Tween.Value(visitor.Object, 0, 1, SlideSeconds, part => Place(visitor, part)).Ease(Ease.InOutSine);
        yield return Wait.Seconds(SlideSeconds);

        Sounds.land.Play();
        visitor.Transform.LocalAngle = 0;
        visitor.Show("cheer");
        // Up by 46 and down again in 0.15 seconds each: the second tween is held back until the
        // first is over.
        Tween.LocalY(visitor.Object, Way[3].Y + HopHeight, 0.15f).Ease(Ease.OutQuad);
        Tween.LocalY(visitor.Object, Way[3].Y, 0.15f).Ease(Ease.InQuad).After(0.15f);
        yield return Wait.Seconds(SecondsToCheer);
    }

    static void Place(DinoParkCharacter visitor, float part)
    {
        var rest = 1 - part;
        // The term for Way[0] is left out because that point is (0, 0); another start would need
        // it here and in the slope below. Halfway, at 0.5, this gives (255, -161).
        var place = 3 * rest * rest * part * Way[1] + 3 * rest * part * part * Way[2] + part * part * part * Way[3];
        // The derivative of the curve, so the body tilts along the way: at the start it is (510,
        // 15), about 1.7 degrees.
        var along = 3 * rest * rest * Way[1] + 6 * rest * part * (Way[2] - Way[1]) + 3 * part * part * (Way[3] - Way[2]);
        visitor.Transform.LocalPosition = new(place, 0);
        visitor.Transform.LocalAngle = float.RadiansToDegrees(MathF.Atan2(along.Y, along.X));
    }
}
