/*
 * Lets small workers note their own life in a shared static list and compares the notes after
 * rings, delays, switching off and destruction. The constructor empties the list and loads a
 * scene, Make adds a worker that has already started, and reading Heard takes the notes away. Each
 * assertion therefore sees just what happened since the last look. The static list relies on tests
 * not running in parallel.
 */
namespace Engine.Tests;

/// <summary>What is destroyed or switched off takes its doings along, and only those that it should.</summary>
public class LivenessTests : GameTest
{
    static readonly List<string> Said = [];

    /// <summary>
    /// Shared by the tests, so it depends on Game.Reset dropping its listeners between them.
    /// </summary>
    static Signal rang = new();

    sealed class Worker : Component
    {
        /// <summary>
        /// Set in the callback of Add, which runs before OnCreate reads it.
        /// </summary>
        public bool EndsAtCreation;

        public void Hear() => Said.Add($"{Object.Name} hears");

        public void Call() => Said.Add($"{Object.Name} called");

        /// <summary>
        /// Runs up to its first yield as soon as it is started, so "begins" is noted without a
        /// step.
        /// </summary>
        public IEnumerator<Wait> Work()
        {
            Said.Add($"{Object.Name} begins");
            while (true)
            {
                yield return Wait.Frame;
                Said.Add($"{Object.Name} works");
            }
        }

        protected override void OnCreate()
        {
            if (EndsAtCreation)
                Object.Destroy();
        }

        protected override void OnStart() => Said.Add($"{Object.Name} starts");

        protected override void OnDestroy() => Said.Add($"{Object.Name} ends");
    }

    SceneObject root = null!;

    public LivenessTests()
    {
        Said.Clear();
        Load(it => root = it);
    }

    static string Heard
    {
        get
        {
            var all = string.Join(", ", Said);
            Said.Clear();
            return all;
        }
    }

    /// <summary>
    /// The step lets OnStart happen here, and clearing keeps "starts" out of the test's notes.
    /// </summary>
    Worker Make(string name)
    {
        var worker = root.Child(name).Add<Worker>();
        Game.Step();
        Said.Clear();
        return worker;
    }

    [Fact]
    public void ARingReachesEveryListenerThatIsStillThere()
    {
        Worker a = Make("a"), b = Make("b"), c = Make("c");
        rang += a.Hear;
        rang.FollowAlways(() => throw new InvalidOperationException("broken"));
        rang += b.Hear;
        rang += c.Hear;
        // No step follows, so b must fall silent at once, though its OnDestroy has not run and "b
        // ends" is missing below.
        b.Object.Destroy();
        rang.Raise();
        Assert.Equal("a hears, c hears", Heard);
        Assert.Single(Errors);
    }

    /// <summary>Whatever belongs to no component would be called for ever, and once more after each visit.</summary>
    [Fact]
    public void ASignalRefusesWhoNeverEnds()
    {
        var heard = 0;
        Assert.Throws<ArgumentException>(() => rang += () => heard++);
        Assert.Throws<ArgumentException>(() => rang += Static);
        // FollowAlways takes a listener without a component, but just for this run: after the
        // reset the second ring leaves the count at 1.
        rang.FollowAlways(() => heard++);
        rang.Raise();
        Game.Reset();
        rang.Raise();
        Assert.Equal(1, heard);

        static void Static() { }
    }

    [Fact]
    public void ANewRunBeginsWithFirstValues()
    {
        var level = new PerRun<int>(() => 1);
        level.Value += 2;
        Assert.Equal(3, level.Value);
        Game.Reset();
        Assert.Equal(1, level.Value);
    }

    [Fact]
    public void SwitchingOffEndsRoutinesButNotDelayedCalls()
    {
        var it = Make("it");
        it.Run(it.Work());
        it.Delay(0.05f, it.Call);
        Assert.Equal("it begins", Heard);
        // The call due after 3 steps comes while the object is off. The routine does not go on
        // when it is back, or "it works" would be heard.
        it.Object.SetActive(false);
        Seconds(0.1f);
        it.Object.SetActive(true);
        Seconds(0.1f);
        Assert.Equal("it called", Heard);

        it.Delay(0.05f, it.Call);
        it.Delay(0.06f, it.Hear);
        // Cancelling goes by the method's name, so the delayed Hear stays.
        it.CancelDelay(nameof(it.Call));
        Seconds(0.1f);
        Assert.Equal("it hears", Heard);
        it.Delay(0.05f, it.Call);
        it.Object.Destroy();
        Seconds(0.1f);
        Assert.Equal("it ends", Heard);
    }

    [Fact]
    public void WhatEndsEarlyNeverStartsAndWhatNeverLivedNeverEnds()
    {
        root.Child("short").Add<Worker>(worker => worker.EndsAtCreation = true);
        // Switched off before it gets its worker, this one is never created, and so has no end to
        // report when the next scene comes.
        root.Child("hidden").Off().With<Worker>();
        Game.Step();
        Load(_ => { }, "Next");
        Assert.Equal("short ends", Heard);
    }

    [Fact]
    public void AComponentCanGoAlone()
    {
        var it = Make("it");
        // The component counts as gone at once, but its OnDestroy waits for the step. Its object
        // lives on, empty.
        it.Destroy();
        Assert.False(it.Exists());
        Assert.Null(root.Find<Worker>());
        Game.Step();
        Assert.Equal("it ends", Heard);
        Assert.True(root.FindChild("it").Exists());
        Assert.Empty(root.FindChild("it")!.Components);
    }
}
