using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Zorla.Sound;

/// <summary>A note to play; times in seconds.</summary>
/// <param name="Key">60 is the c in the middle of the piano; drums have only one key.</param>
/// <param name="Strength">0 to 127.</param>
readonly record struct Note(double At, double Length, int Key, int Strength);

/// <summary>Somebody with an instrument, who is given notes one by one and then performs them with fluidsynth.</summary>
sealed class Player
{
    const string Instruments = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    public const double LongestDelay = 0.1;
    const int DrumChannel = 9;
    const int TicksPerSecond = 1000;

    static readonly ConcurrentDictionary<string, double> Delays = [];

    readonly List<(int Tick, byte[] Message)> events = [];
    readonly int channel;
    readonly int? drum;

    /// <param name="side">-1 is left, 1 is right.</param>
    /// <param name="echo">Share that the room answers, 0 to 1.</param>
    public Player(string instrument, double side, double echo)
    {
        if (Instrument.Drums.TryGetValue(instrument, out var key))
            (channel, drum) = (DrumChannel, key);
        else if (Array.IndexOf(Instrument.Names, instrument) is var program and >= 0)
            Tell(0, 0xC0, program);
        else
            throw new SoundException(instrument, "no such instrument; tools/Sound/music/Instrument.cs lists them all");
        Tell(0, 0xB0, 10, 64 + 63 * side);
        Tell(0, 0xB0, 91, 127 * echo);
    }

    /// <summary>Seconds until a note of this instrument is really there; whoever wants to be on time begins earlier.</summary>
    public static double DelayOf(string instrument) => Delays.GetOrAdd(instrument, _ =>
    {
        var player = new Player(instrument, 0, 0);
        player.Play(new(0, 0.5, 64, 90));
        var sound = player.Perform(0.5, 0).Channels[0];
        var peak = sound.Max(MathF.Abs);
        return Math.Min(LongestDelay, (double)Array.FindIndex(sound, sample => MathF.Abs(sample) >= peak / 2) / Clip.Rate);
    });

    public void Play(Note note)
    {
        Tell(note.At, 0x90, drum ?? note.Key, Math.Max(1, note.Strength));
        Tell(note.At + note.Length, 0x80, drum ?? note.Key, 0);
    }

    void Tell(double at, int what, params double[] values) =>
        events.Add((Tick(at), [(byte)(what | channel), .. values.Select(value => (byte)Math.Clamp(value, 0, 127))]));

    static int Tick(double seconds) => (int)Math.Round(seconds * TicksPerSecond);

    /// <param name="room">Size of the room, 0 to 1.</param>
    public Clip Perform(double seconds, double room)
    {
        var folder = Directory.CreateTempSubdirectory("music").FullName;
        try
        {
            var (notes, sound) = (Path.Combine(folder, "notes.mid"), Path.Combine(folder, "sound.raw"));
            File.WriteAllBytes(notes, MidiFile(Tick(seconds)));
            Shell.Run("fluidsynth", "-niq", "-r", Clip.Rate.ToString(), "-g", "0.5", "-T", "raw", "-O", "float", "-F", sound,
                "-o", "synth.dynamic-sample-loading=1", "-o", "synth.chorus.active=0", "-o", "synth.reverb.damp=0.4",
                "-o", "synth.reverb.room-size=" + room.ToString(CultureInfo.InvariantCulture), Instruments, notes);
            var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(sound));
            var clip = new Clip(2, Clip.Samples(seconds));
            for (var i = 0; i < Math.Min(clip.Length, samples.Length / 2); i++)
                (clip.Channels[0][i], clip.Channels[1][i]) = (samples[2 * i], samples[2 * i + 1]);
            return clip;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static bool IsStroke(byte[] message) => (message[0] & 0xF0) == 0x90;

    /// <summary>One track in which a tick is a thousandth of a second.</summary>
    byte[] MidiFile(int end)
    {
        var track = new List<byte> { 0, 0xFF, 0x51, 3, 0x07, 0xA1, 0x20 };
        var now = 0;

        // A key is let go before it is struck again, and at the end every key is: fluidsynth plays on while one is held.
        foreach (var (at, message) in events.OrderBy(e => e.Tick).ThenBy(e => IsStroke(e.Message)))
        {
            if (at > end && IsStroke(message))
                continue;
            var tick = Math.Min(at, end);
            AddTime(tick - now);
            track.AddRange(message);
            now = tick;
        }
        AddTime(end - now);
        track.AddRange([0xFF, 0x2F, 0]);

        var head = new byte[22];
        "MThd"u8.CopyTo(head);
        head[7] = 6;
        head[11] = 1;
        BinaryPrimitives.WriteInt16BigEndian(head.AsSpan(12), TicksPerSecond / 2);
        "MTrk"u8.CopyTo(head.AsSpan(14));
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(18), track.Count);
        return [.. head, .. track];

        void AddTime(int ticks)
        {
            for (var shift = 21; shift > 0; shift -= 7)
                if (ticks >> shift != 0)
                    track.Add((byte)(0x80 | (ticks >> shift) & 0x7F));
            track.Add((byte)(ticks & 0x7F));
        }
    }
}
