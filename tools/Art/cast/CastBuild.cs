/*
 * Brings the characters' files in the "cast" texture folder up to date. The rig texts are written
 * first, then each character is handled in parallel: its ingredients are hashed and compared with
 * its .mark file, and only on a difference are atlas, description and mark written anew. Problems
 * are collected per character, so one failure doesn't stop the others.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Draws the atlas of each character whose sources changed, and lays the rigs beside them.</summary>
public static class CastBuild
{
    const float PixelsPerUnit = 2;

    public static TextureBuild.Result Run(ProjectFolders project)
    {
        var sources = new CastSources(project);
        var target = Directory.CreateDirectory(Path.Combine(project.Textures, "cast")).FullName;
        // No mark guards the rigs, so they are written on each run, even if no atlas is drawn.
        foreach (var kind in sources.Kinds)
            File.WriteAllText(Path.Combine(target, kind.Name + ".rig"), kind.Text);

        var names = sources.Names.ToArray();
        var problems = new ConcurrentBag<string>();
        var drawn = 0;
        var progress = new Progress("Drawing the figures", names.Length);
        Parallel.ForEach(Partitioner.Create(names, EnumerablePartitionerOptions.NoBuffering), name =>
        {
            try
            {
                var mark = Path.Combine(target, name + ".mark");
                var fingerprint =
                    Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(project.Painters + sources.Ingredients(name))));
                // Leaves only this character's turn; the finally block still advances the
                // progress.
                if (File.Exists(mark) && File.ReadAllText(mark) == fingerprint)
                    return;
                var (atlas, description) = sources.Paint(name, PixelsPerUnit);
                using var pixels = atlas.PeekPixels();
                // No filters and the lowest compression level trade file size for speed.
                using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 1))!;
                File.WriteAllBytes(Path.Combine(target, name + ".png"), data.ToArray());
                File.WriteAllText(Path.Combine(target, name + ".txt"), description);
                // The mark comes last: if a run breaks off before it, the old mark still differs
                // and the character is drawn again.
                File.WriteAllText(mark, fingerprint);
                Interlocked.Increment(ref drawn);
            }
            catch (PictureException problem)
            {
                problems.Add(problem.Message);
            }
            finally
            {
                progress.Advance();
            }
        });
        return new(drawn, names.Length, [.. problems.Order()]);
    }
}
