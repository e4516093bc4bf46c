/*
 * Moves one object, "Thing", by animators, sequences, splines and particles, and checks both where
 * it stands and what the clips report. The constructor loads the scene, callbacks write into the
 * list of notes, and Heard takes them out again. Time passes through Steps and Seconds at 60 steps
 * a second, so a length of 0.5 means 30 steps.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Animators, sequences and particles.</summary>
public class MotionTests : GameTest
{
    readonly List<string> said = [];
    SceneObject it = null!;

    public MotionTests() => Load(root => it = root.Child("Thing"));

    string Heard => Take(said, between: " ");

    [Fact]
    public void AnAnimatorPlaysStatesTriggersAndFlagsAndLetsGoAtTheEnd()
    {
        var slide = new MotionClip(0.5f, (thing, time) => thing.Transform.LocalX = time * 100)
            .At(0, _ => said.Add("start")).At(0.25f, _ => said.Add("half")).At(0.5f, _ => said.Add("end"));
        var sway = new MotionClip(0.2f, (thing, time) => thing.Transform.LocalY = time) { Loops = true }.At(0,
            _ => said.Add("sway"));
        // Slide goes over to Still by itself when it ends; Sway loops until its flag is taken
        // back.
        var animator = it.Add<Animator>(a => a.Add("Still", new(0)).Add("Slide", slide, then: "Still").Add("Sway", sway));
        animator.While("Walk", "Sway", "Still");

        animator.SetTrigger("Slide");
        Assert.Equal(0, it.Transform.LocalX);
        Steps(29);
        Assert.True(animator.Is("Slide"));
        // The thirtieth step reaches 0.5 exactly: the last pose, 0.5 * 100 = 50, and the mark at
        // the very end must both come before the state is left.
        Steps(1);
        Assert.Equal(50, it.Transform.LocalX);
        Assert.Equal("start half end", Heard);
        Steps(2);
        Assert.False(animator.Is("Slide"));
        // Still has an empty clip, so nothing may write over a value set by hand.
        it.Transform.LocalX = 7;
        Steps(5);
        Assert.Equal(7, it.Transform.LocalX);

        animator.SetFlag("Walk", true);
        // Setting a flag that is already set must not begin the state anew. In 0.5 s the loop of
        // 0.2 s passes its start at 0, 0.2 and 0.4, hence three notes.
        animator.SetFlag("Walk", true);
        Seconds(0.5f);
        Assert.Equal("sway sway sway", Heard);
        animator.Speed = 0;
        Seconds(1);
        Assert.Equal("", Heard);
        animator.Speed = 1;

        // Switched off and on, it begins anew, but knows its flags.
        it.SetActive(false);
        it.SetActive(true);
        Assert.True(animator.Is("Sway"));
        animator.SetFlag("Walk", false);
        Assert.Equal("Still", animator.Current!.Name);

        // An unknown state changes nothing and writes no error line.
        animator.Play("Somersault");
        Assert.Equal("Still", animator.Current!.Name);
        Assert.Empty(Errors);
    }

    sealed class Block(string name, List<string> said) : SequenceClip
    {
        public Action? AtStop { get; init; }

        public override SequenceBehaviour CreateBehaviour(SequenceTrack track) => new Telling(name, said, AtStop);
    }

    /// <summary>
    /// Notes a start as "a+" and a stop with the last time seen. By the notes expected below, "-"
    /// stands for a pause or a clip that ran out, "!" for a stop or the end of the whole sequence.
    /// </summary>
    sealed class Telling(string name, List<string> said, Action? atStop) : SequenceBehaviour
    {
        float last;

        protected override void OnClipStart() => said.Add($"{name}+");

        protected override void OnProcess(float time) => last = time;

        protected override void OnClipStop(bool isStillPlaying)
        {
            said.Add($"{name}{(isStillPlaying ? "-" : "!")}{last:0.0}");
            atStop?.Invoke();
        }
    }

    [Fact]
    public void ASequenceBeginsAndEndsItsClipsAndReportsPausesAndStops()
    {
        SequencePlayer player = null!;
        // The clip's lambda captures the variable, which is why it is declared first; it is called
        // only at a stop, when the player is there.
        player = it.Add<SequencePlayer>(p => p.Add(new()
        {
            Clips =
            {
                new Block("a", said) { Start = 0.1f, Length = 0.3f },
                new Block("b", said) { Start = 0.4f, Length = 0.6f, AtStop = () => player.Stop() },
            },
        }));
        player.Ended += () => said.Add("ended");
        Seconds(0.5f);
        Assert.Empty(said);

        // Clip a begins at 0.1, so a pause at 0.2 finds it at 0.1 of its own time. Resuming
        // reports its start a second time.
        player.Play();
        Seconds(0.2f);
        player.Pause();
        Assert.Equal("a+ a-0.1", Heard);
        Seconds(1);
        player.Resume();
        Seconds(0.5f);
        Assert.Equal("a+ a-0.3 b+", Heard);
        // Stopping from within a clip's own end happens once.
        player.Stop();
        // A stop by hand raises no Ended; running to the end below does, once, although b's end
        // calls Stop as well.
        Assert.Equal("b!0.3", Heard);
        Assert.Equal(0, player.Time);

        player.Play();
        Seconds(1.1f);
        Assert.Equal("a+ a-0.3 b+ b!0.6 ended", Heard);
    }

    [Fact]
    public void ATimeLineStopsAtItsMarksOnceAndKeepsItsPlaceWhileOff()
    {
        var road = new MotionClip(3, (thing, time) => thing.Transform.LocalX = time);
        var player = it.Add<SequencePlayer>(p => p.Add(new MotionTrack { Target = it }.Add(0, road)).PauseAt(1, 2));
        // Steps of 1/60 from 0.98 would jump past 1, but the player must stand on the mark itself.
        // Resuming there must not stop at the same mark again.
        player.Time = 0.98f;
        player.Resume();
        Seconds(0.5f);
        Assert.Equal((1, false), (it.Transform.LocalX, player.IsPlaying));

        player.Resume();
        Seconds(0.5f);
        it.SetActive(false);
        Seconds(1);
        it.SetActive(true);
        Assert.Equal(1.5f, it.Transform.LocalX, 0.001f);
        Seconds(0.6f);
        Assert.Equal((2, false), (it.Transform.LocalX, player.IsPlaying));

        // Another object takes the track over.
        var other = it.Parent!.Child("Other");
        player.Tracks[0].Target = other;
        // The player is paused, yet one step shows the new time on the new target, while the old
        // one stays at 2.
        player.Time = 0.5f;
        Steps(1);
        Assert.Equal((2, 0.5f), (it.Transform.LocalX, other.Transform.LocalX));
    }

    [Fact]
    public void ASplineRunsThroughItsPoints()
    {
        var spline = it.Add<Spline>();
        // The object's scale must not stretch the points: they come back just as they were given.
        it.Transform.LocalScale = new(2, 2, 1);
        spline.Lead([new(0, 0, 0), new(2, 2, 0), new(4, 0, 0)]);
        Assert.True(Vector3.Distance(new(2, 2, 0), spline.PointAt(0.5f)) < 0.001f);
        Assert.True(Vector3.Distance(Vector3.UnitX, spline.TangentAt(0.5f)) < 0.001f);
        // Beyond 1 the spline stays at its last point.
        Assert.True(Vector3.Distance(new(4, 0, 0), spline.PointAt(2)) < 0.001f);
    }

    [Fact]
    public void ParticlesComeWithTheirObjectStayBehindAndEndByThemselves()
    {
        Resources.Folders.Insert(0, Path.GetTempPath());
        // The unique name keeps the picture apart from other files in the shared temporary folder.
        var name = $"dot-{Guid.NewGuid():N}";
        File.WriteAllBytes(Path.Combine(Path.GetTempPath(), name + ".png"), Texture.Create(4, 2).ToPng());
        try
        {
            var look = new ParticleLook { Picture = name, Burst = 5, Rate = 60, Duration = 0.5f, Life = (0.25f, 0.25f) };
            it.SetActive(false);
            var particles = it.Add<Particles>(p => p.Look = look);
            Seconds(0.1f);
            Assert.False(particles.IsAlive);

            it.SetActive(true);
            Assert.Equal(5, particles.Count);
            // A rate of 60 adds one particle a step: 5 + 6 = 11. After 24 steps the burst is gone,
            // and with a life of 15 steps 15 remain.
            Steps(6);
            Assert.Equal(11, particles.Count);
            Seconds(0.3f);
            Assert.Equal(15, particles.Count);
            particles.Stop();
            Assert.True(particles is { IsEmitting: false, IsAlive: true });
            Seconds(0.3f);
            Assert.False(particles.IsAlive);
            particles.Play();
            // Emitting for 0.5 s and living 0.25 s takes 0.75 s, so all has ended by 0.8.
            Seconds(0.8f);
            Assert.False(particles.IsAlive);
        }
        finally
        {
            // The folder list outlives the test, so the entry put in front has to go even after a
            // failure.
            File.Delete(Path.Combine(Path.GetTempPath(), name + ".png"));
            Resources.Folders.RemoveAt(0);
        }
    }
}
