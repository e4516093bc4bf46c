/*
 * Zorla, then Zorla with Kelto, then a frog jump into the same puddle. Play waits for story
 * seconds and starts a clip, a move and a Splash for each jump, timed so that the splash begins at
 * the landing. Splash squashes the puddle and throws up drops.
 */
using System.Numerics;
using Engine;

namespace Zorla.Films;

/// <summary>Zorla finds a puddle. Once is not enough.</summary>
sealed class Puddle : Film
{
    const float Ground = -420;
    const float PuddleX = 130;

    static readonly ParticleLook Drops = new()
    {
        Cells = [2], Colours = ["#a97c50", "#8f6443", "#c79a6b"], Burst = 60, Duration = 0.15f,
        Life = (0.6f, 1.1f), Area = new(330, 10),
        Direction = 90, Spread = 110, Speed = (500, 1250), Gravity = 2300, Size = (18, 52), StaysBehind = true,
    };

    protected override IEnumerator<Wait> Play()
    {
        Stage.Child("Meadow").Stretched().Picture("films/puddle");
        var puddle = Prop("Puddle", "library/nature/mud-puddle", PuddleX, Ground - 20, 2.5f);
        var frog = Animal("Frog", "library/animals/frog", 760, Ground + 40, 0.8f);
        var kelto = Enter("Kelto", -1500, Ground + 20, 1.75f);
        var zorla = Enter("Zorla", -1250, Ground - 10, 1.75f);

        // Somebody is up already.
        var butterfly = Prop("Butterfly", "library/animals/butterfly", -700, 260, 0.5f);
        // Started ahead of the first wait, so it also runs through the lead-in, from about story
        // second -2.5 to 4.5.
        Tween.LocalX(butterfly, 1250, 7);
        Tween.LocalY(butterfly, 120, 0.7f).Ease(Ease.InOutSine).PingPong(9);
        Tween.ScaleX(butterfly, 0.3f, 0.16f).PingPong(43);

        yield return Until(0);
        // Arrives at 3.9, before the clip at 4. Go starts "idle" on arrival, which would cut off a
        // clip begun earlier.
        zorla.Go(-430, 3.9f, "skip");
        yield return Until(0.6);
        kelto.Go(-820, 4, "skip");

        yield return Until(4);
        zorla.Do("surprise", then: "talk");
        yield return Until(6);
        zorla.Keep("look-down");
        yield return Until(6.7);
        zorla.Keep("happy");

        yield return Until(7.72);
        zorla.Do("puddle", then: "laughing");
        yield return Until(8.14);
        // The clip has run for 0.42 s by now, and 0.46 s more end at 8.6, when the splash begins.
        // The second jump keeps these steps: 13.42, 13.84, 14.3.
        Tween.LocalX(zorla.Place, PuddleX, 0.46f);
        yield return Until(8.6);
        Splash(puddle);
        zorla.Skin = "Muddy";
        kelto.Do("surprise", then: "laughing");

        yield return Until(11.1);
        zorla.Keep("cheer");
        kelto.Keep("cheer");
        yield return Until(13.42);
        zorla.Do("puddle", then: "laughing");
        kelto.Face(right: true);
        kelto.Do("puddle", then: "laughing");
        yield return Until(13.84);
        // Zorla lands at 320 and Kelto at -40, on either side of the puddle's middle at 130.
        Tween.LocalX(zorla.Place, PuddleX + 190, 0.46f);
        Tween.LocalX(kelto.Place, PuddleX - 170, 0.46f);
        yield return Until(14.3);
        Splash(puddle);
        kelto.Skin = "Muddy";

        // The frog has seen enough to want a turn.
        yield return Until(16.2);
        // 16.2 + 0.7 = 16.9, the moment of the splash. The frog climbs to 10 in the first half and
        // drops to -430 in the second.
        Leap(frog, PuddleX + 20, Ground - 10, top: Ground + 430, 0.7f);
        yield return Until(16.9);
        Splash(puddle);
        zorla.Do("giggle", then: "wave");
        kelto.Do("giggle", then: "wave");
    }

    void Splash(SceneObject puddle)
    {
        // The size to return to, read afresh each time. A splash takes 0.12 + 0.5 = 0.62 s;
        // another one within that time would take a squashed size for the true one.
        var size = puddle.Transform.LocalScale;
        Tween.Scale(puddle, size * new Vector3(1.12f, 0.8f, 1), 0.12f)
            .OnComplete(() => Tween.Scale(puddle, size, 0.5f).Ease(Ease.OutElastic));
        Stage.Child("Drops").At(PuddleX, Ground).With<Particles>(drops => drops.Look = Drops);
    }
}
