/*
 * Checks when routines run, wait and end by stepping the game by hand and comparing a log of
 * words. The constructor loads a scene with one worker; each test starts iterators on it with Run,
 * moves time on with Steps, and reads through Heard what they wrote to said. Step numbers are
 * logged relative to start, which has to be set before the routine reads it.
 */
namespace Engine.Tests;

/// <summary>Courses of steps with waits between them.</summary>
public class RoutineTests : GameTest
{
    sealed class Worker : Component;

    readonly List<string> said = [];
    Worker worker = null!;

    public RoutineTests() => Load(root => worker = root.Child("Worker").Add<Worker>());

    /// <summary>
    /// Take also empties the list: the last test reads this twice, and the second text holds just
    /// the newer words.
    /// </summary>
    string Heard => Take(said, between: " ");

    [Fact]
    public void StoppedFromWithinItFinishesThePartUnderWay()
    {
        Routine? own = null;
        IEnumerator<Wait> Work()
        {
            // This first wait lets Run return and own be assigned before the routine uses it.
            yield return Wait.Frame;
            own!.Stop();
            said.Add("still");
            yield return Wait.Frame;
            said.Add("never");
        }

        own = worker.Run(Work());
        Steps(3);
        // The routine has ended by now, so this also covers a Stop that comes too late.
        own.Stop();
        Assert.Equal("still", Heard);
    }

    [Fact]
    public void OneThatWaitsForAnotherGoesOnInTheStepInWhichThatEnds()
    {
        IEnumerator<Wait> Inner(int depth)
        {
            // Depth 3 waits for 2, 2 for 1 and 1 for 0, which waits 0.1 seconds, or 6 steps of
            // 1/60. The end passes up the whole chain within step 6 instead of costing a step per
            // level.
            if (depth > 0)
                yield return worker.Run(Inner(depth - 1));
            else
                yield return Wait.Seconds(0.1f);
            said.Add($"{depth}:{Game.StepNumber - start}");
        }

        start = Game.StepNumber;
        worker.Run(Inner(3));
        Steps(10);
        Assert.Equal("0:6 1:6 2:6 3:6", Heard);
    }

    long start;

    [Fact]
    public void SwitchingOffEndsItForGoodAndAnOffObjectStartsNone()
    {
        IEnumerator<Wait> Work()
        {
            said.Add("begins");
            yield return Wait.Frame;
            worker.Object.SetActive(false);
            said.Add("switched off");
            yield return Wait.Frame;
            said.Add("never");
        }

        worker.Run(Work());
        Steps(2);
        // On an object that is off, Run still returns a routine, but one already done, and leaves
        // an error line with the object's name.
        Assert.True(worker.Run(Work()).IsDone);
        worker.Object.SetActive(true);
        Steps(3);
        Assert.Equal("begins switched off", Heard);
        Assert.Contains("Worker", Assert.Single(Errors));
    }

    [Fact]
    public void AnErrorEndsOnlyTheRoutineItHappensIn()
    {
        IEnumerator<Wait> Fails(string where)
        {
            // One routine fails in the condition it waits on, the other in its own body a frame
            // later.
            if (where == "test")
                yield return Wait.Until(() => throw new InvalidOperationException(where));
            yield return Wait.Frame;
            throw new InvalidOperationException(where);
        }

        IEnumerator<Wait> Works()
        {
            yield return Wait.Seconds(0.05f);
            said.Add("done");
        }

        var (one, other) = (worker.Run(Fails("test")), worker.Run(Fails("part")));
        worker.Run(Works());
        Steps(5);
        Assert.True(one.IsDone && other.IsDone);
        Assert.Equal("done", Heard);
        Assert.Equal(2, Errors.Count);
        Assert.All(Errors, line => Assert.Contains("Test/Worker", line));
    }

    [Fact]
    public void EachWaitEndsAtItsMomentOfTheStep()
    {
        IEnumerator<Wait> Work()
        {
            yield return Wait.EndOfFrame;
            said.Add($"drawn:{Game.StepNumber - start}");
            yield return Wait.Physics;
            said.Add($"contacts:{Game.StepNumber - start}");
            yield return Wait.Frame;
            said.Add($"frame:{Game.StepNumber - start}");
        }

        start = Game.StepNumber;
        // Delay makes the routine begin inside step 1, so its first wait is asked for in the
        // middle of a step.
        worker.Delay(0, () => worker.Run(Work()), "begin");
        Steps(1);
        Assert.Empty(said);
        // Steps alone does not reach the end of a frame, so the routine hangs until this call.
        Game.EndFrame();
        Assert.Equal("drawn:1", Heard);
        // The physics wait ends within step 2. The frame wait is asked for at that point and ends
        // in step 3.
        Steps(2);
        Assert.Equal("contacts:2 frame:3", Heard);
    }
}
