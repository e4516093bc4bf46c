/*
 * Play sets out garden, leaves, man and rabbit, then waits for one story second after another and
 * starts clips and tweens at each. Tweens run on while Play waits, so lengths, waits and places
 * are matched by hand and have to be changed together. Dust adds a puff as he breaks loose and
 * while he slides.
 */
using System.Numerics;
using Engine;

namespace Zorla.Films;

/// <summary>Mr Gribble pulls up the biggest carrot of all, to judge by its leaves.</summary>
sealed class Carrot : Film
{
    const float Ground = -400;
    const float CarrotX = 150;
    const float GribbleX = -150;

    protected override IEnumerator<Wait> Play()
    {
        Stage.Child("Garden").Stretched().Picture("films/carrot-garden");
        // With the pivot at the foot, turning and stretching leave the lower end where it stands
        // in the bed.
        var leaves = Stage.Child("Leaves").At(CarrotX, Ground - 40)
            .Picture("films/carrot-leaves", it => it.Transform.Pivot = new(0.5f, 0));
        var gribble = Enter("MrGribble", GribbleX - 330, Ground - 10, 1.7f);
        Prop("Soil", "films/carrot-soil", CarrotX, Ground - 50);
        var rabbit = Animal("Rabbit", "library/animals/rabbit", 1250, Ground + 70, 1.1f);

        Tween.RotateTo(leaves, 3, 0.7f).Ease(Ease.InOutSine).PingPong(6);
        yield return Until(0.5);
        gribble.Keep("talk");
        yield return Until(2.5);
        // He arrives at 2.5 + 1.2 = 3.7, before the first pull at 4. Arriving starts the clip
        // "heave", which would replace a clip begun on the way.
        gribble.Go(GribbleX, 1.2f, then: "heave");

        // Three pulls, each harder than the one before.
        foreach (var (second, length, stretch) in ((double, float, float)[])[(4, 1.1f, 1.06f), (6, 1.1f, 1.1f), (8, 1.5f, 1.2f)])
        {
            yield return Until(second);
            gribble.Keep("heave");
            Tween.RotateTo(leaves, 9 * stretch, length * 0.5f).Ease(Ease.OutSine);
            Tween.ScaleY(leaves, stretch, length * 0.8f).Ease(Ease.OutSine);

            // The first two pulls are let go at 5.1 and 7.1. The third is not: its stretch is
            // complete at 9.2 and holds until the leaves come out at 9.5.
            if (second < 8)
            {
                yield return Until(second + length);
                Tween.RotateTo(leaves, 0, 0.5f).Ease(Ease.OutBack);
                Tween.ScaleY(leaves, 1, 0.4f).Ease(Ease.OutBack);
            }
        }

        // Out it comes, and he tumbles over the bed.
        yield return Until(9.5);
        gribble.Keep("surprise");
        Dust(CarrotX);
        Tween.ScaleY(leaves, 1, 0.2f);
        Tween.RotateTo(leaves, 70, 0.5f);
        Tween.LocalX(leaves, GribbleX - 430, 0.5f);
        Tween.LocalX(gribble.Place, GribbleX - 420, 0.95f).Ease(Ease.OutQuad);
        // 0.25 + 0.7 = 0.95 s, as long as his slide, so he is upright again just as he stops.
        Tween.RotateTo(gribble.Place, 20, 0.25f).OnComplete(() => Tween.RotateTo(gribble.Place, 0, 0.7f).Ease(Ease.OutBounce));
        foreach (var second in (double[])[10, 10.22, 10.44])
        {
            yield return Until(second);
            // His place is read anew for each puff, so the dust follows him along the slide, which
            // ends at 10.45.
            Dust(gribble.Place.Transform.LocalX);
        }

        yield return Until(10.9);
        leaves.Destroy();
        var carrot = Prop("Tiny Carrot", "library/vegetables/carrot", GribbleX - 310, Ground + 215, 0.1f);
        Tween.Scale(carrot, 0.5f, 0.35f).Ease(Ease.OutBack);
        gribble.Do("surprise", then: "look-down");
        yield return Until(11.4);
        gribble.Keep("talk");

        // Just right for somebody small.
        Tween.LocalX(rabbit, GribbleX - 30, 1.5f).Ease(Ease.OutSine);
        Tween.LocalY(rabbit, Ground + 150, 0.25f).Ease(Ease.OutSine).PingPong(3);
        // Length, easing and repeats equal those of the hop above, so the value falls to 0 as the
        // rabbit rises; change both together.
        Tween.Value(rabbit, 1, 0, 0.25f, near => rabbit.Get<Image>()!.NearGround = near).Ease(Ease.OutSine).PingPong(3);
        yield return Until(12.8);
        // Ends at 12.8 + 0.45 = 13.25, before the carrot starts to shrink at 13.4.
        Tween.MoveLocal(carrot, new Vector2(GribbleX - 90, Ground + 90), 0.45f).Ease(Ease.InOutSine);
        yield return Until(13.4);
        Tween.Scale(carrot, 0, 0.5f);
        Tween.ScaleY(rabbit, 1.02f, 0.08f).PingPong(3);
        gribble.Keep("laughing");
        yield return Until(15.6);
        gribble.Keep("wave");
    }

    void Dust(float x) => Stage.Child("Dust").At(x, Ground).With<Particles>(dust => dust.Look = ParticleLook.DustPuff);
}
