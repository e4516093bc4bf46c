using Zorla.Sound;
using static Zorla.Sound.Pronunciation;

namespace Zorla.Speech;

/// <summary>Lets the cast say their lines, at the pace at which one talks with small children.</summary>
sealed class Telling
{
    /// <summary>Said first and cut off: the model stumbles over the start of a short line.</summary>
    const string Before = "Listen. …";

    const double MostWordsPerSecond = 2.8;

    /// <summary>After a sentence, to think; calls and laughter follow each other faster.</summary>
    const double Pause = 0.5, ShortPause = 0.2;

    const int LongestCall = 2;

    /// <summary>A word by itself becomes unclear when it is drawn out.</summary>
    const double SpeedOfCalls = 1.15;

    const int LongestLine = 480;

    readonly VoiceModel model;
    readonly Pronunciation pronunciation;
    readonly string before;

    /// <param name="ownWords">How words are said that the model's dictionary doesn't know, or takes in another sense.</param>
    public Telling(VoiceModel model, IEnumerable<string> ownWords)
    {
        this.model = model;
        pronunciation = new([.. model.Dictionary, .. ownWords]);
        before = string.Concat(pronunciation.Say(Before).Select(part => part.Sounds)) + " ";
    }

    /// <summary>Where and why a line can't be said, or null.</summary>
    public string? ProblemWith(Line line)
    {
        try
        {
            var sounds = string.Join(' ', pronunciation.Say(line.Text).Select(part => part.Sounds));
            if (sounds.Length > LongestLine)
                throw new FormatException("this is too long for one line; please make two of it");
            if (sounds.FirstOrDefault(symbol => !model.Knows(symbol)) is var unknown and not '\0')
                throw new FormatException($"content/sounds/words.txt uses {unknown} here, which is no sound");
            if (model.MissingSpeaker(line.Voice.Speaker) is { } speaker)
                throw new FormatException(
                    $"{line.Voice.Name} speaks as {speaker} in content/sounds/voices.txt, whom the model doesn't know");
            return null;
        }
        catch (FormatException problem)
        {
            return $"{line.Place}: {problem.Message}";
        }
    }

    /// <returns>The line, and the second at which each of its words begins.</returns>
    public (Clip Clip, double[] Words) Say(Line line)
    {
        var (voice, parts) = (line.Voice, pronunciation.Say(line.Text));
        var sounds = before;
        var places = new List<Range>();
        foreach (var part in parts)
        {
            if (places.Count > 0 && !part.IsMark)
                sounds += " ";
            places.Add(sounds.Length..(sounds.Length + part.Sounds.Length));
            sounds += part.Sounds;
        }

        // How long all will take is known before anything is said.
        var speed = voice.Speed * voice.Size * (parts.Count(part => part.IsWord) > LongestCall ? 1 : SpeedOfCalls);
        var melody = model.Read(sounds, voice.Speaker, speed);
        if (WordsPerSecond(parts, places, melody, voice) is var pace and > MostWordsPerSecond)
            melody = model.Read(sounds, voice.Speaker, speed * MostWordsPerSecond / pace);
        Sing(melody, parts, places, voice);

        var spoken = model.Speak(melody);
        var cut = Wave.LastQuiet(spoken, melody.SampleAt(before.Length - 2) - 5 * VoiceModel.Frame,
            melody.SampleAt(before.Length));
        // Played faster, a throat sounds smaller.
        var rate = VoiceModel.Rate / voice.Size;
        var telling = new Clip(spoken[cut..]).Faster(rate / Clip.Rate);
        Wave.Level(telling);
        // A line that answers a touch begins at once.
        var silence = Wave.SilenceBefore(telling);
        telling = telling.Cut(silence, telling.Length - silence);
        double[] begins = [.. places.Select(place =>
            Math.Max(0, (melody.SampleAt(place.Start.Value) - cut) / rate - (double)silence / Clip.Rate))];

        for (var i = parts.Count - 1; i > 0; i--)
            if (parts[i - 1].EndsSentence && !parts[i].IsMark)
            {
                (telling, var added) = Wave.Rest(telling, begins[i - 1], begins[i],
                    WordsBefore(parts, i) > LongestCall ? Pause : ShortPause);
                for (var later = i; later < begins.Length; later++)
                    begins[later] += added;
            }
        return (telling, [.. begins.Where((_, i) => parts[i].IsWord)]);
    }

    /// <summary>How many words the sentence has that ends before a part.</summary>
    static int WordsBefore(List<Part> parts, int end) =>
        parts.Take(end - 1).Reverse().TakeWhile(part => !part.EndsSentence).Count(part => part.IsWord);

    /// <summary>In the fastest sentence; short calls may come as they like.</summary>
    static double WordsPerSecond(List<Part> parts, List<Range> places, VoiceModel.Melody melody, Voice voice)
    {
        var fastest = 0.0;
        var sentence = new List<Range>();
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].IsWord)
                sentence.Add(places[i]);
            if (!parts[i].EndsSentence && i < parts.Count - 1)
                continue;
            if (sentence.Count > LongestCall)
            {
                // The last sound holds silence too.
                var end = Math.Min(melody.SampleAt(sentence[^1].End.Value),
                    melody.SampleAt(sentence[^1].End.Value - 1) + 8 * VoiceModel.Frame);
                fastest = Math.Max(fastest,
                    sentence.Count * VoiceModel.Rate / voice.Size / (end - melody.SampleAt(sentence[0].Start.Value)));
            }
            sentence.Clear();
        }
        return fastest;
    }

    /// <summary>Turns the speaker's own melody into that of the voice, and gives outbursts theirs.</summary>
    static void Sing(VoiceModel.Melody melody, List<Part> parts, List<Range> places, Voice voice)
    {
        const float lowest = 50;
        var pitch = melody.Pitch;
        var first = 2 * melody.FrameAt(places[0].Start.Value) - 10;
        var middle = pitch[first..].Where(hertz => hertz > lowest).Select(hertz => Math.Log(hertz))
            .DefaultIfEmpty(Math.Log(200)).Average();
        void Change(int from, int to, Func<int, double> change)
        {
            for (var i = from; i < to; i++)
                if (pitch[i] > lowest)
                    pitch[i] = (float)(Math.Exp(change(i)) * voice.Size);
        }

        const double halfTone = 0.05776226504666211;
        Change(first, pitch.Length, i => middle + voice.Lively * (Math.Log(pitch[i]) - middle) + voice.Pitch * halfTone);
        for (var k = 0; k < parts.Count; k++)
            if (Outburst.All.TryGetValue(parts[k].Text, out var outburst))
            {
                var (from, to) = (2 * melody.FrameAt(places[k].Start.Value) - 6, 2 * melody.FrameAt(places[k].End.Value));
                if (outburst.Melody is { } tune)
                    Change(from, to, i => middle + (voice.Pitch + At(tune, (double)(i - from) / (to - from - 1))) * halfTone);
                else
                    Array.Clear(pitch, from, to - from);
            }
    }

    static double At(double[] tune, double share)
    {
        var place = share * (tune.Length - 1);
        var i = Math.Min((int)place, tune.Length - 2);
        return tune[i] + (tune[i + 1] - tune[i]) * (place - i);
    }
}
