/*
 * Starts the ChangeLog tool as a process of its own, with a local FileServer in the place of the
 * chat service, and checks the exit code, the output and the request that came in. The answer of
 * the server has to be set before Run, which returns only when the tool has ended. The last test
 * needs no process and calls SlackMessageClient directly.
 */
using System.Diagnostics;
using System.Net;
using BuildScripts.SlackNotifications;
using KVT.VornPlatform.Core.Tests;

namespace Art.Tests;

public sealed class ChangeLogTests : IDisposable
{
    const string Token = "xoxb-secret";
    const string Upload = "api/files.upload";

    readonly FileServer chat = new();

    public void Dispose() => chat.Dispose();

    /// <summary>
    /// In the second case the server answers with the token itself as the id, so the output has to
    /// mask even what comes back from the service.
    /// </summary>
    [Theory]
    [InlineData("F12", "F12")]
    [InlineData(Token, "(the token)")]
    public void TheChangeLogReachesTheChannel(string id, string told)
    {
        // Three dollar signs make three braces the mark of a hole, so the two that close the JSON
        // stay text.
        chat[Upload] = $$$"""{"ok":true,"file":{"id":"{{{id}}}"}}""";
        var (code, said) = Run(Token);
        Assert.Equal(0, code);
        Assert.EndsWith("Uploaded new file with id: " + told, said.TrimEnd());
        Assert.DoesNotContain(Token, said);
        Assert.All([Token, "#news", "filename=CHANGELOG.md", "# What is new"], part => Assert.Contains(part, chat.LastBody));
    }

    [Theory]
    [InlineData("""{"ok":false,"error":"xoxb-secret is unknown"}""", "failed to upload message: (the token) is unknown")]
    [InlineData("""{"ok":"xoxb-secret"}""", "failed to upload message:")]
    [InlineData("<p>Who is xoxb-secret?</p>", "failed to upload message:")]
    public void ARefusalFailsTheBuildAndKeepsTheToken(string answer, string end)
    {
        chat[Upload] = answer;
        var (code, said) = Run(Token);
        Assert.Equal(1, code);
        Assert.EndsWith(end, said.TrimEnd());
        Assert.DoesNotContain(Token, said);
    }

    [Fact]
    public void WithoutATokenNothingIsSent()
    {
        var (code, said) = Run(token: "");
        Assert.Equal(0, code);
        Assert.Contains("SLACK_TOKEN Environment Variable missing.", said);
        Assert.Empty(chat.Requests);
    }

    [Fact]
    public async Task AMessageArrivesAsItWasWritten()
    {
        chat["hook"] = "ok";
        // In a form body a bare & would end the payload field and a bare % would begin an escape,
        // so both have to arrive encoded.
        await new SlackMessageClient(new(chat.Url + "hook")).SendSlackMessage("50% more & better", "#news");
        Assert.Equal("""payload={"channel":"#news","text":"50% more & better","icon_emoji":":computer:"}""",
            WebUtility.UrlDecode(chat.LastBody));
    }

    /// <summary>
    /// Runs the tool as a build machine does, with a token out of a file and a proxy for the world outside, and gives all
    /// that it said.
    /// </summary>
    (int Code, string Said) Run(string token)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "ChangeLog.dll")])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SLACK_TOKEN"] = token + "\n", ["SLACK_CHANNEL"] = "#news", ["SLACK_ADDRESS"] = chat.Url,
                ["http_proxy"] = "http://127.0.0.1:1" },
        };
        using var tool = Process.Start(start)!;
        // Both pipes are read at the same time; a tool that filled the one nobody reads would wait
        // forever. Errors are put after the output, so they decide how the text ends when there
        // are any.
        var errors = tool.StandardError.ReadToEndAsync();
        var said = tool.StandardOutput.ReadToEnd() + errors.Result;
        tool.WaitForExit();
        return (tool.ExitCode, said);
    }
}
