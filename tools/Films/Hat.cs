/*
 * The hat is first part of Kelto's skin, then a prop that Play moves about, and at last part of
 * the skin again. Play waits for story seconds and starts clips and tweens that run on during the
 * next waits. In the chase Kelto's place stays at -330 while the hills slide past him. Leap and
 * Hop are the short moves for him and for the hat.
 */
using Engine;

namespace Zorla.Films;

/// <summary>The wind takes Kelto's hat for a walk.</summary>
sealed class Hat : Film
{
    const float Ground = -384;
    const float KeltoSize = 2;
    /// <summary>
    /// How far the hat sits above the ground with Kelto at size 2: -384 + 440 = 56. It sets out
    /// from there and comes back to it, so another size needs another height.
    /// </summary>
    const float HeadHeight = 440;
    const float ChaseBegins = 4.7f;
    const float ChaseEnds = 10.9f;

    static readonly ParticleLook Leaves = new()
    {
        Picture = "ui/particle/leaf", Columns = 1, Rows = 1, Colours = ["#e8663f", "#ffc83d", "#82c65c", "#f2a93b"],
        Rate = 5, IsEndless = true, IsUnderWay = true, Life = (2.2f, 3.4f),
        Area = new(60, 900), Direction = 4, Spread = 20, Speed = (700, 1100), Sway = 40, Size = (26, 46), Spin = 200, Tumble = 1,
    };

    protected override IEnumerator<Wait> Play()
    {
        Stage.Child("Sky").Stretched().Plain("#a9dcf5");
        Prop("Sun", "library/nature/sun", 720, 380, 1.2f);
        Prop("Cloud", "library/nature/long-cloud", -500, 400, 1.6f);
        var far = Prop("Far Hills", "films/hat-far", 512, 0);
        var near = Prop("Near Hills", "films/hat-near", 1676, 0);
        var kelto = Enter("Kelto", -1250, Ground, KeltoSize);
        kelto.Skin = "Hat";
        Stage.Child("Wind").At(-1150, 100).With<Particles>(leaves => leaves.Look = Leaves);

        yield return Until(0);
        kelto.Go(-330, 2.6f, then: "surprise");

        // A gust lifts the hat off his head.
        yield return Until(2.7);
        // Skin and prop change with no wait between them, or a picture could show two hats or
        // none. He has stood at -330 since 2.6, and the hat starts from there.
        kelto.Skin = "Normal";
        var hat = Prop("Hat", "films/kelto-hat", -330, Ground + HeadHeight, KeltoSize * 0.8f);
        Tween.LocalX(hat, 330, 1.5f).Ease(Ease.InOutSine);
        // 0.8 + 0.7 = 1.5 s, so rise and fall end together with the drift and the turn.
        Tween.LocalY(hat, 250, 0.8f).Ease(Ease.OutSine).OnComplete(() => Tween.LocalY(hat, 60, 0.7f).Ease(Ease.InOutSine));
        Tween.RotateBy(hat, -385, 1.5f).Ease(Ease.InOutSine);
        yield return Until(3.4);
        kelto.Do("look-up", then: "idle");

        // The chase: the land runs past, the hat stays just out of reach.
        yield return Until(ChaseBegins);
        kelto.Keep("chase");
        var seconds = ChaseEnds - ChaseBegins;
        // The far hills travel 1024 and the near ones 3352, in the same time and with the same
        // easing; the difference gives the land its depth.
        Tween.LocalX(far, -512, seconds).Ease(Ease.InOutSine);
        Tween.LocalX(near, -1676, seconds).Ease(Ease.InOutSine);
        Tween.LocalY(hat, -80, 0.55f).Ease(Ease.InOutSine).PingPong(1);
        Tween.RotateBy(hat, 30, 0.5f).Ease(Ease.InOutSine).PingPong(5);

        yield return Until(6.45);
        Leap(kelto, then: "chase");
        yield return Until(6.6);
        Hop(hat, 330, 240);

        yield return Until(8.3);
        Tween.LocalY(hat, -90, 0.6f).Ease(Ease.InOutSine);
        Tween.LocalX(hat, 180, 1.8f).Ease(Ease.InOutSine);

        yield return Until(10.45);
        Leap(kelto, then: "look-up");
        yield return Until(10.6);

        // This time it comes down where it belongs.
        Tween.RotateTo(hat, 0, 1.1f);
        // Sideways 1.15 s, up and down 0.55 + 0.6 s: the hat reaches his head at 11.75, just
        // before the skin takes over from the prop at 11.8.
        Tween.LocalX(hat, -330, 1.15f).Ease(Ease.InOutSine);
        Tween.LocalY(hat, 400, 0.55f).Ease(Ease.OutQuad)
            .OnComplete(() => Tween.LocalY(hat, Ground + HeadHeight, 0.6f).Ease(Ease.InQuad));
        yield return Until(11.8);
        hat.Destroy();
        kelto.Skin = "Hat";
        kelto.Keep("talk");
        yield return Until(13.1);
        kelto.Keep("laughing");
        yield return Until(14.4);
        kelto.Keep("cheer");
        yield return Until(15.6);
        kelto.Keep("wave");
    }

    /// <summary>
    /// Plays a clip and leaves his place alone, unlike the inherited Leap, which carries a scene
    /// object along an arc.
    /// </summary>
    static void Leap(Actor kelto, string then) => kelto.Do("jump", then);

    /// <summary>
    /// Rises 120 above y and settles on y after 0.3 + 0.5 s, as long as the turn takes. The turn is
    /// a full one, so the hop itself adds no tilt.
    /// </summary>
    static void Hop(SceneObject hat, float x, float y)
    {
        Tween.LocalX(hat, x, 0.5f);
        Tween.LocalY(hat, y + 120, 0.3f).Ease(Ease.OutQuad).OnComplete(() => Tween.LocalY(hat, y, 0.5f).Ease(Ease.InOutSine));
        Tween.RotateBy(hat, -360, 0.8f).Ease(Ease.OutQuad);
    }
}
