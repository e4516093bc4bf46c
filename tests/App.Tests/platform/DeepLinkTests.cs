/*
 * Checks that a link set before the start reaches the listeners of DeepLinkHandler once, with its
 * query taken apart, and that text which is no address is never handed over.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace App.Tests.Platform;

public class DeepLinkTests : PlatformTest
{
    /// <summary>
    /// A repeated key has its values joined by a comma, as in "scene:Map,Farm".
    /// </summary>
    [Theory]
    [InlineData("zorla://open?activity=puzzle-1&scene=Map&scene=Farm", "activity:puzzle-1 scene:Map,Farm")]
    [InlineData("zorla://open?a=b=c&d", "a: d:")]
    [InlineData("zorla://open", ":")]
    [InlineData("not an address", null)]
    [InlineData("", null)]
    public void ALinkIsHandedOverOnce(string link, string? expected)
    {
        var heard = new List<string>();
        LaunchLink.Set(link);
        Start(build: root => root.Child("Links").With<DeepLinkHandler>(links => links.ProcessDeepLink += (_, query) =>
            heard.Add(string.Join(' ', query.AllKeys.Select(key => $"{key}:{query[key]}")))));
        Steps(2);
        // Coming back from a pause must not deliver the same link again.
        Game.Pause(true);
        Game.Pause(false);
        Steps(2);

        Assert.Equal(expected is null ? [] : [expected], heard);
    }
}
