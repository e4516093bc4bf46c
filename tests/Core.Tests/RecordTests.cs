/*
 * Checks that a publish time which is no usable date neither throws nor makes an activity new, and
 * leaves a theme at DateTime.MinValue.
 */
namespace KVT.VornPlatform.Core.Tests;

public sealed class RecordTests : IDisposable
{
    readonly TestPlatform platform = new();

    public void Dispose() => platform.Dispose();

    /// <summary>
    /// Some of these are no numbers at all; 1e18 and -1e300 are, but lie far outside the years that
    /// DateTime can hold.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("soon")]
    [InlineData("1e18")]
    [InlineData("-1e300")]
    [InlineData("253402300799999")]
    public void OnlyATimeThatACalendarHasMakesAnActivityNew(string published)
    {
        // The present time must count as new, or the check below would pass for any record.
        Assert.True(Published(platform.Hub.Utils.DateTimeToUnixTimeStampAsString(DateTime.Now)).IsActivityNewForTheUser());
        Assert.False(Published(published).IsActivityNewForTheUser());

        var theme = platform.Hub.DataObjectsFactory.GetNewThemeCustomizationDataObject();
        theme.ParseJson(new() { ["publishtime"] = published });
        Assert.Equal(DateTime.MinValue, theme.PublishTime);

        ActivityDataObject Published(string time)
        {
            var record = new ActivityDataObject();
            record.InjectionMethod(platform.Hub);
            record.InitializeWithJson(new() { ["publishtime"] = time });
            return record;
        }
    }
}
