/*
 * Drives an animation state over several tracks and checks what plays, when callbacks come and
 * where the figure ends up. The figure is read from the small rig and picture list below; Seconds
 * advances it in sixtieths, Listen writes starts and completions into the told list, and Place
 * draws the figure to find its position. Since each clip puts the dot at another x, that position
 * tells which clip has the last word.
 */
using SkiaSharp;

namespace Engine.Tests;

/// <summary>The rules of animation tracks, on a figure that is a single dot: each clip holds it at a place of its own.</summary>
public class AnimationTracksTests
{
    const string Dot = """
        box 20,20
        bone dot - 0,0
        slot dot dot
        clip still 1 loop
          dot.x 10
        clip step 1
          dot.x 20
          event 0 *_Begins
          event 1 ends
        clip hop 0.5
          dot.x 30
        clip walk 0.5 loop
          dot.x 40
          event 0.2 foot
        alias Idle = still
        """;

    /// <summary>
    /// One row for each entry, its fields split by tabs. The picture is 2 by 2 and begins at -1,-1,
    /// so the dot is centred on its bone.
    /// </summary>
    const string Description = "rig\tdots\nskin\tdefault\npicture\tdefault\tdot\t\t-1\t-1\t2\t2\t0\t0\t2\t2\n";

    /// <summary>
    /// The name given here takes the place of the star in the rig's event names: *_Begins is told
    /// as Zorla_Begins.
    /// </summary>
    readonly Skeleton figure = new(SkeletonData.Read("Zorla", Description, RigReader.Read(("dots.rig", Dot)), White()));
    readonly List<string> told = [];

    AnimationState State => figure.State;

    static SKImage White()
    {
        using var surface = SKSurface.Create(new SKImageInfo(2, 2));
        surface.Canvas.Clear(SKColors.White);
        return surface.Snapshot();
    }

    void Listen()
    {
        State.Start += (state, track) => told.Add($"{state.GetCurrent(track)!.Name} starts");
        State.Complete += (state, track, rounds) => told.Add($"{state.GetCurrent(track)!.Name} completes {rounds}");
    }

    /// <summary>
    /// Rounding gives whole steps even where the product falls just short: 0.7 seconds are 42
    /// steps.
    /// </summary>
    void Seconds(float seconds)
    {
        for (var step = 0; step < MathF.Round(seconds * 60); step++)
            figure.Update(1 / 60f);
    }

    /// <summary>Where the dot is drawn.</summary>
    int Place()
    {
        using var picture = new SKBitmap(60, 4);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Black);
        canvas.Translate(0, 2);
        figure.Draw(canvas, SKColors.White);
        // The dot covers one pixel on either side of its bone, so the first bright column is one
        // less than the position: at x 10 it is column 9. If nothing is drawn, First throws.
        return Enumerable.Range(0, picture.Width).First(x => picture.GetPixel(x, 2).Red > 200) + 1;
    }

    [Fact]
    public void QueuedAnimationsFollowAtTheEndOfTheOneBefore()
    {
        Listen();
        State.SetAnimation(0, "step", loop: false);
        State.AddAnimation(0, "hop", loop: false);
        State.AddAnimation(0, "Idle", loop: true);
        Seconds(0.9f);
        Assert.Equal(["step starts"], told);
        // The step clip ends at 1.0, hop at 1.5, and the first round of Idle at 2.5, just before
        // the 2.6 reached here.
        Seconds(1.7f);
        Assert.Equal(
            ["step starts", "step completes 1", "hop starts", "hop completes 1", "Idle starts", "Idle completes 1"], told);
    }

    [Fact]
    public void WhatFollowsALoopWaitsForTheEndOfItsRoundOrForItsOwnDelay()
    {
        State.SetAnimation(0, "still", loop: true);
        Seconds(1.4f);
        // Asked for at 1.4, walk waits until the round of still ends at 2.0. The explicit delay of
        // hop counts from there, to 2.7, and does not wait for walk's round to end at 3.0.
        State.AddAnimation(0, "walk", loop: true);
        State.AddAnimation(0, "hop", loop: false, delay: 0.7f);
        Seconds(0.5f);
        Assert.Equal("still", State.GetCurrent(0)!.Name);
        Seconds(0.2f);
        Assert.Equal("walk", State.GetCurrent(0)!.Name);
        Seconds(0.5f);
        Assert.Equal("walk", State.GetCurrent(0)!.Name);
        Seconds(0.2f);
        Assert.Equal("hop", State.GetCurrent(0)!.Name);
    }

    [Fact]
    public void ALoopThatHasRunForDaysKeepsItsPace()
    {
        // At 604800 seconds neighbouring floats lie 0.0625 apart, so adding a sixtieth in single
        // precision would change nothing and the loop would stand still. The times therefore have
        // to be doubles.
        const double Week = 7 * 24 * 3600;
        var loop = State.SetAnimation(0, "still", loop: true);
        (loop.Time, State.Age) = (Week, Week);
        Seconds(10);
        Assert.Equal(Week + 10, loop.Time, 0.001);
        Assert.Equal(Week + 10, State.Age, 0.001);
    }

    [Fact]
    public void AnEndTimeEndsALoopAndCountsAsCompletion()
    {
        Listen();
        State.SetAnimation(0, "walk", loop: true).EndTime = 0.8f;
        Seconds(3);
        // The first completion is the full round at 0.5, the second the cut at 0.8. After it the
        // dot keeps the place of walk.
        Assert.Equal(["walk starts", "walk completes 1", "walk completes 2"], told);
        Assert.Equal(40, Place());
    }

    [Fact]
    public void AFinishedAnimationHoldsItsPoseBelowAndLetsGoAbove()
    {
        State.SetAnimation(0, "step", loop: false);
        State.SetAnimation(1, "hop", loop: false);
        Seconds(0.4f);
        Assert.Equal(30, Place());
        Seconds(2);
        // Track 1 covers track 0 while hop runs and is emptied when hop ends, which uncovers the
        // held pose of step.
        Assert.Equal(20, Place());
        Assert.Null(State.GetCurrent(1));

        State.ClearTracks();
        Seconds(1);
        // Clearing the tracks does not reset the pose.
        Assert.Equal(20, Place());
    }

    [Fact]
    public void ACallbackMayLeaveAndSetTheNextAnimation()
    {
        void Next(AnimationState state, int track, int rounds)
        {
            // The handler removes itself while the event is being raised, and replaces the
            // animation that has just completed. Without the removal, the end of hop would set hop
            // again and walk would never get its turn.
            state.Complete -= Next;
            state.SetAnimation(track, "hop", loop: false);
            state.AddAnimation(track, "walk", loop: true);
        }

        State.Complete += Next;
        Listen();
        State.SetAnimation(0, "step", loop: false);
        Seconds(1.7f);
        Assert.Equal("walk", State.GetCurrent(0)!.Name);
        Assert.Equal(1, told.Count(line => line == "hop starts"));
    }

    [Fact]
    public void MomentsAreToldOnceARoundFirstAndLastIncluded()
    {
        State.Event += (_, _, name) => told.Add(name);
        State.SetAnimation(0, "step", loop: false);
        State.AddAnimation(0, "walk", loop: true);
        Seconds(2.4f);
        // Walk begins at 1.0 with rounds of 0.5, so its foot falls at 1.2, 1.7 and 2.2 before the
        // end at 2.4.
        Assert.Equal(["Zorla_Begins", "ends", "foot", "foot", "foot"], told);
    }

    [Fact]
    public void AnUnknownAnimationIsRefusedAndChangesNothing()
    {
        State.SetAnimation(0, "Zorla_Idle", loop: true);
        var error = Assert.Throws<ArgumentException>(() => State.SetAnimation(0, "Dance", loop: true));
        Assert.Equal("Zorla has no animation \"Dance\".", error.Message);
        // The name is accepted with the figure's prefix, and the entry keeps it as asked for, not
        // the name of the clip behind the alias.
        Assert.Equal("Zorla_Idle", State.GetCurrent(0)!.Name);
    }

    [Fact]
    public void AFrozenEntryStandsAtItsFirstFrameUntilItIsLetGo()
    {
        var entry = State.SetAnimation(0, "step", loop: false);
        // The entry's own time stops, so the queued hop waits for as long as this lasts. At a
        // scale of 2 the one-second clip is over in half a second.
        entry.TimeScale = 0;
        State.AddAnimation(0, "hop", loop: false);
        Seconds(5);
        Assert.Equal(20, Place());
        entry.TimeScale = 2;
        Seconds(0.6f);
        Assert.Equal("hop", State.GetCurrent(0)!.Name);
    }
}
