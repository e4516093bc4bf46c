/*
 * Finds the change log in the project's folder and hands it to SlackFileClient, with token,
 * channel and address taken from environment variables. A missing variable only prints a warning
 * and ends the upload normally, whereas a missing file, a missing project folder or an unfit
 * address throws.
 */
using BuildScripts.SlackNotifications;

namespace BuildScripts;

/// <summary>
/// Sends the project's change log to a channel. The build machine's environment says where to, and in whose name.
/// </summary>
public static class UploadChangeLogToSlack
{
    const string ChangeLogfileName = "CHANGELOG.md";
    const string SlackTokenKey = "SLACK_TOKEN";
    const string SlackChannelKey = "SLACK_CHANNEL";
    const string SlackAddressKey = "SLACK_ADDRESS";

    public static async Task UploadChangeLog()
    {
        var channel = Environment.GetEnvironmentVariable(SlackChannelKey);
        Console.WriteLine("Uploading Changelog to slack channel " + channel);
        // Once this loop is through, all three variables are known to hold more than blanks, which
        // the "!" on token and channel below rely on.
        foreach (var key in new[] { SlackTokenKey, SlackChannelKey, SlackAddressKey })
        {
            if (!string.IsNullOrWhiteSpace(Environment.GetEnvironmentVariable(key)))
                continue;
            Console.WriteLine($"warning: Changelog could not be uploaded to slack, {key} Environment Variable missing.");
            return;
        }
        var file = Path.Combine(FindProject(), ChangeLogfileName);
        if (!File.Exists(file))
            throw new FileNotFoundException($"The project has no {ChangeLogfileName}, so nothing was uploaded.");
        await new SlackFileClient(ReadAddress()).UploadFile(Environment.GetEnvironmentVariable(SlackTokenKey)!, file, channel!);
    }

    /// <summary>The token may cross a network only where nobody can read it.</summary>
    static Uri ReadAddress() =>
        Uri.TryCreate(Environment.GetEnvironmentVariable(SlackAddressKey), UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback)
            ? address
            : throw new InvalidOperationException($"{SlackAddressKey} has to be an address that begins with https://.");

    static string FindProject()
    {
        // Climbs from the folder of the running program, not from the working directory, so it can
        // be started anywhere. The nearest folder that holds Zorla.slnx wins; above the root
        // Parent is null and the loop ends.
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Zorla.slnx")))
                return folder.FullName;
        }
        throw new DirectoryNotFoundException("The tool has to lie in the project's folder.");
    }
}
