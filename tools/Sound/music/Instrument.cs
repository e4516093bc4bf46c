/*
 * Turns the names of instruments into the numbers that Player puts into its MIDI messages. Player
 * looks in Drums first and then in Names: a drum becomes a fixed key on the drum channel, anything
 * else a program number. Tune asks Drums too, to give a drum one note for each step instead of a
 * chord. Names must match letter for letter, in small letters.
 */
namespace Zorla.Sound;

/// <summary>The instruments by name, in the order of the General MIDI list.</summary>
static class Instrument
{
    /// <summary>
    /// The place in the list is the program number, counted from 0: "piano" is 0, "violin" 40,
    /// "gunshot" 127. A name put in or taken out would give every later name the wrong sound; a
    /// name may be respelled only where it stands.
    /// </summary>
    public static readonly string[] Names =
    [
        "piano", "bright-piano", "electric-grand", "honky-tonk", "electric-piano", "electric-piano-2", "harpsichord", "clavinet",
        "celesta", "glockenspiel", "music-box", "vibraphone", "marimba", "xylophone", "tubular-bells", "dulcimer",
        "drawbar-organ", "percussive-organ", "rock-organ", "church-organ", "reed-organ", "accordion", "harmonica", "bandoneon",
        "nylon-guitar", "steel-guitar", "jazz-guitar", "clean-guitar", "muted-guitar", "overdriven-guitar", "distorted-guitar",
        "guitar-harmonics",
        "acoustic-bass", "finger-bass", "pick-bass", "fretless-bass", "slap-bass", "slap-bass-2", "synth-bass", "synth-bass-2",
        "violin", "viola", "cello", "contrabass", "tremolo-strings", "pizzicato", "harp", "timpani",
        "strings", "slow-strings", "synth-strings", "synth-strings-2", "choir", "voice-oohs", "synth-voice", "orchestra-hit",
        "trumpet", "trombone", "tuba", "muted-trumpet", "french-horn", "brass", "synth-brass", "synth-brass-2",
        "soprano-sax", "alto-sax", "tenor-sax", "baritone-sax", "oboe", "english-horn", "bassoon", "clarinet",
        "piccolo", "flute", "recorder", "pan-flute", "bottle", "shakuhachi", "whistle", "ocarina",
        "square-lead", "saw-lead", "calliope", "chiff", "charang", "voice-lead", "fifths", "bass-lead",
        "new-age-pad", "warm-pad", "polysynth", "choir-pad", "bowed-pad", "metallic-pad", "halo-pad", "sweep-pad",
        "rain", "soundtrack", "crystal", "atmosphere", "brightness", "goblins", "echoes", "sci-fi",
        "sitar", "banjo", "shamisen", "koto", "kalimba", "bagpipe", "fiddle", "shanai",
        "tinkle-bell", "agogo", "steel-drums", "woodblock", "taiko", "melodic-tom", "synth-drum", "reverse-cymbal",
        "fret-noise", "breath", "seashore", "bird", "telephone", "helicopter", "applause", "gunshot",
    ];

    /// <summary>
    /// The value is the key that strikes the drum, so "kick" is key 36 whatever note is asked for.
    /// The order here has no meaning, but a name that is also in Names would be played as a drum.
    /// </summary>
    public static readonly Dictionary<string, int> Drums = new()
    {
        ["kick"] = 36, ["rim"] = 37, ["snare"] = 38, ["clap"] = 39, ["hat"] = 42, ["open-hat"] = 46, ["cymbal"] = 49,
        ["splash"] = 55,
        ["tambourine"] = 54, ["cowbell"] = 56, ["high-bongo"] = 60, ["low-bongo"] = 61, ["conga"] = 63, ["low-conga"] = 64,
        ["cabasa"] = 69, ["maracas"] = 70, ["guiro"] = 73, ["claves"] = 75, ["high-block"] = 76, ["low-block"] = 77,
        ["triangle"] = 81, ["shaker"] = 82, ["sleigh-bells"] = 83, ["castanets"] = 85,
    };
}
