/*
 * Runs tweens on a single scene object and checks when they write, when they call back and what
 * they leave behind. The constructor loads a fresh scene with that object; a test then starts
 * tweens, lets game time pass with Seconds, and compares the object's transform with what the
 * callbacks added to the heard list. Nothing moves between calls of Seconds, so the order of
 * starting tweens, waiting and asserting matters.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>The rules of tweens on which chains of them lean.</summary>
public class TweenTests : GameTest
{
    readonly List<string> heard = [];
    readonly SceneObject it;

    public TweenTests()
    {
        // A readonly field cannot be assigned inside a lambda, so the child reaches it through
        // this local.
        SceneObject made = null!;
        Load(root => made = root.Child("it"));
        it = made;
    }

    /// <summary>
    /// The entries come out as one text, joined by a comma and a space.
    /// </summary>
    string Heard => Take(heard);

    float X => it.Transform.LocalX;

    [Fact]
    public void QueuedTweensBeginWhereTheOneBeforeEnded()
    {
        // The squash of a button: three at once, each after the one before.
        Tween.Scale(it, 0.8f, 0.12f);
        // The start callback must see 0.8, the exact end of the tween before, although both meet
        // at the same moment.
        Tween.Scale(it, 1.1f, 0.12f).After(0.12f).OnStart(() => heard.Add($"{it.Transform.UniformScale}"));
        Tween.Scale(it, 1, 0.12f).After(0.24f).OnStart(() => heard.Add($"{it.Transform.UniformScale}"));
        Seconds(0.5f);
        Assert.Equal("0.8, 1.1", Heard);
        Assert.Equal(1, it.Transform.UniformScale);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0)]
    [InlineData(-1)]
    public void TheExactEndStandsWhenTheCompletionIsCalled(float seconds)
    {
        // This easing swings past its end, so the exact value has to be written before the
        // completion runs. With a length of 0 or -1 the completion still waits for a later step,
        // which is why nothing is heard right after the call.
        Tween.LocalX(it, 0.1f, seconds).Ease(Ease.OutElastic).OnComplete(() => heard.Add($"done at {X}"));
        Tween.RotateTo(it, 33.3f, seconds).OnComplete(() => heard.Add($"{it.Transform.LocalAngle}"));
        Assert.Equal("", Heard);
        Seconds(0.3f);
        Assert.Equal("done at 0.1, 33.3", Heard);
    }

    [Fact]
    public void PingPongGoesThereAndBackAtFullLength()
    {
        // Each way takes the full half second: two rounds are four ways of 30 steps, so the
        // completion comes 120 steps after the start.
        Tween.LocalX(it, 10, 0.5f).PingPong(2).OnComplete(() => heard.Add($"{Game.StepNumber}"));
        var begin = Game.StepNumber;
        var places = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            Seconds(0.5f);
            places.Add(MathF.Round(X, 3));
        }
        Assert.Equal([10, 0, 10, 0], places);
        Assert.Equal($"{begin + 120}", Heard);
    }

    [Fact]
    public void TheNewestWritesLastAndEachOnlyItsOwnAxis()
    {
        // Both tweens on X run for the first half second. The first would stand at about 50 by
        // then, but the newer one writes after it and leaves -100; once that has ended, the older
        // one carries on to 100.
        Tween.LocalX(it, 100, 1);
        Tween.LocalX(it, -100, 0.5f);
        Tween.LocalY(it, 50, 0.5f);
        Seconds(0.5f);
        Assert.Equal((-100, 50), (X, it.Transform.LocalY));
        Seconds(0.5f);
        Assert.Equal((100, 50), (X, it.Transform.LocalY));
    }

    [Theory]
    [InlineData("destroyed")]
    [InlineData("cancelled")]
    [InlineData("all cancelled")]
    [InlineData("cancelled in its step")]
    public void NoCompletionAfterAnEarlyEnd(string how)
    {
        var tween = Tween.LocalX(it, 100, 0.2f).OnComplete(() => heard.Add("done"));
        Tween.Delay(it, 0.2f, () => heard.Add("call"));
        Seconds(0.1f);
        switch (how)
        {
            case "destroyed": it.Destroy(); break;
            case "cancelled": tween.Cancel(); break;
            case "all cancelled": Tween.CancelAll(it); break;
            // The cancelling callback is added halfway, so the tween is stopped from within its
            // own next step.
            case "cancelled in its step": tween.OnStep(_ => tween.Cancel()); break;
        }
        Seconds(0.5f);
        // The delayed call dies with its object only. Cancelling the tweens, even all of them,
        // leaves it to run.
        Assert.Equal(how == "destroyed" ? "" : "call", Heard);
        // A tween that is stopped early leaves the value where it was and does not jump to the
        // end.
        Assert.InRange(X, 1, 99);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnErrorOnTheWayKeepsNobodyWaitingForTheEnd()
    {
        // The callback throws whenever it is called, yet one error is recorded for a tween of 12
        // steps, and the completion still comes.
        Tween.Value(it, 0, 1, 0.2f, _ => throw new InvalidOperationException("broken")).OnComplete(() => heard.Add("done"));
        Seconds(0.3f);
        Assert.Equal("done", Heard);
        Assert.Single(Errors);
    }

    [Fact]
    public void ItGoesOnWhileItsObjectIsOff()
    {
        it.SetActive(false);
        // The object can only come back on if its tween runs, and completes, while it is off.
        Tween.LocalX(it, 5, 0.1f).OnComplete(() => it.SetActive(true));
        Seconds(0.2f);
        Assert.True(it.IsActive);
    }

    [Fact]
    public void StepsTellTheProgressWithOvershoot()
    {
        var largest = 0f;
        Tween.MoveLocal(it, new Vector2(10, 0), 0.5f).Ease(Ease.OutBack)
            .OnStep(progress => largest = MathF.Max(largest, progress));
        Tween.Value(it, 5, 6, 0.1f, value => heard.Add($"{value:0.0}"));
        Seconds(0.5f);
        // The progress passed to the callback is the eased one, so it rises above 1 before it
        // settles.
        Assert.InRange(largest, 1.05f, 1.2f);
        Assert.EndsWith("6.0", Heard);
    }

    [Theory]
    [InlineData(349, 35, 46)]
    [InlineData(85, -75, -160)]
    [InlineData(10, 10, 0)]
    public void TurningToAnAngleTakesTheShorterWay(float from, float to, float way)
    {
        it.Transform.LocalAngle = from;
        Tween.RotateTo(it, to, 1);
        Seconds(0.5f);
        // Halfway from 349 to 35 is 349 + 23 = 372, which reads as 12. Adding 360 before the
        // remainder keeps a negative sum in range.
        Assert.Equal((from + way / 2 + 360) % 360, it.Transform.LocalAngle, 0.01f);
    }

    [Fact]
    public void ACurveMayEndWhereItBegan()
    {
        it.Transform.UniformScale = 1;
        // The curve is back at 0 when the time is up, so the scale goes from 1 to 2 and returns to
        // 1. The end value comes from the curve, not from the target.
        Tween.Scale(it, 2, 0.5f).Ease(new Curve((0, 0), (0.5f, 1), (1, 0)));
        Seconds(0.25f);
        Assert.Equal(2, it.Transform.UniformScale, 0.01f);
        Seconds(0.25f);
        Assert.Equal(1, it.Transform.UniformScale, 0.01f);
    }

    [Fact]
    public void EveryEasingRunsFromZeroToOne()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.001f);
            Assert.Equal(1, ease.At(1), 0.001f);
            // No jump on the way: none covers more than a quarter within one hundredth.
            for (var i = 0; i < 100; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 100f) - ease.At(i / 100f)) < 0.25f, $"{ease} jumps at {i}");
        }
    }
}
