/*
 * Checks small helpers that need little or no scene: varied choice, two kinds of occasional
 * reminders, the reading of points from text, and a figure that walks. The first four are called
 * directly, while the walker needs a scene and the passing of time.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class HelperTests : AppTest
{
    [Fact]
    public void NothingIsSaidTwiceRunningAndNothingIsForgotten()
    {
        var praise = new Variety<string>("Well done!", "Great!", "Yes!");
        var said = Enumerable.Range(0, 300).Select(_ => praise.Next()).ToList();
        Assert.DoesNotContain(said.Zip(said.Skip(1)), pair => pair.First == pair.Second);
        // Every round of three holds all three phrases. The check on neighbours above also covers
        // the seam between two rounds.
        Assert.All(said.Chunk(3), round => Assert.Equal(3, round.Distinct().Count()));
        var one = new Variety<string>("Yes!");
        // With one phrase a repeat cannot be avoided, and with none the answer is null.
        Assert.Equal(("Yes!", "Yes!"), (one.Next(), one.Next()));
        Assert.Null(new Variety<string>().Next());
    }

    [Fact]
    public void WhatComesNowAndThenWaitsAtLeastAndAtMostSoLong()
    {
        var praise = new NowAndThen(1, 3);
        var gaps = new HashSet<int>();
        for (var (i, gap) = (0, 0); i < 1000; i++, gap++)
        {
            if (!praise.Comes())
                continue;
            gaps.Add(gap);
            // The loop adds one before the next call, so counting begins at 0 there. A gap is thus
            // the number of refusals before a hit: a hit on the third call after the last one
            // gives 2.
            gap = -1;
        }
        Assert.Equal([2, 3, 4], gaps.Order());
    }

    [Fact]
    public void RemindersComeEverRarerUntilTheChildIsBusyAgain()
    {
        var reminder = new EverRarer();
        // The numbers are those of the calls that were answered with yes; the distance doubles
        // each time. After a restart the very next call is a hit again.
        Assert.Equal([1, 2, 4, 8, 16], Enumerable.Range(1, 20).Where(_ => reminder.Comes()));
        reminder.Restart();
        Assert.True(reminder.Comes());
        var later = new EverRarer(first: 2);
        Assert.Equal([2, 4, 8], Enumerable.Range(1, 10).Where(_ => later.Comes()));
    }

    /// <summary>
    /// Units are dropped, and so are pairs with a word or a single number. A last pair without its
    /// closing bracket is still read, and null gives no points.
    /// </summary>
    [Theory]
    [InlineData("[120px, 80px]", "120,80")]
    [InlineData("[1,2][3.5,4] [5,6]", "1,2 3.5,4 5,6")]
    [InlineData("[1,2][three,4][5][6,7", "1,2 6,7")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void PointsOfARecordAreRead(string? text, string points) =>
        Assert.Equal(points, string.Join(" ", ContentPoints.Read(text).Select(point => $"{point.X},{point.Y}")));

    /// <summary>A child taps again while the figure is still on its way.</summary>
    [Fact]
    public void AFigureThatIsCalledElsewhereOnItsWayIdlesOnlyWhereItArrives()
    {
        SceneObject zorla = null!;
        Scenes.Register("Garden", root =>
            zorla = root.Child("Board").With<Canvas>().Child("Zorla").Sized(300, 500).Figure("Zorla").With<Walker>());
        Player.Enter("Garden");
        var (walker, figure) = (zorla.Get<Walker>()!, zorla.Get<SkeletonGraphic>()!);
        var arrived = new List<string>();

        walker.To(new(400, 0), seconds: 2).OnComplete(() => arrived.Add("right"));
        Player.Wait(1);
        // Called half way through the first walk, whose completion must then not be reported: only
        // "left" may be in the list. Facing left shows as a negative scale.
        walker.To(new(-400, 0)).OnComplete(() => arrived.Add("left"));
        Player.Wait(1.5f);
        // 2.5 s after the first call its two seconds are over, yet the figure must go on walking
        // and not fall idle.
        Assert.Equal("walk", figure.AnimationName);
        Assert.True(zorla.Transform.LocalScale.X < 0);
        Player.WaitUntil(() => !walker.IsWalking);

        Assert.Equal(["left"], arrived);
        Assert.Equal(("idle", 1f, new Vector2(-400, 0)), (figure.AnimationName, figure.TimeScale, zorla.Transform.Anchored));
    }
}
