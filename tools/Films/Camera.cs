/*
 * Shoot loads a scene, advances it in fixed steps and writes each drawn picture as raw bytes to
 * the standard input of an ffmpeg process. The soundtrack's length decides how many pictures there
 * are. StartEncoder tells ffmpeg the size, pixel order and rate of those bytes, so its arguments
 * must agree with the surface in Shoot.
 */
using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Zorla.Films;

/// <summary>Films a scene picture by picture and hands the pictures, with the soundtrack, to ffmpeg.</summary>
static class Camera
{
    const int Width = 1920;
    const int Height = 1080;
    const int PicturesPerSecond = 30;
    /// <summary>
    /// 60 steps make a second of film, here 2 for each picture. The division drops fractions: 25
    /// pictures would also get 2, which is 50 steps a second, and the story would fall behind its
    /// sound.
    /// </summary>
    const int StepsPerPicture = 60 / PicturesPerSecond;

    public static void Shoot(string scene, string soundtrack, string target)
    {
        Game.Reset();
        Scenes.Load(scene);

        using var encoder = StartEncoder(soundtrack, target);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        using var pixels = new SKBitmap(surface.PeekPixels().Info);
        var seconds = SoundClip.FromFile(soundtrack)!.Length;

        for (var picture = 0; picture < seconds * PicturesPerSecond; picture++)
        {
            for (var step = 0; step < StepsPerPicture; step++)
                Game.Step();

            Game.Draw(surface.Canvas, Width, Height);
            surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
            encoder.StandardInput.BaseStream.Write(pixels.GetPixelSpan());
        }

        // Tells ffmpeg that no more pictures come; waiting before this would leave both processes
        // waiting for each other.
        encoder.StandardInput.Close();
        encoder.WaitForExit();

        if (encoder.ExitCode != 0)
            throw new InvalidOperationException($"ffmpeg could not write {target}.");
    }

    static Process StartEncoder(string soundtrack, string target) => Process.Start(new ProcessStartInfo("ffmpeg",
    [
        "-v", "error", "-y",
        "-f", "rawvideo", "-pix_fmt", "rgba", "-s", $"{Width}x{Height}", "-r", $"{PicturesPerSecond}", "-i", "-",
        "-i", soundtrack,
        "-c:v", "libvpx-vp9", "-pix_fmt", "yuv420p", "-crf", "38", "-b:v", "0", "-row-mt", "1", "-threads", "4", "-cpu-used", "3",
        "-g", $"{PicturesPerSecond}", "-c:a", "libvorbis", "-q:a", "5", "-shortest", target,
    ])
    {
        RedirectStandardInput = true,
    })!;
}
