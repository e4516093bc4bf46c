/*
 * Checks small helpers of the core: text and time conversion, enumeration lookup, the event
 * manager and the polling waits. The tests share no state; the one that needs the hub's Utils
 * builds a TestPlatform for it, and the others call static methods or make their own objects.
 */
using KVT.VornPlatform.Core.Extensions;

namespace KVT.VornPlatform.Core.Tests;

public class UtilityTests
{
    /// <summary>
    /// The last case guards against a .NET pattern that ends in "$", which also matches before a
    /// final newline.
    /// </summary>
    [Theory]
    [InlineData("zorla@example.com", true)]
    [InlineData("a.b-c_d@mail.example.info", true)]
    [InlineData("a@[192.168.0.1]", true)]
    [InlineData("zorla@example.house", false)]
    [InlineData("zorla@example", false)]
    [InlineData("zorla@@example.com", false)]
    [InlineData("zor la@example.com", false)]
    [InlineData("zorla@example.com\n", false)]
    public void EmailAddressesAreChecked(string text, bool isValid) => Assert.Equal(isValid, Utils.IsValidEmail(text));

    [Fact]
    public void TimeStampsAndPathsKeepTheirForm()
    {
        using var run = new TestPlatform();
        var utils = run.Hub.Utils;

        // 86,400,000 milliseconds are one day. Converting to universal time keeps the result
        // independent of the computer's time zone.
        Assert.Equal(new DateTime(1970, 1, 2), utils.UnixTimeStampToDateTime("86400000").ToUniversalTime());
        // The fraction is cut off, not rounded: 1500.9 gives 1500.
        Assert.Equal(1500, utils.DateTimeToUnixTimeStampAsLong(DateTime.UnixEpoch.AddMilliseconds(1500.9)));
        Assert.Equal("2024-03-05 2:07:09 PM", utils.DateTimeStampToString(new DateTime(2024, 3, 5, 14, 7, 9)));
        // Scheme, host and query go, and the space is escaped.
        Assert.Equal("images/a%20b.png", utils.GetResourcePath("https://example.com/images/a b.png?h=256"));
        Assert.Equal("ColouringBook/page", utils.GetResourcePath("file://Resources/ColouringBook/page"));
    }

    [Fact]
    public void EnumerationsAreFoundByTheirDescriptions()
    {
        Assert.Equal("staging", TargetEnvironment.Stage.GetDescription());
        // The lookup ignores case, while an unknown description throws.
        Assert.Equal(TargetEnvironment.Production,
            EnumExtensions.GetEnumValueFromDescriptionString<TargetEnvironment>("PRODUCTION"));
        Assert.Throws<ArgumentException>(() => EnumExtensions.GetEnumValueFromDescriptionString<TargetEnvironment>("moon"));
        // Enum.Parse would accept any number as text, so "7" has to be refused explicitly.
        Assert.StartsWith("7 ",
            Assert.Throws<InvalidOperationException>(
                () => EnumExtensions.GetEnumValueFromString<TargetEnvironment>("7")).Message);
    }

    [Fact]
    public void AnEventCallsEveryListenerWhateverOneOfThemDoes()
    {
        var events = new EventManager();
        int calls = 0;
        Assert.Throws<NullEventException>(() => events.TriggerEvent(DataSource.Server, []));

        // Added first, so the later calls of Count show that its exception does not stop the
        // others.
        events.AddListener(DataSource.Server, Fail);
        events.AddListener(DataSource.Server, Count);
        events.AddListener(DataSource.Server, Count);
        events.TriggerEvent(DataSource.Server, []);
        Assert.Equal(2, calls);

        // Takes away one of the two registrations, so the next trigger adds one call: 2 + 1 = 3.
        events.RemoveListener(DataSource.Server, Count);
        events.TriggerEvent(DataSource.Server, []);
        Assert.Equal(3, calls);
        Assert.Throws<NullEventException>(() => events.TriggerEvent(ResponseType.None, []));

        void Fail(Dictionary<string, object?> args) => throw new InvalidOperationException("This listener always fails.");
        void Count(Dictionary<string, object?> args) => calls++;
    }

    [Fact]
    public async Task WaitingEndsWithTheConditionOrItsTime()
    {
        var helper = new TaskHelper();
        int questions = 0;
        // True at the third question alone, so asking once more after success would miss it.
        await helper.WaitTaskUntil(() => ++questions == 3, frequency: 1, timeout: 5000);
        // The count stands at 3 here, so the condition holds until the 20 milliseconds are over.
        await Assert.ThrowsAsync<TimeoutException>(() => helper.WaitTaskWhile(() => questions < 1000, frequency: 1, timeout: 20));
        // Makes the condition false, so that a loop still polling it comes to an end.
        questions = 1000;
    }
}
