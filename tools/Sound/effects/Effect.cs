namespace Zorla.Sound;

/// <summary>A sound built from layers: notes of instruments, simple tones, moving air, or other sounds.</summary>
sealed class Effect
{
    /// <summary>Where the recordings lie that effects are made of.</summary>
    const string Recordings = "_recordings/";

    const double CutFade = 0.05;

    readonly List<Layer> layers = [];
    readonly string bank;
    readonly double? loop;
    readonly double room;

    /// <param name="header">
    /// Its name and settings: "mapPlayground loop 24 room 0.3 level -2". "like line" or "like music" gives it the loudness
    /// of those.
    /// </param>
    public Effect(string bank, string header)
    {
        var words = Source.Words(header);
        (this.bank, Name, Text) = (bank, $"{bank}/{words[0]}", header);
        (loop, room, Level) =
            (Source.Setting(words, "loop"), Source.Setting(words, "room") ?? 0, Source.Setting(words, "level") ?? 0);
        Kind = Array.IndexOf(words, "like") is var i and > 0 ? Enum.Parse<Kind>(words[i + 1], ignoreCase: true)
            : Loops ? Kind.Ambience
            : Kind.Effect;
    }

    /// <param name="bank">The file's folder, in which its sounds will lie.</param>
    public static List<Effect> ReadAll(string file, string bank)
    {
        var effects = new List<Effect>();
        foreach (var row in Source.Rows(file))
            Source.Read(row, () =>
            {
                if (row.Text[0] == ' ')
                    (effects.LastOrDefault() ?? throw new FormatException("a layer needs a name above it")).Add(row.Text);
                else if (new Effect(bank, row.Text) is var next && effects.Exists(effect => effect.Name == next.Name))
                    throw new FormatException($"there is already a sound {next.Name}");
                else
                    effects.Add(next);
            });
        return effects;
    }

    public string Name { get; }

    public string Text { get; private set; }

    public Kind Kind { get; }

    public double Level { get; }

    public bool Loops => loop != null;

    /// <summary>Names of the other sounds that this one is made of.</summary>
    public IEnumerable<string> Parts => layers.SelectMany(layer => layer.What switch
    {
        "sound" => layer.Values.Select(Full),
        "recording" => layer.Values.Select(name => Recordings + name),
        _ => [],
    });

    string Full(string part) => part.Contains('/') ? part : $"{bank}/{part}";

    public void Add(string line)
    {
        layers.Add(Layer.Read(line));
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
            var loudness = layers[i].What == "sound" ? Loudness.OfLayers : Loudness.Greatest(sounds[i]);
            mix.Mix(sounds[i], 0, Clip.Gain(layers[i]["level", 0] + Loudness.OfLayers - loudness));
        }
        return mix;
    }

    Clip Play(Layer layer, Random random, Func<string, Clip> partNamed)
    {
        var moments = layer.Moments(loop, random).ToArray();
        if (layer.What is not ("tone" or "air" or "recording" or "sound"))
            return PlayInstrument(layer, moments);

        var sounds = moments.Select(moment => (moment.At, Clip: layer.What switch
        {
            "tone" => Tone.Sing(moment.Hertz, layer["for", 0.3], layer["attack", 0.005], layer["colour", 0.2]),
            "air" => Air.Blow(moment.Hertz, layer["for", loop ?? 0.3], layer["width", 1], layer["attack", 0.4],
                steady: loop != null && !layer.Settings.ContainsKey("for"), layer["swell", 0], random),
            "recording" => Excerpt(partNamed(Recordings + moment.Value), layer, moment.Tune),
            _ => partNamed(Full(moment.Value)),
        })).ToArray();
        var end = sounds.Max(sound => sound.At + sound.Clip.Seconds) + (room > 0 ? Room.Seconds : 0);
        var dry = new Clip(IsWide ? 2 : 1, Clip.Samples(loop ?? end));
        foreach (var (at, clip) in sounds)
            dry.Mix(layer.What == "sound" ? clip : clip.From(layer["side", 0], dry.Channels.Length), at, 1, wrap: loop != null);
        return room > 0 && (layer.What != "sound" || loop != null) ? Room.Answer(dry, room, wrap: loop != null) : dry;
    }

    /// <summary>A stretch of a recording, higher or lower by half tones.</summary>
    static Clip Excerpt(Clip recording, Layer layer, double tune)
    {
        var speed = tune * Math.Pow(2, layer["tune", 0] / 12);
        var from = Clip.Samples(layer["from", 0]);
        var length = Math.Min(Clip.Samples(layer["for", recording.Seconds] * speed), recording.Length - from);
        var excerpt = recording.Cut(from, length).Faster(speed);
        excerpt.FadeIn(layer["attack", 0.005]);
        excerpt.FadeOut(Math.Max(CutFade, layer["attack", 0]));
        return excerpt;
    }

    Clip PlayInstrument(Layer layer, Layer.Moment[] moments)
    {
        const double ringing = 3;
        var length = layer["for", 0.5];
        var player = new Player(layer.What, layer["side", 0], layer["echo", 0.3]);
        foreach (var moment in moments)
        {
            var key = Instrument.Drums.ContainsKey(layer.What) ? 0 : Notes.Key(moment.Value);
            player.Play(new(moment.At, length, key, Strength: 92));
        }
        var end = loop ?? moments.Max(moment => moment.At) + length;
        var played = player.Perform(end + ringing, 0.3);
        if (loop != null)
        {
            // What still rings at the end of a loop is heard at its beginning.
            var ring = played.Cut(Clip.Samples(end), played.Length - Clip.Samples(end));
            played = played.Cut(0, Clip.Samples(end));
            played.Mix(ring, 0, 1);
        }
        return IsWide ? played : played.Middle();
    }

    bool IsWide => Kind is Kind.Ambience or Kind.Music;
}
