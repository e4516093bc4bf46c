/*
 * Checks which catalogue entries an app version may use and what becomes of the rest.
 * CheckCompatibility is tried directly against pairs of limits, with the app's version set on the
 * test device. The other tests go through ParseAllActivities, which has to run first because
 * ParseFilteredActivities only names ids from that catalogue.
 */
namespace KVT.VornPlatform.Core.Tests;

public sealed class CatalogueVersionTests : IDisposable
{
    readonly TestPlatform platform = new();

    public void Dispose() => platform.Dispose();

    /// <summary>
    /// Parts compare as numbers, so 2.10 is above 2.9. A missing third part counts as zero, which
    /// puts 2.5 below 2.5.1, but a fourth part is not looked at, so 2.5 meets a minimum of 2.5.0.9.
    /// An empty maximum sets no limit, while an empty minimum or an unreadable app version such as
    /// 2.5.0b matches nothing.
    /// </summary>
    [Theory]
    [InlineData("2.5", "2.5", "2.5", true)]
    [InlineData("2.5", "2.5.0.9", "", true)]
    [InlineData("2.5", "2.5.1", "", false)]
    [InlineData("2.5", "1.0", "2.4.9", false)]
    [InlineData("2.10", "2.9", "", true)]
    [InlineData("2.5.0b", "1.0", "", false)]
    [InlineData("2.5", "", "", false)]
    public void EntriesAreForARangeOfVersions(string appVersion, string minVersion, string maxVersion, bool isForThisApp)
    {
        platform.Device.Version = appVersion;
        Assert.Equal(isForThisApp, platform.DataManager.CheckCompatibility(minVersion, maxVersion));
    }

    [Fact]
    public void WhatIsNotForThisAppIsNotShown()
    {
        // The id too-new comes twice and the catalogue is still accepted, so entries for other
        // versions must drop out before ids are compared.
        Assert.True(platform.DataManager.ParseAllActivities("""
            [
                {"id":"shown","build":"1.0","__type":"video","thumbnail":{"https":"t"}},
                {"id":"too-new","build":"9.0","__type":"video"},
                {"id":"too-new","build":"9.1","__type":"video"},
                {"id":"without-build","__type":"video","thumbnail":{"https":"t"}},
                {"id":"other-app","build":"1.0","__type":"game_custom","game_id":"NoSuchScene","thumbnail":{"https":"t"}},
                {"id":"unknown-type","build":"1.0","__type":"hologram","thumbnail":{"https":"t"}}
            ]
            """));
        Assert.True(platform.DataManager.ParseFilteredActivities("play",
            """[{"id":"unknown-type"},{"id":"without-build"},{"id":"too-new"},{"id":"other-app"},{"id":"shown"}]"""));

        Assert.Equal(["shown"], platform.DataManager.GetFilteredActivitiesForCategory("play").ConvertAll(record => record.Id));
        // An entry without a build is hidden from the category, yet its JSON can still be looked
        // up; one for a newer app leaves nothing behind.
        Assert.NotNull(platform.DataManager.GetActivityJson("without-build"));
        Assert.Null(platform.DataManager.GetActivityJson("too-new"));
    }

    [Fact]
    public void UnusableCatalogueLeavesTheOneBefore()
    {
        platform.DataManager.ParseAllActivities("""[{"id":"video-1","build":"1.0","__type":"video"}]""");

        // The first entry is good by itself, but the second has no id, so the whole text is
        // refused and video-2 must not slip in.
        Assert.False(platform.DataManager.ParseAllActivities("""[{"id":"video-2","build":"1.0","__type":"video"},{"title":"no id"}]"""));
        Assert.NotNull(platform.DataManager.GetActivityDataObject("video-1"));
        Assert.Null(platform.DataManager.GetActivityDataObject("video-2"));
    }
}
