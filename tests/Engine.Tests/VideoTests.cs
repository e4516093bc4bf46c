
/*
 * Plays a short film of two colours, and files that cannot be played, through a VideoPlayer in a
 * test scene. Load builds the scene, notes the player's events in the said list and sets the
 * source; the tests then prepare, play, pause or move the film and look at its time, its events
 * and its picture. The picture may lag behind the game's steps, so colours are awaited with
 * ComesToShow, which keeps stepping the game while it polls.
 */
namespace Engine.Tests;

public class VideoTests : GameTest
{
    static readonly string RedThenBlue = Path.Combine(AppContext.BaseDirectory, "films/red-then-blue.mp4");

    readonly List<string> said = [];

    VideoPlayer Load(string source)
    {
        VideoPlayer made = null!;
        // The object is switched off before the player is added, so a film has to be prepared
        // while out of sight. Tests that play it switch the object on first.
        Load(root => made = root.Child("Canvas").With<Canvas>().Child("Film").Sized(1600, 900).Off().Add<VideoPlayer>());
        made.PlayingStarted += _ => said.Add("started");
        made.EndReached += _ => said.Add("ended");
        made.Failed += (_, _) => said.Add("failed");
        made.Source = source;
        return made;
    }

    [FactWithVideo]
    public void AFilmPreparedOutOfSightKnowsItsLengthAndPlaysToItsEndOnce()
    {
        var film = Load(RedThenBlue);
        film.Prepare();
        Assert.True(film.IsPrepared);
        // 50 frames at 25 a second make the two seconds.
        Assert.Equal((2, 25, 50), (film.Length, film.FrameRate, film.FrameCount));
        Assert.Equal("red", ColourOf(film));

        film.Object.SetActive(true);
        film.Play();
        Seconds(1.75f);
        Assert.Equal(1.75f, film.Time, 0.02f);
        film.Pause();
        Assert.True(ComesToShow("blue", film));
        film.Time = 0.2f;
        // A paused film takes a new time but does not run on from it.
        Seconds(1);
        Assert.Equal(0.2f, film.Time);
        Assert.True(ComesToShow("red", film));

        film.Play();
        Seconds(3);
        // Going on after the pause tells no second start.
        Assert.Equal(["started", "ended"], said);
        Assert.False(film.IsPlaying);
    }

    [FactWithVideo]
    public void AHeldFilmCanBeMovedToItsEndAndBack()
    {
        var film = Load(RedThenBlue);
        film.Prepare();
        film.Object.SetActive(true);
        film.Time = film.Length;
        Steps(2);
        // The film settles in real time, after it has come to rest.
        Thread.Sleep(600);

        film.Time = 0.2f;
        film.Play();
        Seconds(0.2f);
        Assert.True(film.IsPlaying);
        // Being moved to the end while held does not count as having ended.
        Assert.Equal(["started"], said);
    }

    [FactWithVideo]
    public void AFilmThatCannotBePlayedEndsAtOnceSoThatNoGameWaitsForIt()
    {
        var damaged = Path.GetTempFileName();
        // The first 5000 bytes give a file that exists but holds no complete film.
        File.WriteAllBytes(damaged, File.ReadAllBytes(RedThenBlue)[..5000]);
        foreach (var source in new[] { "missing.mp4", damaged })
        {
            var film = Load(source);
            film.Prepare();
            // A film that failed still counts as prepared, so code that waits for the preparation
            // goes on.
            Assert.True(film.IsPrepared);
            film.Object.SetActive(true);
            film.Play();
            Steps(3);
        }
        // The list gathers the events of both players, in the order of the sources.
        Assert.Equal(["failed", "ended", "failed", "ended"], said);
        Assert.Equal(2, Errors.Count);
        File.Delete(damaged);
    }

    [FactWithVideo]
    public void FilmsThatAreOverLeaveNoMemoryBehind()
    {
        // One film is loaded and left before measuring, so that what is set up once is already in
        // the baseline.
        Load(RedThenBlue).Prepare();
        Load(_ => { }, "Rest");
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 5; i++)
            Load(RedThenBlue).Prepare();
        Load(_ => { }, "Rest");
        // Up to a mebibyte above the baseline is accepted, for all five films together.
        Game.Step();
        // The video library takes its time to close them.
        Assert.True(SpinWait.SpinUntil(() => GC.GetTotalMemory(forceFullCollection: true) < memory + (1 << 20), 5000));
    }

    // On a busy machine the film may need a moment for its new picture.
    static bool ComesToShow(string colour, VideoPlayer film) => SpinWait.SpinUntil(() =>
    {
        Game.Step();
        return ColourOf(film) == colour;
    }, 3000);

    /// <summary>
    /// Judges by the first pixel alone, with red, green and blue as the first three values. The
    /// wide limits allow for the losses of video compression.
    /// </summary>
    static string ColourOf(VideoPlayer film) => film.Texture!.Pixels switch
    {
        [> 200, < 50, < 50, ..] => "red",
        [< 50, < 50, > 200, ..] => "blue",
        _ => "another",
    };
}
