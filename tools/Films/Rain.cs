/*
 * Zorla jumps twice and a frog once, while drizzle falls throughout. Play starts clips and moves
 * at story seconds and calls Splash at each landing, so a jump's start, its length and the wait
 * after it belong together. Splash squashes the puddle and adds a burst of drops.
 */
using System.Numerics;
using Engine;

namespace Zorla.Films;

/// <summary>A jigsaw comes to life: Zorla in the rain, with umbrella, puddle and frog.</summary>
sealed class Rain : Film
{
    const float Ground = -400;
    const float PuddleX = 60;
    const float ZorlaSize = 1.8f;

    static readonly ParticleLook Drizzle = new()
    {
        Picture = "ui/particle/drop", Columns = 1, Rows = 1, Colours = ["#5fb0e6", "#8ecbf0"],
        Rate = 34, IsEndless = true, IsUnderWay = true, Life = (1.5f, 1.9f), Area = new(300, 0),
        Direction = -94, Spread = 4, Speed = (760, 900), Size = (22, 40),
    };

    static readonly ParticleLook Drops = new()
    {
        Cells = [2], Colours = ["#5fb0e6", "#a9dcf5", "#ffffff"], Burst = 55, Duration = 0.15f, Life = (0.5f, 1),
        Area = new(330, 10), Direction = 90, Spread = 110, Speed = (450, 1150), Gravity = 2300, Size = (16, 46),
        StaysBehind = true,
    };

    protected override IEnumerator<Wait> Play()
    {
        Stage.Child("Meadow").Stretched().Picture("films/puddle");
        var puddle = Prop("Puddle", "library/nature/puddle", PuddleX, Ground - 10, 3);
        var frog = Animal("Frog", "library/animals/frog", 700, Ground + 60, 0.9f);
        var zorla = Enter("Zorla", -520, Ground, ZorlaSize);
        zorla.Hold("library/things/umbrella", "handL", angle: 32);
        Stage.Child("Rain").At(0, 640).Sized(2048, 1).With<Particles>(rain => rain.Look = Drizzle);

        // Comes before the first wait, so this clip already plays during the lead-in.
        zorla.Keep("happy");
        yield return Until(1.5);
        zorla.Do("puddle", then: "laughing");
        yield return Until(1.92);
        // Slides from -520 to 0 and ends at 1.92 + 0.46 = 2.38, as the splash begins.
        Tween.LocalX(zorla.Place, PuddleX - 60, 0.46f);
        yield return Until(2.38);
        Splash(puddle);

        yield return Until(3.9);
        zorla.Do("puddle", then: "happy");
        // The same clip lands 0.88 s after its start, as before (1.5 to 2.38), this time on the
        // spot.
        yield return Until(4.78);
        Splash(puddle);

        // Frogs like this even more.
        yield return Until(5.35);
        // 5.35 + 0.6 = 5.95, when the splash begins; the frog comes down at 320, to the right of
        // Zorla at 0.
        Leap(frog, PuddleX + 260, Ground + 20, top: Ground + 420, 0.6f);
        yield return Until(5.95);
        Splash(puddle);
        zorla.Do("laugh", then: "happy");
    }

    void Splash(SceneObject puddle)
    {
        // From size 3 the puddle goes to 3.3 wide and 2.4 high, then springs back to what was read
        // here. Splashes must be more than 0.62 s apart, or a squashed size would be kept.
        var size = puddle.Transform.LocalScale;
        Tween.Scale(puddle, size * new Vector3(1.1f, 0.8f, 1), 0.12f)
            .OnComplete(() => Tween.Scale(puddle, size, 0.5f).Ease(Ease.OutElastic));
        Stage.Child("Drops").At(PuddleX, Ground).With<Particles>(drops => drops.Look = Drops);
    }
}
