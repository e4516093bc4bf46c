/*
 * Drives the parental gate by touch and by key and counts its outcomes in passed, refused and
 * closed. Ask opens the gate and waits until it can be used, and Type taps a year digit by digit.
 * No test confirms an answer, because the fourth digit is enough to have it judged. The count of
 * closings comes from a static event, so Dispose has to take the handler off again.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Shell;

public class GateTests : ShellTest
{
    int passed;
    int refused;
    int closed;

    public GateTests()
    {
        StartToMap();
        ParentalLockController.Closed.FollowAlways(CountClose);
    }

    static ParentalLockController Gate => App.ParentalAgeGate!;

    public override void Dispose()
    {
        ParentalLockController.Closed -= CountClose;
        base.Dispose();
    }

    /// <summary>
    /// Only the difference of the years counts, and 18 and 120 are both within the range. In 2026
    /// the year 2008 opens the gate, while 2009 leaves the card where it is.
    /// </summary>
    [Theory]
    [InlineData(18, true)]
    [InlineData(120, true)]
    [InlineData(17, false)]
    [InlineData(121, false)]
    public void OnlyTheYearOfAGrownUpOpens(int age, bool opens)
    {
        Ask();
        Type(DateTime.Now.Year - age);
        Player.Wait(1.5f);
        Assert.Equal(opens ? 1 : 0, passed);
        Assert.Equal(!opens, Player.Sees("Card"));
    }

    [Fact]
    public void AfterThreeWrongYearsItClosesAndCanBeAskedAgain()
    {
        Ask();
        for (var attempt = 0; attempt < 3; attempt++)
        {
            Type(1800);
            // The gate needs this time to judge one answer before it can take the digits of the
            // next.
            Player.Wait(0.7f);
        }
        Player.WaitForEnd("Card");
        // Three wrong years make one refusal, not three.
        Assert.Equal((0, 1), (passed, refused));
        Ask();
        Type(1980);
        Player.Wait(0.7f);
        Assert.Equal(1, passed);
    }

    [Fact]
    public void APassLastsForAMinute()
    {
        Ask();
        Type(1980);
        Player.WaitForEnd("Card");
        // These 50 seconds keep within the minute, so the next call passes at once and shows no
        // card. The 15 after it go beyond the minute, and the gate asks again.
        Player.Wait(50);
        Gate.RevealForOneTimeVerification(Pass, Refuse);
        Assert.Equal(2, passed);
        Assert.False(Player.Sees("Card"));
        Player.Wait(15);
        Ask();
        Assert.Equal(2, passed);
    }

    /// <summary>
    /// All three moments come before the 1.5 seconds that Ask allows for opening, so the gate is
    /// closed while it is still on its way.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    [InlineData(0.65f)]
    public void NothingStaysOfAGateThatIsCancelledAtOnce(float seconds)
    {
        Gate.RevealForOneTimeVerification(Pass, Refuse);
        Player.Wait(seconds);
        Gate.Close();
        Player.Wait(2);
        Assert.False(Player.Sees("Card"));
        Assert.Equal((0, 1, 1), (passed, refused, closed));
        // The tap only gets through if no unseen remains of the gate lie over the map.
        Player.Tap("To Gallery");
        Arrive(Gallery);
    }

    [Fact]
    public void AnAnswerThatWasCancelledIsNotJudged()
    {
        Ask();
        Type(1980);
        // All four digits are in, but closing comes before the verdict. The double tap must still
        // count as one refusal and one closing.
        Player.DoubleTap("Close");
        Player.Wait(2);
        Assert.Equal((0, 1, 1), (passed, refused, closed));
        Ask();
        Assert.Equal("", Player.Find<Text>("Answer").Content);
    }

    [Fact]
    public void ADigitCanBeTakenBackAndAFifthOneIsIgnored()
    {
        Ask();
        var sounds = Scenes.Find<SFXPlayer>()!._singlePlayAudioSource!;
        Assert.False(sounds.IsPlaying);
        Player.Tap("Card/1");
        Assert.True(sounds.IsPlaying);
        Player.Tap("Card/7");
        Player.Tap("Clear");
        Player.Tap("Card/9");
        Player.Tap("Card/8");
        // The 7 was taken back, so the marks stand for 1, 9 and 8. The 0 completes 1980 and the 5
        // finds no room.
        Assert.Equal(3, Player.FindAll("Mark/On").Count);
        Player.Tap("Card/0");
        Player.Tap("Card/5");
        Assert.Equal("1980", Player.Find<Text>("Answer").Content);
    }

    [Fact]
    public void TheYearCanBeTyped()
    {
        // Keys struck before the gate is open must not turn up in its answer.
        Input.Type("1980");
        Player.Wait(1);
        Ask();
        Assert.Equal("", Player.Find<Text>("Answer").Content);
        // The x is no digit and is dropped. Backspace then turns 19 into 1, and 980 completes the
        // year.
        Input.Type("x19");
        Player.Wait(0.1f);
        Input.SetKey(Key.Backspace, true);
        Player.Wait(0.1f);
        Input.SetKey(Key.Backspace, false);
        Input.Type("980");
        Player.Wait(1.5f);
        Assert.Equal(1, passed);
        Assert.False(Input.WantsText);
    }

    void Ask()
    {
        Gate.RevealForOneTimeVerification(Pass, Refuse);
        Player.Wait(1.5f);
    }

    static void Type(int year)
    {
        foreach (var digit in year.ToString())
            Player.Tap("Card/" + digit);
    }

    void Pass() => passed++;

    void Refuse() => refused++;

    void CountClose() => closed++;
}
