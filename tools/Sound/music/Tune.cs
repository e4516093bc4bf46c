/*
 * Reads a written piece of music and turns it into sound. Read takes the settings and players,
 * which must come before the first section, then the rows of each section; Steps cuts the bars
 * into timed signs. Perform has Play render each player alone, with the notes that NotesOf makes
 * from signs and harmony, and mixes the results. For a loop, Play also renders the rounds before
 * and after, and CloseLoop uses what lies past the end to hide the join.
 */
namespace Zorla.Sound;

/// <summary>
/// A piece of music as it is written down: who plays, the harmony of each section, and a row of steps for each player.
/// content/sounds/README.md explains the way of writing.
/// </summary>
sealed class Tune
{
    /// <summary>
    /// The most, in seconds, that chance delays a note.
    /// </summary>
    const double Looseness = 0.004;
    const double Strum = 0.014;
    const double Seam = 0.03;
    const double Ringing = 4;

    readonly record struct Part(string Name, string Instrument, int Octave, double Level, double Side, double Echo, bool Strums);

    readonly record struct Step(double At, double Length, string Sign);

    /// <summary>
    /// Harmony stays in order of time, as NotesOf searches it from the end. Its times are seconds
    /// from the start of the section.
    /// </summary>
    sealed record Section(List<(double At, Chord Chord)> Harmony, Dictionary<string, string[]> Rows)
    {
        /// <summary>
        /// Counts the bars of harmony only; a player's row never makes a section longer.
        /// </summary>
        public int Bars { get; set; }
    }

    readonly List<Part> parts = [];
    readonly Dictionary<string, Section> sections = [];
    string[] order = [];
    double tempo = 110, swing, room = 0.3;
    int beats = 4;

    public bool Loops { get; private set; } = true;

    /// <summary>Decibels above or below other music.</summary>
    public double Level { get; private set; }

    public double Seconds => order.Sum(name => sections[name].Bars) * BarSeconds;

    /// <summary>
    /// Four beats at tempo 120 make 4 * 60 / 120 = 2 seconds. Harmony is stored in seconds as it is
    /// read, so tempo and beats must be known by then.
    /// </summary>
    double BarSeconds => beats * 60 / tempo;

    public static Tune Read(string file)
    {
        var tune = new Tune();
        Section? section = null;
        foreach (var row in Source.Rows(file))
            Source.Read(row, () =>
            {
                if (row.Text[0] == '[')
                    tune.sections.Add(row.Text.Trim('[', ']'), section = new([], []));
                else if (section == null)
                    tune.ReadSetting(Source.Words(row.Text));
                else
                    tune.ReadRow(section, row.Text);
            });
        // Can be checked only now, since "play" names sections that are read after it.
        return tune.order.FirstOrDefault(name => !tune.sections.ContainsKey(name)) is { } missing
            ? throw new SoundException(file, $"there is no section [{missing}]") : tune;
    }

    void ReadSetting(string[] words)
    {
        switch (words[0])
        {
            case "tempo": tempo = Source.Number(words[1]); break;
            case "beats": beats = int.Parse(words[1]); break;
            case "swing": swing = Source.Number(words[1]); break;
            case "room": room = Source.Number(words[1]); break;
            case "play": order = words[1..]; break;
            case "level": Level = Source.Number(words[1]); break;
            case "once": Loops = false; break;
            default:
                // Any first word that is not a setting names a player, so nobody can be called
                // "tempo" or "play".
                double Setting(string name) => Source.Setting(words, name) ?? 0;
                parts.Add(new(words[0], words[1], (int)Setting("octave"), Setting("level"), Setting("side"),
                    Source.Setting(words, "echo") ?? 0.35, words.Contains("strums")));
                break;
        }
    }

    void ReadRow(Section section, string line)
    {
        var name = line.Split(' ')[0];
        // The stroke stands between bars only: "C | G" is two bars, and a stroke at the end would
        // add an empty third.
        var bars = line[name.Length..].Split('|', StringSplitOptions.TrimEntries);
        if (name == "harmony")
        {
            // Must run before Bars grows: a second harmony row starts where the first one ended.
            section.Harmony.AddRange(bars.SelectMany((bar, i) => Steps(bar, (section.Bars + i) * BarSeconds, BarSeconds))
                .Select(step => (step.At, new Chord(step.Sign))));
            section.Bars += bars.Length;
        }
        else if (parts.All(part => part.Name != name))
            throw new FormatException($"nobody is called {name}");
        else
            section.Rows[name] = section.Rows.TryGetValue(name, out var before) ? [.. before, .. bars] : bars;
    }

    /// <summary>
    /// The steps of a bar share it evenly; steps in round brackets share one step. A dash holds the step before.
    /// </summary>
    static IEnumerable<Step> Steps(string bar, double at, double length)
    {
        // In a bar of 2 seconds, "c - (e g) ." has four signs of 0.5 seconds: c at 0 for 1 second,
        // e at 1 and g at 1.25 for 0.25 each, then silence. A dash that opens a bar or follows
        // brackets holds nothing.
        var signs = new List<string>();
        var depth = 0;
        foreach (var word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (depth > 0)
                signs[^1] += " " + word;
            else
                signs.Add(word);
            depth += word.Count(c => c == '(') - word.Count(c => c == ')');
        }
        var share = length / signs.Count;
        for (var i = 0; i < signs.Count; i++)
        {
            var held = 1;
            while (i + held < signs.Count && signs[i + held] == "-")
                held++;
            if (signs[i][0] == '(')
                foreach (var step in Steps(signs[i][1..^1], at + i * share, share))
                    yield return step;
            else if (signs[i] is not ("-" or "."))
                yield return new(at + i * share, held * share, signs[i]);
        }
    }

    /// <summary>
    /// Lets each player play alone and mixes them by ear: a level says how much softer a player is heard than one
    /// at level 0, whatever the instrument. A loop goes on from its last sample to its first without a seam.
    /// </summary>
    public Clip Perform()
    {
        var mix = new Clip(2, Clip.Samples(Seconds + (Loops ? 0 : Ringing)));
        foreach (var part in parts)
        {
            var alone = Loops ? CloseLoop(Play(part)) : Play(part);
            mix.Mix(alone, 0, Clip.Gain(part.Level + Loudness.OfLayers - Loudness.Typical(alone)));
        }
        return mix;
    }

    /// <summary>
    /// Plays from the start until the last notes have rung out, for a loop with the end of the round before in the air.
    /// </summary>
    Clip Play(Part part)
    {
        // A loop needs room for the notes of the round before; otherwise the lead only lets the
        // first note begin early by its delay, which is at most LongestDelay.
        var lead = Loops ? Ringing : Player.LongestDelay;
        var delay = Player.DelayOf(part.Instrument);
        var player = new Player(part.Instrument, part.Side, part.Echo);
        for (var round = Loops ? -1 : 0; round <= (Loops ? 1 : 0); round++)
        {
            // The same seed in each round makes all rounds alike, so that the end of one fits the
            // start of the next.
            var random = new Random(part.Name.Length);
            var start = lead + round * Seconds;
            foreach (var section in order.Select(name => sections[name]))
            {
                foreach (var note in NotesOf(section, part))
                {
                    // Both random numbers are drawn before the test below, so a note that is left
                    // out doesn't shift the chances of those after it.
                    var at = start + note.At - delay + random.NextDouble() * Looseness;
                    var strength = note.Strength + random.Next(-4, 5);
                    if (at >= 0 && at < lead + Seconds + Seam)
                        player.Play(note with { At = at, Strength = strength });
                }
                start += section.Bars * BarSeconds;
            }
        }
        var played = player.Perform(lead + Seconds + Ringing, room);
        var first = Loops ? Clip.Samples(lead) : 0;
        return played.Cut(first, played.Length - first);
    }

    Clip CloseLoop(Clip played)
    {
        // Just past its end, the recording goes on naturally from the loop's last sample. The loop
        // therefore starts with that sound and fades into its own start within Seam; played must
        // be at least that much longer than the loop.
        var loop = played.Cut(0, Clip.Samples(Seconds));
        var steps = Clip.Samples(Seam);
        for (var c = 0; c < loop.Channels.Length; c++)
            for (var i = 0; i < steps; i++)
            {
                var share = (float)i / steps;
                loop.Channels[c][i] = loop.Channels[c][i] * share + played.Channels[c][loop.Length + i] * (1 - share);
            }
        return loop;
    }

    IEnumerable<Note> NotesOf(Section section, Part part)
    {
        if (!section.Rows.TryGetValue(part.Name, out var bars))
            yield break;
        var lowest = Notes.Lowest(part.Octave);
        // A short row repeats: with two bars under eight of harmony, bar 5 plays 5 % 2 = 1, the
        // second. Bars beyond the harmony are not played.
        for (var bar = 0; bar < section.Bars; bar++)
            foreach (var step in Steps(bars[bar % bars.Length], bar * BarSeconds, BarSeconds))
            {
                // The small allowance keeps rounding from missing a chord that changes on this
                // very step.
                var chord = section.Harmony.FindLast(change => change.At <= step.At + 0.001).Chord;
                var beat = step.At / (60 / tempo);
                var offbeat = Math.Abs(beat - Math.Floor(beat) - 0.5) < 0.01;
                // Half a beat lasts 30 / tempo seconds. At tempo 120 and swing 0.4 a note in the
                // middle of a beat comes 0.4 * 0.25 = 0.1 seconds late.
                var at = step.At + (offbeat ? swing * 30 / tempo : 0);
                // With the chance of up to 4 either way that Play adds, this stays between 48 and
                // 117, within what MIDI allows.
                var strength = (step.Sign[0] == 'X' ? 105 : step.Sign[0] == 'o' ? 58 : 84)
                    + (beat % beats < 0.01 ? 8 : offbeat ? -6 : 0);
                // Player puts in the drum's own key; a chord here would strike the drum once for
                // each of its notes.
                var keys = Instrument.Drums.ContainsKey(part.Instrument) ? [0] : KeysOf(step.Sign, chord, lowest).ToArray();
                for (var k = 0; k < keys.Length; k++)
                    yield return new(at + (part.Strums ? k * Strum : 0), step.Length * 0.96, keys[k], strength);
            }
    }

    /// <summary>
    /// The plus must be tested first, as "1+5" also begins with a digit. Over a C chord with lowest
    /// 48, "1+5+8" gives 48, 55 and 60.
    /// </summary>
    static IEnumerable<int> KeysOf(string sign, Chord chord, int lowest) =>
        sign.Contains('+') ? sign.Split('+').SelectMany(one => KeysOf(one, chord, lowest))
        : sign is "x" or "X" or "o" ? chord.Close(lowest)
        : char.IsDigit(sign[0]) ? [chord.Tone(int.Parse(sign), lowest)]
        : [Notes.Key(sign, lowest)];
}
