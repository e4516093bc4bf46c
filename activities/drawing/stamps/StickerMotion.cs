/*
 * Works out offset, turn and scale from the time alone and hands them to Pose, which replaces the
 * whole pose, so no frame depends on the one before. At time 1 the offset is zero, the scale 1 and
 * the turn none or a full circle; a changed formula must still end there. Swings get there through
 * a factor of 1 - time, or because Wave is zero after whole and half rounds.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>How things move that have no bones. Each ends as it stands on the page; time runs from 0 to 1.</summary>
static class StickerMotion
{
    public const float Seconds = 1.1f;

    public static void Hop(SceneObject it, float time)
    {
        // Three hops, each lower than the one before.
        var height = MathF.Abs(MathF.Sin(time * MathF.PI * 3)) * 190 * (1 - time);
        // Squashes only near the ground, and less each time: at 1/3 the height is 0, which makes
        // it 1.08 wide and 0.92 high.
        Pose(it, new(0, height), 0, Soft(height < 20 ? 0.12f * (1 - time) : 0));
    }

    public static void Waddle(SceneObject it, float time)
    {
        var side = Wave(time, 2) * (1 - time);
        Pose(it, new(26 * side, 14 * MathF.Abs(side)), 14 * side, Vector2.One);
    }

    public static void Spin(SceneObject it, float time) =>
        Pose(it, Vector2.Zero, -360 * Ease.OutCubic.At(time), Vector2.One * (1 + 0.25f * MathF.Sin(time * MathF.PI)));

    /// <summary>Grows out of the ground.</summary>
    public static void Rise(SceneObject it, float time)
    {
        // Grown after two thirds of the time; Min holds it there while the sway dies out.
        var grown = Ease.OutBack.At(MathF.Min(1, time * 1.5f));
        Pose(it, new(0, -100 * (1 - grown)), 3 * Wave(time, 2) * (1 - time), new(0.5f + 0.5f * grown, MathF.Max(0.05f, grown)));
    }

    public static void Loop(SceneObject it, float time)
    {
        var angle = Ease.InOutSine.At(time) * MathF.Tau;
        var (sin, cos) = MathF.SinCos(angle);
        // Smaller as it is farther away.
        var size = 1 - 0.25f * MathF.Sin(time * MathF.PI);
        // The circle stands on the landing place: halfway round it is 300 above, upside down, at
        // 0.75 of its size.
        Pose(it, new(150 * sin, 150 * (1 - cos)), float.RadiansToDegrees(angle), new(size));
    }

    public static void Stamp(SceneObject it, float time)
    {
        var step = MathF.Abs(Wave(time, 1.5f));
        Pose(it, new(0, 50 * step * (1 - time)), 8 * Wave(time, 1.5f) * (1 - time), Soft(-0.1f * step * (1 - time)));
    }

    public static void Flutter(SceneObject it, float time)
    {
        var place = new Vector2(90 * Wave(time, 1) * (1 - time), 110 * MathF.Sin(time * MathF.PI));
        Pose(it, place, 16 * Wave(time, 1), new(1 - 0.55f * MathF.Abs(Wave(time, 5)), 1));
    }

    public static void Drive(SceneObject it, float time) =>
        Pose(it, new(-340 * (1 - Ease.OutCubic.At(time)), 5 * MathF.Abs(Wave(time, 5)) * (1 - time)), 0, Vector2.One);

    /// <summary>
    /// The absolute value folds 1.5 rounds into three beats, with peaks falling from 1.275 to
    /// 1.175.
    /// </summary>
    public static void Beat(SceneObject it, float time) =>
        Pose(it, Vector2.Zero, 0, Vector2.One * (1 + 0.3f * MathF.Abs(Wave(time, 1.5f)) * (1 - 0.5f * time)));

    public static float Wave(float time, float rounds) => MathF.Sin(time * MathF.Tau * rounds);

    /// <summary>As much lower as it is wider.</summary>
    static Vector2 Soft(float squash) => new(1 + squash, 1 - squash);

    public static void Pose(SceneObject it, Vector2 place, float angle, Vector2 scale)
    {
        it.At(place.X, place.Y).Turned(angle);
        it.Transform.LocalScale = new(scale, 1);
    }
}
