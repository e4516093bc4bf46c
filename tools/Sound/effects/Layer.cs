namespace Zorla.Sound;

/// <summary>One layer of an effect: what sounds, its notes one after the other, and settings.</summary>
/// <param name="What">An instrument, "tone", "air", "recording", or "sound" for another sound of the app.</param>
/// <param name="Values">Notes, glides or names, each sounding in turn.</param>
sealed record Layer(string What, string[] Values, Dictionary<string, double> Settings)
{
    static readonly string[] Names =
        ["at", "for", "every", "times", "level", "attack", "width", "vary", "scatter", "side", "echo", "swell", "colour",
            "from", "tune"];

    /// <param name="Tune">Factor for its frequency.</param>
    public readonly record struct Moment(double At, string Value, double Tune)
    {
        /// <summary>A glide such as 300>700 or c5>g5, in hertz.</summary>
        public double[] Hertz
        {
            get
            {
                var tune = Tune;
                return [.. Value.Split('>').Select(part => tune * (char.IsDigit(part[0]) ? Source.Number(part)
                    : 440 * Math.Pow(2, (Notes.Key(part) - 69) / 12.0)))];
            }
        }
    }

    public double this[string setting, double otherwise] => Settings.GetValueOrDefault(setting, otherwise);

    public static Layer Read(string line)
    {
        var words = Source.Words(line);
        var values = words.Skip(1).TakeWhile(word => !Names.Contains(word)).ToArray();
        var settings = new Dictionary<string, double>();
        for (var i = 1 + values.Length; i < words.Length; i += 2)
            settings.Add(Names.Contains(words[i]) ? words[i] : throw new FormatException($"unknown setting {words[i]}"),
                Source.Number(words[i + 1]));
        return new(words[0], values, settings);
    }

    /// <summary>
    /// The values come one after the other, "every" so many seconds and so many "times". A loop can hear the whole of it
    /// again and again: "scatter" is how often, at uneven intervals.
    /// </summary>
    public IEnumerable<Moment> Moments(double? loop, Random random)
    {
        var values = Values.Length == 0 ? ["x"] : Values;
        var rounds = (int)this["scatter", 1];
        for (var round = 0; round < rounds; round++)
        {
            var start = this["at", 0] + (rounds == 1 ? 0 : (round + random.NextDouble() * 0.9) * loop!.Value / rounds);
            var tune = this["vary", 0] * (random.NextDouble() * 2 - 1);
            for (var i = 0; i < (int)this["times", 1] * values.Length; i++)
            {
                var each = tune + this["vary", 0] * (random.NextDouble() - 0.5) * (rounds == 1 ? 2 : 0.3);
                yield return new(start + i * this["every", 0.09], values[i % values.Length], Math.Pow(2, each / 12));
            }
        }
    }
}
