using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>One character at one moment of a clip.</summary>
static class CastStill
{
    const float Step = 1 / 60f;

    /// <summary>Draws with the feet at the canvas's origin. The clip is played up to the moment, so ears and tails swing as they would.</summary>
    public static void Draw(SKCanvas canvas, SkeletonData character, string clip, float time, float scale)
    {
        var skeleton = new Skeleton(character);
        var entry = skeleton.State.SetAnimation(0, clip, loop: true);
        // Begin a round early in loops, so that the start is as lively as the rest.
        for (var played = 0f; played < 0.5f; played += Step)
            skeleton.Update(Step);
        entry.Time = MathF.Max(0, time - 0.5f);
        while (entry.Time < time)
            skeleton.Update(MathF.Min(Step, time - entry.Time));
        canvas.Save();
        canvas.Scale(scale * character.Size);
        skeleton.Draw(canvas, SKColors.White);
        canvas.Restore();
    }
}
