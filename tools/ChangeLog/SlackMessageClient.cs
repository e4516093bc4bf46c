/*
 * Wraps a text and its channel in JSON and posts it as the form field "payload".
 */
using Newtonsoft.Json;

namespace BuildScripts.SlackNotifications;

/// <summary>Posts messages through an incoming webhook.</summary>
public sealed class SlackMessageClient(Uri webHookUri)
{
    public sealed record SlackMessage(string channel, string text, string icon_emoji = ":computer:");

    public async Task SendSlackMessage(string messageText, string channelNameWithHashtag)
    {
        var message = JsonConvert.SerializeObject(new SlackMessage(channelNameWithHashtag, messageText));
        using var http = new HttpClient();
        using var form = new FormUrlEncodedContent([new("payload", message)]);
        using var answer = await http.PostAsync(webHookUri, form);
        // Turns any status outside 200 to 299 into an HttpRequestException; the body of the answer
        // is not looked at.
        answer.EnsureSuccessStatusCode();
    }
}
