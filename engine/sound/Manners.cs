namespace Engine;

/// <summary>
/// Who is heard beside whom: games play what they want heard, and need not ask who speaks. Of all sentences only the newest is
/// heard, unless it says again what is being said. All else is softer beside it: single words, laughs, tunes, loops, and effects
/// once they have answered. Beside a single word only laughs and effects are. There is one tune at a time, the newest; the one
/// before comes back after it. Who has to be silent plays on unheard, so that no game waits in vain.
/// </summary>
static class Manners
{
    /// <summary>Loudness of all else while somebody speaks.</summary>
    const float UnderSpeech = 0.4f;

    /// <summary>The same for a fanfare or a song, which would be over before it could rise.</summary>
    const float OnceUnderSpeech = 0.6f;

    /// <summary>The same for a laugh or a shout, which would soon be taken for a part of what is said.</summary>
    const float VoiceUnderSpeech = 0.3f;

    /// <summary>Until then an effect is as loud as ever: a finger wants to hear what it did.</summary>
    const float SecondsToAnswer = 0.25f;

    /// <summary>The last word has died away: the next one may begin.</summary>
    const float SecondsOfEnd = 0.2f;

    const float SecondsToHush = 0.15f;
    const float SecondsToFall = 0.5f;

    const float SecondsToRise = 2;

    /// <summary>Tunes wait for the next sentence before they rise, or they would go up and down in every pause.</summary>
    const float SecondsToListen = 3;

    public static void Step(List<Voice> voices, float seconds)
    {
        var tune = voices.FindLast(IsTune);
        var sentence = FindSentence(voices);
        var isSpoken = voices.Exists(IsWord);
        foreach (var voice in voices)
        {
            var (stays, speaks) = (voice.Source.IsTune || voice.Loops, voice.Clip.Words.Count > 0);
            voice.IsHushed |= sentence != null && voice != sentence && IsSentence(voice);
            voice.StaysFor -= seconds;
            var isAside = voice.IsHushed || voice.StaysFor <= 0 || voice.Source.IsTune && voice != tune;
            var makesRoom = stays || speaks ? sentence != null && voice != sentence
                : isSpoken && (voice.Clip.IsVoice || voice.Position > SecondsToAnswer);
            var goal = isAside ? 0 : !makesRoom ? 1 : voice switch
            {
                { Clip.IsVoice: true } => VoiceUnderSpeech,
                { Source.IsTune: true, Loops: false } => OnceUnderSpeech,
                _ => UnderSpeech,
            };
            voice.ListensFor = makesRoom ? SecondsToListen : voice.ListensFor - seconds;
            if (voice.IsNew)
                (voice.Room, voice.IsNew) = (goal, false);
            else if (voice.Room < goal)
                voice.Room = voice.ListensFor > 0 ? voice.Room : Math.Min(goal, voice.Room + seconds / SecondsToRise);
            else
                voice.Room = Math.Max(goal, voice.Room - seconds / (stays ? SecondsToFall : SecondsToHush));
            if (voice is { StaysFor: <= 0, Room: 0 })
                voice.Stop();
        }
    }

    /// <summary>Quick fingers ask for the same words again and again. They are spoken to their end.</summary>
    static Voice? FindSentence(List<Voice> voices)
    {
        var newest = voices.FindLast(IsSentence);
        foreach (var voice in voices)
        {
            if (voice.Clip == newest?.Clip && IsSentence(voice))
                return voice;
        }
        return null;
    }

    static readonly Predicate<Voice> IsTune = voice =>
        voice is { Source.IsTune: true, IsPlaying: true, IsWaiting: false, IsHushed: false, IsLeaving: false };

    static readonly Predicate<Voice> IsWord = voice => Speaks(voice, words: 1);

    static readonly Predicate<Voice> IsSentence = voice => Speaks(voice, words: 2);

    static bool Speaks(Voice voice, int words) =>
        voice is { IsPlaying: true, IsHushed: false, IsWaiting: false, Loops: false, Source.Volume: > 0 }
        && voice.Clip.Words.Count >= words && voice.Position < voice.Clip.Length - SecondsOfEnd;
}
