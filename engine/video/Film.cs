using System.Diagnostics;
using System.Runtime.InteropServices;
using LibVLCSharp.Shared;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A film open in the system's video library, standing on its first picture until it is played. It decodes on threads of its
/// own. All calls into the library are made in order on yet another thread, since it must not be called from its own ones and
/// may take its time.
/// </summary>
sealed unsafe class Film : IDisposable
{
    /// <summary>
    /// A film that stands still shows its picture again and again. After a move the old one may come some more times, so the new
    /// one is given this long.
    /// </summary>
    static readonly TimeSpan MoveTakes = TimeSpan.FromSeconds(1);

    /// <summary>
    /// After quick moves a film that stands still may be left on a damaged picture, and stays there however often it is moved. So
    /// once it has rested for so many milliseconds, it runs again up to its next picture; the second time is for busy machines.
    /// </summary>
    static readonly int[] Rests = [250, 1000];

    /// <summary>
    /// So many seconds before its end a film no longer runs by itself: one that has ended cannot be moved back.
    /// </summary>
    const float NearEnd = 0.4f;

    const int LongestSide = 8192;

    /// <summary>How often the same picture must come until it counts as the one moved to.</summary>
    const int Repeats = 3;

    /// <summary>A film takes a few hundredths of a second to close.</summary>
    static readonly TimeSpan MostToClose = TimeSpan.FromSeconds(2);

    static readonly Lazy<LibVLC?> Library = new(Load);

    /// <summary>All whose threads may still run.</summary>
    static readonly HashSet<Film> Opened = [];

    readonly MediaPlayer player;
    readonly Media media;
    readonly FilmSound sound = new();
    readonly Lock gate = new();
    readonly ManualResetEventSlim hasPicture = new();
    Task calls = Task.CompletedTask;

    // The library writes into one buffer while the game reads the other.
    byte* writing;
    byte* complete;
    bool isNew;
    bool hasFirst;
    int repeats;
    long movedAt;
    int moves;
    bool runsToPicture;
    bool isClosed;
    bool isPlaying;
    long reported;
    long reportedAt;
    float speed = 1;

    // The library holds on to these for as long as the film is open.
    readonly MediaPlayer.LibVLCVideoFormatCb format;
    readonly MediaPlayer.LibVLCVideoLockCb begin;
    readonly MediaPlayer.LibVLCVideoDisplayCb show;
    readonly MediaPlayer.LibVLCAudioPlayCb hear;
    readonly MediaPlayer.LibVLCAudioFlushCb flush;

    static Film() => AppDomain.CurrentDomain.ProcessExit += (_, _) => CloseAll();

    Film(LibVLC library, string source)
    {
        lock (Opened)
            Opened.Add(this);
        var isAddress = source.StartsWith("https://") || source.StartsWith("http://");
        media = new(library, source, isAddress ? FromType.FromLocation : FromType.FromPath, ":avcodec-hw=none",
            ":avcodec-threads=2");
        player = new(media);
        format = SetFormat;
        begin = (_, planes) =>
        {
            *(byte**)planes = writing;
            return 0;
        };
        show = (_, _) => Show();
        hear = (_, samples, count, due) =>
            sound.Add(new ReadOnlySpan<short>((void*)samples, 2 * (int)count), (due - library.Clock) / 1e6);
        flush = (_, _) => sound.Clear();
        player.SetVideoFormatCallbacks(format, null!);
        player.SetVideoCallbacks(begin, null!, show);
        player.SetAudioFormat("S16N", Mixer.Rate, 2);
        player.SetAudioCallbacks(hear, null!, null!, flush, null!);
        player.TimeChanged += TellTime;
        player.Buffering += TellWaiting;
        player.EndReached += TellEnd;
        player.EncounteredError += TellError;
        if (Mixer.IsHeard)
            Mixer.Hear(sound);
        Call(() => player.Play());
    }

    /// <summary>The first picture is there and everything below is known.</summary>
    public bool IsReady { get; private set; }

    public bool HasFailed { get; private set; }

    public bool HasEnded { get; private set; }

    /// <summary>The film waits for its source.</summary>
    public bool IsWaiting { get; private set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public float Length { get; private set; }

    public float FrameRate { get; private set; } = 25;

    /// <summary>How far it has played, in seconds. The library tells it only now and then.</summary>
    public float Reached => reported / 1000f
        + (isPlaying && !IsWaiting ? speed * (float)Stopwatch.GetElapsedTime(reportedAt).TotalSeconds : 0);

    public float Volume
    {
        set => sound.Volume = value;
    }

    /// <summary>Whether the system has its video library.</summary>
    public static bool CanOpen => Library.Value != null;

    /// <summary>Begins to open a file or an address; null without the system's video library.</summary>
    public static Film? Open(string source) => Library.Value is { } library ? new(library, source) : null;

    public void Play() => SetPlaying(true);

    public void Pause() => SetPlaying(false);

    public void SetSpeed(float speed)
    {
        this.speed = speed;
        Call(() => player.SetRate(speed));
    }

    public void Seek(float seconds)
    {
        hasPicture.Reset();
        Report((long)(seconds * 1000));
        var move = ++moves;
        Call(Move);
        if (!isPlaying && seconds < Length - NearEnd)
        {
            foreach (var rest in Rests)
                Task.Delay(rest).ContinueWith(_ => Call(Settle));
        }

        void Move()
        {
            player.Time = (long)(seconds * 1000);
            lock (gate)
                (movedAt, repeats) = (Stopwatch.GetTimestamp(), 0);
        }

        void Settle()
        {
            if (move != moves || isPlaying)
                return;
            player.SetPause(false);
            Move();
            runsToPicture = true;
        }
    }

    /// <summary>Waits until a picture has come since the opening or the last seek.</summary>
    public void AwaitPicture(TimeSpan atMost)
    {
        for (var began = Stopwatch.GetTimestamp(); !HasFailed && Stopwatch.GetElapsedTime(began) < atMost;)
        {
            if (hasPicture.Wait(20) && IsReady)
                return;
        }
    }

    /// <summary>The newest picture, for the caller to dispose of; null when it was taken already.</summary>
    public SKImage? TakePicture()
    {
        lock (gate)
        {
            if (!isNew)
                return null;
            isNew = false;
            return SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque), (nint)complete,
                Width * 4);
        }
    }

    public void Dispose()
    {
        moves++;
        sound.End();
        Call(() =>
        {
            isClosed = true;
            player.Stop();
            // The library holds on to its listeners, and would keep every film ever played.
            player.TimeChanged -= TellTime;
            player.Buffering -= TellWaiting;
            player.EndReached -= TellEnd;
            player.EncounteredError -= TellError;
            player.Dispose();
            media.Dispose();
            NativeMemory.Free(writing);
            NativeMemory.Free(complete);
            lock (Opened)
                Opened.Remove(this);
        });
    }

    /// <summary>A film that still ran while the process takes down its libraries would crash it.</summary>
    static void CloseAll()
    {
        Film[] films;
        lock (Opened)
            films = [.. Opened];
        Array.ForEach(films, film => film.Dispose());
        Task.WaitAll(Array.ConvertAll(films, film => film.calls), MostToClose);
    }

    static LibVLC? Load()
    {
        try
        {
            // Systems install the library under its full name only.
            NativeLibrary.SetDllImportResolver(typeof(LibVLC).Assembly,
                (name, _, _) => name.Contains("vlc") ? NativeLibrary.Load("libvlc.so.5") : 0);
            return new("--no-xlib", "--quiet", "--aout=dummy", "--no-lua", "--no-osd", "--no-spu", "--no-video-title-show");
        }
        catch (Exception error) when (error is DllNotFoundException or VLCException or TypeInitializationException)
        {
            Log.Error("Videos cannot be played: the packages libvlc5 and vlc-plugin-base are missing or broken.");
            return null;
        }
    }

    /// <summary>Called once, before the first picture, with a size that includes the codec's padding.</summary>
    uint SetFormat(ref nint film, nint chroma, ref uint width, ref uint height, ref uint pitch, ref uint lines)
    {
        // Thrown on into the library, an error would end the app.
        try
        {
            return SetFormat(chroma, ref width, ref height, ref pitch, ref lines);
        }
        catch (Exception error)
        {
            HasFailed = true;
            Log.Error("A film cannot be shown", error);
            return 0;
        }
    }

    uint SetFormat(nint chroma, ref uint width, ref uint height, ref uint pitch, ref uint lines)
    {
        if (Array.Find(media.Tracks, track => track.TrackType == TrackType.Video)
            is { Data.Video: { Width: > 0, Height: > 0 } video })
        {
            (width, height) = (video.Width, video.Height);
            if (video is { FrameRateNum: > 0, FrameRateDen: > 0 })
                FrameRate = (float)video.FrameRateNum / video.FrameRateDen;
        }
        if (Math.Max(width, height) > LongestSide)
            throw new InvalidDataException($"It says it is {width} pixels wide and {height} high.");
        "RV32"u8.CopyTo(new((void*)chroma, 4));
        pitch = width * 4;
        lines = height;
        lock (gate)
        {
            (Width, Height) = ((int)width, (int)height);
            writing = (byte*)NativeMemory.Realloc(writing, pitch * lines);
            complete = (byte*)NativeMemory.Realloc(complete, pitch * lines);
        }
        return 1;
    }

    /// <summary>A picture is complete and due.</summary>
    void Show()
    {
        lock (gate)
        {
            if (!isPlaying && !runsToPicture && hasFirst && (movedAt == 0 || Stopwatch.GetElapsedTime(movedAt) > MoveTakes))
                return;
            hasFirst = true;
            var size = Width * Height * 4;
            if (IsReady && new Span<byte>(writing, size).SequenceEqual(new(complete, size)))
            {
                if (++repeats < Repeats)
                    return;
                StopRun();
                hasPicture.Set();
                return;
            }
            StopRun();
            var done = writing;
            writing = complete;
            complete = done;
            isNew = true;
        }
        if (!IsReady)
            Call(StandStill);
        hasPicture.Set();
    }

    void StopRun()
    {
        if (!runsToPicture)
            return;
        runsToPicture = false;
        Call(() => player.SetPause(!isPlaying));
    }

    /// <summary>The first picture is there: the film waits on it until it is played.</summary>
    void StandStill()
    {
        if (IsReady)
            return;
        if (!isPlaying)
            player.SetPause(true);
        Length = Math.Max(0, player.Length / 1000f);
        IsReady = true;
    }

    void TellTime(object? sender, MediaPlayerTimeChangedEventArgs at) => Report(at.Time);

    void TellWaiting(object? sender, MediaPlayerBufferingEventArgs buffer) => IsWaiting = buffer.Cache < 100;

    void TellEnd(object? sender, EventArgs nothing)
    {
        HasEnded = true;
        // A film without any picture is a damaged one. After a move to near its end, a busy machine may skip the last ones.
        HasFailed |= !hasFirst;
    }

    void TellError(object? sender, EventArgs nothing) => HasFailed = true;

    void Report(long milliseconds) => (reported, reportedAt) = (milliseconds, Stopwatch.GetTimestamp());

    void SetPlaying(bool plays)
    {
        if (isPlaying == plays)
            return;
        Report((long)(Reached * 1000));
        sound.IsPlaying = isPlaying = plays;
        Call(() => player.SetPause(!plays));
    }

    void Call(Action call)
    {
        lock (gate)
        {
            calls = calls.ContinueWith(_ =>
            {
                // The last pictures before the end may still have asked for something.
                if (isClosed)
                    return;
                try
                {
                    call();
                }
                catch (Exception error)
                {
                    HasFailed = true;
                    Log.Error("The video library failed", error);
                }
            }, TaskScheduler.Default);
        }
    }
}
