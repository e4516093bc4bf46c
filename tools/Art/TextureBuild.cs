/*
 * Keeps the textures in step with the SVG sources. Run composes each source in parallel, hashes
 * the result and paints only where the hash differs from the one in the index file or the texture
 * is missing. Afterwards it deletes the textures of vanished sources and writes the new index,
 * which the next run reads first. Picture problems are gathered and returned instead of ending the
 * run.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Zorla.Art;

/// <summary>
/// Draws all sources whose composed content differs from what their texture was made of. Comparing after
/// composing means that a changed library part redraws exactly the pictures that show it.
/// </summary>
public sealed class TextureBuild(ProjectFolders project)
{
    readonly string fingerprintFile = Path.Combine(project.Root, "build", "pictures.index");

    /// <summary>What a build did; a picture with a problem keeps the texture it had.</summary>
    public sealed record Result(int Drawn, int Total, IReadOnlyList<string> Problems);

    public Result Run()
    {
        var sources = Directory.GetFiles(project.Sources, "*.svg", SearchOption.AllDirectories);
        var before = ReadFingerprints();
        var after = new ConcurrentDictionary<string, string>();
        var problems = new ConcurrentBag<string>();
        var composer = new PictureComposer(project);
        var drawn = 0;
        var progress = new Progress("Drawing the pictures", sources.Length);

        // Without buffering, sources are handed out one at a time, so a slow picture doesn't hold
        // back others queued behind it.
        Parallel.ForEach(Partitioner.Create(sources, EnumerablePartitionerOptions.NoBuffering), source =>
        {
            var name = project.NameOf(source);
            try
            {
                var picture = composer.Compose(name);
                // The painters' text is part of the hash, so a change to it redraws everything.
                var fingerprint = Convert.ToHexString(
                    SHA256.HashData(Encoding.UTF8.GetBytes(project.Painters + composer.Describe(name, picture))));
                var texture = TextureOf(name);
                // A new picture has no earlier fingerprint, and null differs from any hash.
                if (before.GetValueOrDefault(name) != fingerprint || !File.Exists(texture))
                {
                    PicturePainter.Paint(name, composer.PutInCharacters(name, picture), texture);
                    Interlocked.Increment(ref drawn);
                }
                // Recorded only after painting succeeded; a PictureException skips this line.
                after[name] = fingerprint;
            }
            catch (PictureException problem)
            {
                // The old fingerprint still describes the old texture. Keeping it makes later runs
                // try again until the picture works, or draw nothing if the source returns to its
                // former content. A picture that was never drawn gets no entry.
                problems.Add(problem.Message);
                if (before.TryGetValue(name, out var drawnBefore))
                    after[name] = drawnBefore;
            }
            progress.Advance();
        });

        // Only names in the old index are considered, so textures that this build didn't record
        // are left alone.
        foreach (var gone in before.Keys.Where(name => !File.Exists(Path.Combine(project.Sources, name))))
            DeleteTexture(gone);
        WriteFingerprints(after);
        // Several pictures can report the same message, and parallel work reports in varying
        // order, hence distinct and sorted.
        return new Result(drawn, sources.Length, [.. problems.Distinct().Order()]);
    }

    /// <summary>What was made ready for the app lies beside it, and goes with it.</summary>
    void DeleteTexture(string name)
    {
        var texture = TextureOf(name);
        // The trailing star also catches files that append to the texture's full name, such as
        // cat.png.x beside cat.png.
        if (Path.GetDirectoryName(texture) is { } folder && Directory.Exists(folder))
            foreach (var file in Directory.GetFiles(folder, Path.GetFileName(texture) + "*"))
                File.Delete(file);
    }

    string TextureOf(string name) => Path.Combine(project.Textures, Path.ChangeExtension(name, ".png"));

    /// <summary>
    /// Without an index everything counts as new. Lines that don't have exactly two columns are
    /// skipped.
    /// </summary>
    Dictionary<string, string> ReadFingerprints() => !File.Exists(fingerprintFile)
        ? []
        : File.ReadLines(fingerprintFile).Select(line => line.Split('\t')).Where(parts => parts.Length == 2)
            .ToDictionary(parts => parts[0], parts => parts[1]);

    void WriteFingerprints(IDictionary<string, string> fingerprints)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(fingerprintFile)!);
        // Sorting keeps the file the same however the parallel work was ordered.
        File.WriteAllLines(fingerprintFile, fingerprints.OrderBy(entry => entry.Key, StringComparer.Ordinal)
            .Select(entry => $"{entry.Key}\t{entry.Value}"));
    }
}
