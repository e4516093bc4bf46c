namespace Engine;

/// <summary>
/// Who is heard beside whom. There is one tune at a time, the newest; the one before comes back after it. While somebody speaks,
/// tunes and loops make room. Two people don't speak at once: the newest sentence counts, and nobody laughs or shouts into it.
/// Who has to be silent plays on unheard, so that no game waits in vain.
/// </summary>
static class Manners
{
    /// <summary>Of a voice that has just come: it begins as loud as it may be.</summary>
    public const float Undecided = -1;

    /// <summary>Loudness of tunes and loops while somebody speaks.</summary>
    const float UnderSpeech = 0.4f;

    /// <summary>The last word has died away: the next one may begin.</summary>
    const float SecondsOfEnd = 0.2f;

    const float SecondsToHush = 0.15f;
    const float SecondsToFall = 0.5f;

    /// <summary>Slow enough that nothing pumps between two sentences.</summary>
    const float SecondsToRise = 2;

    public static void Step(List<Voice> voices, float seconds)
    {
        var tune = voices.FindLast(IsTune);
        var sentence = voices.FindLast(IsSentence);
        var isSpoken = sentence != null || voices.Exists(IsWord);
        foreach (var voice in voices)
        {
            var speaks = Speaks(voice);
            voice.IsHushed |= speaks && sentence != null && voice != sentence && !voice.IsWaiting;
            voice.StaysFor -= seconds;
            var isAside = voice.IsHushed || voice.StaysFor <= 0 || voice.Source.IsTune && voice != tune;
            var goal = isAside ? 0 : isSpoken && !speaks && (voice.Source.IsTune || voice.Loops) ? UnderSpeech : 1;
            if (voice.Room == Undecided)
                voice.Room = goal;
            else if (voice.Room < goal)
                voice.Room = Math.Min(goal, voice.Room + seconds / SecondsToRise);
            else
                voice.Room = Math.Max(goal, voice.Room - seconds / (speaks ? SecondsToHush : SecondsToFall));
            if (voice is { StaysFor: <= 0, Room: 0 })
                voice.Stop();
        }
    }

    static readonly Predicate<Voice> IsTune = voice =>
        voice is { Source.IsTune: true, IsPlaying: true, IsHushed: false, IsLeaving: false };

    static readonly Predicate<Voice> IsWord = voice => Speaks(voice) && Counts(voice, words: 1);

    static readonly Predicate<Voice> IsSentence = voice => Speaks(voice) && Counts(voice, words: 2);

    static bool Speaks(Voice voice) => voice.Clip.IsVoice && !voice.Loops;

    static bool Counts(Voice voice, int words) =>
        voice is { IsPlaying: true, IsHushed: false, IsWaiting: false, Source.Volume: > 0 }
        && voice.Clip.Words.Count >= words && voice.Position < voice.Clip.Length - SecondsOfEnd;
}
