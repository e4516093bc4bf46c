/*
 * Has festival write a file of pronunciation labels for each sentence, then has hts_engine turn
 * each of those into raw numbers for colour and pitch, which come back as SpeechFrames. The public
 * Read owns a temporary folder and deletes it even when a program fails; the private one does the
 * work inside it. Files are named by the index of their sentence, and the frames return in that
 * same order.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Zorla.Sound;

/// <summary>Reads words aloud: festival finds out how they are pronounced, hts_engine how a speaker says them.</summary>
static class Speaker
{
    const string Model = "/usr/share/festival/voices/us/cmu_us_slt_arctic_hts/hts/cmu_us_slt_arctic_hts.htsvoice";
    const int ColourSize = 45;

    /// <summary>One stretch of frames for each sentence.</summary>
    public static SpeechFrames[] Read(string[] sentences, Func<string, double> speedOf)
    {
        var folder = Directory.CreateTempSubdirectory("speech").FullName;
        try
        {
            return Read(sentences, speedOf, folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static SpeechFrames[] Read(string[] sentences, Func<string, double> speedOf, string folder)
    {
        var script = new StringBuilder("""
            (voice_cmu_us_slt_arctic_hts)
            (define (write_labels words file)
              (set! hts_synth_pre_hooks (list (lambda (utt) (hts_dump_feats utt hts_feats_list file) utt)))
              (utt.synth (eval (list 'Utterance 'Text words))))

            """);
        string File(int i, string kind) => Path.Combine(folder, $"{i}.{kind}");
        // Quotes are dropped from the words, because one would end the Scheme string early.
        for (var i = 0; i < sentences.Length; i++)
            script.AppendLine($"(write_labels \"{sentences[i].Replace("\"", "")}\" \"{File(i, "labels")}\")");
        // Spelled out in full, because the local function File hides the class here.
        System.IO.File.WriteAllText(Path.Combine(folder, "read.scm"), script.ToString());
        Shell.Run("festival", "-b", Path.Combine(folder, "read.scm"));

        // The array is filled at once, so all results are in memory before the caller deletes the
        // folder.
        return [.. sentences.Select((sentence, i) =>
        {
            Shell.Run("hts_engine", "-m", Model, "-r", speedOf(sentence).ToString(CultureInfo.InvariantCulture),
                "-om", File(i, "colour"), "-of", File(i, "pitch"), File(i, "labels"));
            // The file holds logarithms: 5.3 becomes about 200 Hz. Negative ones mark frames
            // without a tone and become 0.
            var pitch = Floats(File(i, "pitch")).Select(log => log < 0 ? 0 : Math.Exp(log)).ToArray();
            return new SpeechFrames([.. Floats(File(i, "colour")).Chunk(ColourSize)], pitch);
        })];
    }

    static float[] Floats(string file) => MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file)).ToArray();
}
