/*
 * Splits a line into sentences and bracketed sounds, has Speaker read them all in one go, then
 * shapes, voices and trims each piece and joins them with pauses. The arrays sentences, outbursts,
 * texts and read share one index; an outburst is null where plain words are spoken.
 */
using System.Text.RegularExpressions;

namespace Zorla.Sound;

/// <summary>Lets a character say a line, sentence by sentence. Words in brackets are uttered instead: (giggle) Again!</summary>
static partial class Speech
{
    /// <summary>
    /// End marks stay with their sentence: "Wait... what?" gives "Wait..." and " what?".
    /// </summary>
    [GeneratedRegex(@"\((?<sound>\w+)\)|[^.!?(]+[.!?]*")]
    private static partial Regex Sentence();

    public static Clip Say(string words, Voice voice)
    {
        // Blank pieces must go, since the last character of each trimmed sentence is needed below.
        var sentences = Sentence().Matches(words).Where(match => match.Value.Trim() != "").ToArray();
        var outbursts = sentences.Select(match => match.Groups["sound"] is { Success: true } sound
            ? Outburst.Named(sound.Value) ?? throw new SoundException(words, $"nobody knows how to {sound.Value}") : null).ToArray();
        var texts = sentences.Select((match, i) => outbursts[i]?.Vowel ?? match.Value.Trim()).ToArray();

        var line = new Clip(1, 0);
        var read = Speaker.Read(texts, sentence => Delivery.SpeedOf(sentence, voice));
        for (var i = 0; i < read.Length; i++)
        {
            var frames = outbursts[i]?.Utter(read[i]) ?? read[i];
            var spoken = Throat.Speak(Delivery.Shape(frames, voice, texts[i][^1]), voice).Trim(-45, 0.04, bothEnds: true);
            line = line.Then(spoken, i == 0 ? 0 : Delivery.PauseAfter(texts[i - 1]));
        }
        return line;
    }
}
