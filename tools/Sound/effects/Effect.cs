namespace Zorla.Sound;

/// <summary>A sound built from layers: notes of instruments, simple tones, moving air, or other sounds.</summary>
sealed class Effect
{
    readonly List<Layer> layers = [];
    readonly string bank;
    readonly double? loop;
    readonly double room;

    /// <param name="header">
    /// Its name and settings: "mapPlayground loop 24 room 0.3 level -2". "like line" or "like music" gives it the loudness of those.
    /// </param>
    public Effect(string bank, string header)
    {
        var words = Source.Words(header);
        (this.bank, Name, Text) = (bank, $"{bank}/{words[0]}", header);
        (loop, room, Level) = (Source.Setting(words, "loop"), Source.Setting(words, "room") ?? 0, Source.Setting(words, "level") ?? 0);
        Kind = loop != null ? Kind.Ambience : Array.IndexOf(words, "like") is var i and > 0 ? Enum.Parse<Kind>(words[i + 1], ignoreCase: true) : Kind.Effect;
    }

    public string Name { get; }

    public string Text { get; private set; }

    public Kind Kind { get; }

    public double Level { get; }

    /// <summary>Names of the other sounds that this one is made of.</summary>
    public IEnumerable<string> Parts => layers.Where(layer => layer.What == "sound").SelectMany(layer => layer.Values).Select(Full);

    string Full(string part) => part.Contains('/') ? part : $"{bank}/{part}";

    /// <param name="What">An instrument, "tone", "air", or "sound" for another recipe.</param>
    /// <param name="Values">Notes, frequencies or names, each sounding in turn.</param>
    sealed record Layer(string What, string[] Values, Dictionary<string, double> Settings)
    {
        public double this[string setting, double otherwise] => Settings.GetValueOrDefault(setting, otherwise);
    }

    const double UsualLoudness = -24;

    readonly record struct Moment(double At, string Value, double Tune);

    static readonly string[] Settings = ["at", "for", "every", "times", "level", "attack", "width", "vary", "scatter", "side", "echo", "swell", "colour"];

    public void Add(string line)
    {
        var words = Source.Words(line);
        var values = words.Skip(1).TakeWhile(word => !Settings.Contains(word)).ToArray();
        var settings = new Dictionary<string, double>();
        for (var i = 1 + values.Length; i < words.Length; i += 2)
            settings.Add(Settings.Contains(words[i]) ? words[i] : throw new FormatException($"unknown setting {words[i]}"), Source.Number(words[i + 1]));
        layers.Add(new(words[0], values, settings));
        Text += "\n" + line.Trim();
    }

    /// <param name="partNamed">Makes another sound.</param>
    public Clip Make(Func<string, Clip> partNamed)
    {
        var random = new Random(Name.Sum(letter => letter * 31));
        var sounds = layers.Select(layer => Play(layer, random, partNamed)).ToArray();
        var mix = new Clip(sounds.Max(sound => sound.Channels.Length), sounds.Max(sound => sound.Length));
        for (var i = 0; i < layers.Count; i++)
        {
            // Other sounds have their loudness already; all else is brought to one, so that levels can be compared.
            var loudness = layers[i].What == "sound" ? UsualLoudness : Loudness.Greatest(sounds[i]);
            mix.Mix(sounds[i], 0, Clip.Gain(layers[i]["level", 0] + UsualLoudness - loudness));
        }
        return mix;
    }

    Clip Play(Layer layer, Random random, Func<string, Clip> partNamed)
    {
        var moments = MomentsOf(layer, random).ToArray();
        if (layer.What is not ("tone" or "air" or "sound"))
            return PlayInstrument(layer, moments);

        var sounds = moments.Select(moment => (moment.At, Clip: layer.What switch
        {
            "tone" => Tone.Sing(Frequencies(moment), layer["for", 0.3], layer["attack", 0.005], layer["colour", 0.2]),
            "air" => Air.Blow(Frequencies(moment), layer["for", loop ?? 0.3], layer["width", 1], layer["attack", 0.4],
                steady: loop != null && !layer.Settings.ContainsKey("for"), layer["swell", 0], random),
            _ => partNamed(Full(moment.Value)),
        })).ToArray();
        var dry = new Clip(IsWide ? 2 : 1, Clip.Samples(loop ?? sounds.Max(sound => sound.At + sound.Clip.Seconds) + (room > 0 ? Room.Seconds : 0)));
        foreach (var (at, clip) in sounds)
            dry.Mix(layer.What == "sound" ? clip : clip.From(layer["side", 0], dry.Channels.Length), at, 1, wrap: loop != null);
        return room > 0 && (layer.What != "sound" || loop != null) ? Room.Answer(dry, room, wrap: loop != null) : dry;
    }

    bool IsWide => Kind != Kind.Effect;

    Clip PlayInstrument(Layer layer, Moment[] moments)
    {
        const double ringing = 3;
        var band = new Band();
        var player = band.Hire(layer.What, layer["side", 0], layer["echo", 0.3]);
        var length = loop ?? moments.Max(moment => moment.At) + layer["for", 0.5] + ringing;
        foreach (var moment in moments)
            band.Play(player, moment.At, layer["for", 0.5], Instrument.Drums.ContainsKey(layer.What) ? 0 : Notes.Key(moment.Value), 88 + (int)(moment.Tune * 4));
        var played = band.Perform(length + (loop != null ? ringing : 0), 0.3);
        if (loop != null)
        {
            // What still rings at the end of a loop is heard at its beginning.
            var ring = played.Cut(Clip.Samples(length), played.Length - Clip.Samples(length));
            played = played.Cut(0, Clip.Samples(length));
            played.Mix(ring, 0, 1);
        }
        return IsWide ? played : played.Middle();
    }

    /// <summary>
    /// The values come one after the other, "every" so many seconds and so many "times". A loop can hear the whole of it
    /// again and again: "scatter" is how often, at uneven intervals.
    /// </summary>
    IEnumerable<Moment> MomentsOf(Layer layer, Random random)
    {
        var values = layer.Values.Length == 0 ? ["x"] : layer.Values;
        var rounds = (int)layer["scatter", 1];
        for (var round = 0; round < rounds; round++)
        {
            var start = layer["at", 0] + (rounds == 1 ? 0 : (round + random.NextDouble() * 0.9) * loop!.Value / rounds);
            var tune = layer["vary", 0] * (random.NextDouble() * 2 - 1);
            for (var i = 0; i < (int)layer["times", 1] * values.Length; i++)
            {
                var each = tune + layer["vary", 0] * (random.NextDouble() - 0.5) * (rounds == 1 ? 2 : 0.3);
                yield return new(start + i * layer["every", 0.09], values[i % values.Length], Math.Pow(2, each / 12));
            }
        }
    }

    /// <summary>A glide such as 300>700 or c5>g5.</summary>
    static double[] Frequencies(Moment moment) =>
        [.. moment.Value.Split('>').Select(part => moment.Tune * (char.IsDigit(part[0]) ? Source.Number(part)
            : 440 * Math.Pow(2, (Notes.Key(part) - 69) / 12.0)))];
}
