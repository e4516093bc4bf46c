/*
 * Computes poses from time alone, through StickerMotion's Wave and Pose, for three uses that must
 * end differently. Landings end at zero offset, upright and at full size, as the picture stays.
 * What flies up goes through Fade and is transparent at time 1. Followers run in a loop, so their
 * poses at 0 and 1 must match, or be shrunk to nothing there as Pass does.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>How things move that a wand strews, what flies up around them, and what follows the wand.</summary>
static class WandMotion
{
    // Landings

    public static void Open(SceneObject it, float time) =>
        StickerMotion.Pose(it, Vector2.Zero, -120 * (1 - Ease.OutCubic.At(time)), new(Ease.OutBack.At(time)));

    public static void Float(SceneObject it, float time)
    {
        // Wider while lower and the reverse, fading out: at 1/8 it is 0.14, so 1.14 to 0.86 before
        // the size is applied.
        var wobble = 0.16f * StickerMotion.Wave(time, 2) * (1 - time);
        var size = 0.4f + 0.6f * Ease.OutSine.At(time);
        var place = new Vector2(14 * StickerMotion.Wave(time, 1), -60 * (1 - time));
        StickerMotion.Pose(it, place, 0, size * new Vector2(1 + wobble, 1 - wobble));
    }

    public static void Fall(SceneObject it, float time)
    {
        // One value drives both swing and tilt, which keeps them in step: at 1/4 it is 0.75,
        // giving 52.5 aside and 37.5 degrees.
        var side = StickerMotion.Wave(time, 1) * (1 - time);
        StickerMotion.Pose(it, new(70 * side, 110 * (1 - Ease.OutSine.At(time))), 50 * side, Vector2.One);
    }

    public static void Flutter(SceneObject it, float time)
    {
        var wings = 1 - 0.6f * MathF.Abs(StickerMotion.Wave(time, 1.5f));
        StickerMotion.Pose(it, new Vector2(-50, 70) * (1 - Ease.OutSine.At(time)), 24 * (1 - time), new(wings, 1));
    }

    // Around them

    public static void Burst(SceneObject it, float time) => Fade(it, time, 0.5f + 0.8f * Ease.OutCubic.At(time), 0);

    public static void Swell(SceneObject it, float time) => Fade(it, time, 0.75f + 0.3f * MathF.Sin(time * MathF.PI), 20 * time);

    public static void Turn(SceneObject it, float time) => Fade(it, time, 0.6f + 0.6f * Ease.OutSine.At(time), -110 * time);

    static void Fade(SceneObject it, float time, float size, float angle)
    {
        StickerMotion.Pose(it, Vector2.Zero, angle, new(size));
        // Opaque for the first half, then fading: 0.5 at time 3/4. The object must carry an Image.
        it.Get<Image>()!.Alpha = MathF.Min(1, 2 * (1 - time));
    }

    // Around the wand

    public static void Sway(SceneObject it, float time) => it.Turned(7 * StickerMotion.Wave(time, 1));

    public static void Circle(SceneObject it, float time)
    {
        var (sin, cos) = MathF.SinCos(time * MathF.Tau);
        StickerMotion.Pose(it, new(100 * cos, 100 * sin), 360 * time, new(1 + 0.2f * sin));
    }

    /// <summary>
    /// Jumps from 150 back to 20 when the loop restarts, unseen because Pass has scaled it to zero.
    /// </summary>
    public static void Climb(SceneObject it, float time) =>
        Pass(it, time, new(26 * StickerMotion.Wave(time, 1.5f), 20 + 130 * time));

    public static void Sink(SceneObject it, float time) =>
        Pass(it, time, new(-50 + 40 * StickerMotion.Wave(time, 1.5f), -130 * time));

    public static void Flit(SceneObject it, float time)
    {
        var wings = 1 - 0.6f * MathF.Abs(StickerMotion.Wave(time, 5));
        // Two rounds up and down for one sideways draw a lying eight that closes on itself.
        StickerMotion.Pose(it, new(110 * StickerMotion.Wave(time, 1), 50 + 50 * StickerMotion.Wave(time, 2)), 0, new(wings, 1));
    }

    /// <summary>Comes and goes on its way.</summary>
    static void Pass(SceneObject it, float time, Vector2 place) =>
        StickerMotion.Pose(it, place, 20 * StickerMotion.Wave(time, 1.5f), new(MathF.Sin(time * MathF.PI)));
}
