using System.Text.RegularExpressions;

namespace Zorla.Sound;

/// <summary>Lets a character say a line, sentence by sentence.</summary>
static partial class Speech
{
    const double Pause = 0.22;

    [GeneratedRegex(@"[^.!?]+[.!?]*")]
    private static partial Regex Sentence();

    public static Clip Say(string words, Voice voice)
    {
        var sentences = Sentence().Matches(words).Select(match => match.Value.Trim()).ToArray();
        var folder = Directory.CreateTempSubdirectory("speech").FullName;
        try
        {
            var spoken = Speaker.Read(sentences, voice.Speed, folder)
                .Select((frames, i) => Throat.Speak(Delivery.Shape(frames, voice, sentences[i][^1]), voice).Trim(-45, 0.04)).ToArray();
            var line = new Clip(1, spoken.Sum(sentence => sentence.Length + Clip.Samples(Pause)));
            var at = 0.0;
            foreach (var sentence in spoken)
            {
                line.Mix(sentence, at, 1);
                at += sentence.Seconds + Pause;
            }
            return line;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
