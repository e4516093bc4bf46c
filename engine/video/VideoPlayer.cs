using SkiaSharp;

namespace Engine;

public enum VideoFit
{
    /// <summary>All of the picture shows, with free space on two sides where the shapes differ.</summary>
    Inside,

    /// <summary>The picture is as wide as its rectangle; what is too high is cut off.</summary>
    Horizontally,

    /// <summary>The picture is as high as its rectangle; what is too wide is cut off.</summary>
    Vertically,
}

/// <summary>
/// Plays a film in its rectangle. Time is counted in steps of the game; pictures and sound follow. It can be
/// prepared while its object is off. A film that cannot be played counts as an empty one, so that no game waits for it.
/// </summary>
public sealed class VideoPlayer : Graphic
{
    /// <summary>How far the film may be from the counted time before the count follows it.</summary>
    const float MostApart = 0.5f;

    /// <summary>Where nobody watches, the film shows a new picture only this often.</summary>
    const float StillSeconds = 0.5f;

    static readonly TimeSpan PatienceToOpen = TimeSpan.FromSeconds(10);
    static readonly TimeSpan PatienceForStill = TimeSpan.FromSeconds(1);
    static readonly List<VideoPlayer> Open = [];

    Film? film;
    VideoFit fit;
    bool isOpen;
    bool isPlaying;
    bool hasStarted;
    bool hasEnded;
    bool hasToldFailure;
    bool mustSeek;
    float time;
    float speed = 1;
    float pictureTime;
    int takenIn = -1;

    /// <summary>Raised in the first step of playing.</summary>
    public event Action<VideoPlayer>? PlayingStarted;

    public event Action<VideoPlayer>? EndReached;

    /// <summary>The film cannot be played; the text says why.</summary>
    public event Action<VideoPlayer, string>? Failed;

    /// <summary>Whether films can be played at all; if so, one that fails is damaged.</summary>
    public static bool IsAvailable => Film.CanOpen;

    /// <summary>A file, or an address that begins with http; it counts from the next <see cref="Prepare"/> on.</summary>
    public string Source { get; set; } = "";

    /// <summary>Its volume is that of the film; without one the film sounds at full volume.</summary>
    public AudioSource? Speaker { get; set; }

    /// <summary>The film's moving picture, for other images to show as well; null until the film is prepared.</summary>
    public Texture? Texture { get; private set; }

    public VideoFit Fit
    {
        get => fit;
        set => Set(ref fit, value);
    }

    /// <summary>The first picture shows and the film's length is known, or it is known that it cannot be played.</summary>
    public bool IsPrepared => isOpen && (IsBroken || film!.IsReady);

    public bool IsPlaying => isPlaying && IsRunning;

    /// <summary>Seconds from the start. Setting it moves the film, at most once a step.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Length);
            mustSeek = true;
        }
    }

    /// <summary>Seconds; 0 until the film is prepared.</summary>
    public float Length => film?.Length ?? 0;

    public float FrameRate => film?.FrameRate ?? 25;

    public long FrameCount => (long)MathF.Round(Length * FrameRate);

    /// <summary>The number of the picture that belongs to the current time.</summary>
    public long CurrentFrame => Math.Min(FrameCount, (long)(time * FrameRate));

    public float Speed
    {
        get => speed;
        set
        {
            speed = value;
            film?.SetSpeed(value);
        }
    }

    bool IsBroken => film == null || film.HasFailed;

    /// <summary>Opens the source and stands on its first picture, without a sound.</summary>
    public void Prepare()
    {
        Close();
        (isOpen, time, pictureTime) = (true, 0, 0);
        film = Film.Open(Source);
        if (film == null)
            return;
        film.SetSpeed(speed);
        Open.Add(this);
        Game.Stepped -= CloseAbandoned;
        Game.Stepped += CloseAbandoned;
        if (!Game.IsRealTime)
            AwaitPicture(PatienceToOpen);
    }

    /// <summary>Plays, or goes on after a pause; a film that was not prepared begins as soon as it can.</summary>
    public void Play()
    {
        if (!isOpen || hasEnded)
            Prepare();
        isPlaying = true;
    }

    public void Pause()
    {
        isPlaying = false;
        film?.Pause();
    }

    /// <summary>Ends the film; the next play begins anew.</summary>
    public void Stop() => Close();

    /// <summary>Moves on by one picture.</summary>
    public void StepForward() => Time = time + 1 / FrameRate;

    protected internal override long? Looks => Texture == null ? Changes : (long)Changes << 32 | (uint)Texture.Changes;

    protected internal override SKRect? Reach => Area;

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (Texture == null || Alpha * brush.Alpha <= 0)
            return;
        var area = Area;
        var across = area.Width / Texture.Width;
        var down = area.Height / Texture.Height;
        var scale = fit switch
        {
            VideoFit.Horizontally => across,
            VideoFit.Vertically => down,
            _ => MathF.Min(across, down),
        };
        var (width, height) = (scale * Texture.Width, scale * Texture.Height);
        var picture = SKRect.Create(area.MidX - width / 2, area.MidY - height / 2, width, height);
        var paint = Paints.Picture(Colour.Fade(brush.Alpha), isGrey: false, asShadow: false);
        var depth = canvas.Save();
        canvas.ClipRect(area);
        if (brush.Shape != null)
            canvas.SaveLayer();
        canvas.DrawImage(Texture.Image, picture, Paints.Smooth, paint);
        if (brush.Shape != null)
        {
            using var cut = new SKPaint { Shader = brush.Shape, BlendMode = SKBlendMode.DstIn };
            canvas.DrawPaint(cut);
        }
        canvas.RestoreToCount(depth);
    }

    protected override void OnFrame()
    {
        if (!IsPrepared)
            return;
        if (IsBroken)
        {
            TellFailure();
            if (isPlaying)
                Finish();
            return;
        }
        if (mustSeek)
        {
            mustSeek = false;
            MoveFilm(film!);
        }
        if (isPlaying)
            Advance(film!);
        Show();
    }

    protected override void OnDisable() => film?.Pause();

    protected override void OnPause(bool paused)
    {
        if (paused)
            film?.Pause();
    }

    void Advance(Film film)
    {
        film.Volume = Speaker.Exists() ? Speaker.Volume : 1;
        if (Game.IsRealTime)
            film.Play();
        if (!hasStarted)
        {
            hasStarted = true;
            PlayingStarted.Raise(this);
            if (!isPlaying)
                return;
        }
        if (!film.IsWaiting || !Game.IsRealTime)
            time += Game.StepSeconds * speed;
        if (Game.IsRealTime && MathF.Abs(film.Reached - time) > MostApart)
            time = film.Reached;
        if (film.HasEnded || film.Length > 0 && time >= film.Length)
            Finish();
        else if (!Game.IsRealTime && time - pictureTime >= StillSeconds)
            MoveFilm(film);
    }

    void MoveFilm(Film film)
    {
        pictureTime = time;
        film.Seek(time);
        if (!Game.IsRealTime)
            AwaitPicture(PatienceForStill);
    }

    void Finish()
    {
        (isPlaying, hasEnded, time) = (false, true, Length);
        film?.Pause();
        EndReached.Raise(this);
    }

    void TellFailure()
    {
        if (hasToldFailure)
            return;
        hasToldFailure = true;
        var reason = film == null ? "Videos cannot be played on this system." : $"The video {Source} cannot be played.";
        Log.Error($"{this}: {reason}");
        Failed.Raise(this, reason);
    }

    void AwaitPicture(TimeSpan atMost)
    {
        film!.AwaitPicture(atMost);
        Show();
    }

    void Show()
    {
        // A slow computer takes several steps between two pictures of its screen: more of the film's would make it slower still.
        if (Game.IsRealTime && takenIn == Drawing.Pictures || film?.TakePicture() is not { } picture)
            return;
        takenIn = Drawing.Pictures;
        if (Texture == null || Texture.Width != picture.Width || Texture.Height != picture.Height)
            Texture = Texture.Create(picture.Width, picture.Height);
        Texture.Paint(canvas => canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default));
        picture.Dispose();
    }

    void Close()
    {
        film?.Dispose();
        film = null;
        Open.Remove(this);
        isOpen = isPlaying = hasStarted = hasEnded = hasToldFailure = mustSeek = false;
        time = 0;
    }

    /// <summary>An object that was never switched on gets no last moments, but its film must end too.</summary>
    static void CloseAbandoned()
    {
        for (var i = Open.Count - 1; i >= 0; i--)
        {
            if (Open[i].IsDestroyed)
                Open[i].Close();
        }
    }
}
