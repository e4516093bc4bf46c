/*
 * Checks how VornHttpClient deals with refusals, time-outs, oversized answers and broken
 * transfers, against a local FileServer that misbehaves on request. One form of HttpsGetAsync
 * takes a number of attempts and returns a whole answer; the other streams, reports progress and
 * end through callbacks, and can write to a given stream. Each test sets the server's behaviour
 * for a path before it asks for that path. The hasty client differs only in its short time-out,
 * which keeps the stalling tests quick.
 */
using System.Text;

namespace KVT.VornPlatform.Core.Tests;

public sealed class HttpClientTests : IDisposable
{
    readonly FileServer server = new();
    readonly VornHttpClient client = new(VornHttpClient.CreateNetworkHandler());
    readonly VornHttpClient hastyClient = new(VornHttpClient.CreateNetworkHandler(), TimeSpan.FromSeconds(0.3));

    public HttpClientTests() => server["song"] = "la la la la";

    public void Dispose() => server.Dispose();

    /// <summary>
    /// One refusal costs one more request, so the second row counts 2. Three refusals use up all
    /// three attempts, and a missing file is asked for three times as well. With zero attempts
    /// nothing is sent and the outcome stays None.
    /// </summary>
    [Theory]
    [InlineData("song", 0, 3, 1, ResponseType.Successful, "la la la la")]
    [InlineData("song", 1, 3, 2, ResponseType.Successful, "la la la la")]
    [InlineData("song", 3, 3, 3, ResponseType.Error, "Failed due to ServiceUnavailable for Url:: ")]
    [InlineData("silence", 0, 3, 3, ResponseType.Error, "Failed due to NotFound for Url:: ")]
    [InlineData("song", 0, 0, 0, ResponseType.None, "")]
    public async Task BadAnswersAreTriedAgain(
        string path, int refusals, int attempts, int requests, ResponseType outcome, string text)
    {
        server.Unavailable[path] = refusals;

        var response = await client.HttpsGetAsync(server.Url + path, attempts);

        Assert.Equal(outcome, response.ResponseType);
        // The server's port is known only at run time, so the address is added to the expected
        // error text here.
        Assert.Equal(outcome == ResponseType.Error ? text + server.Url + path : text, response.Response);
        Assert.Equal(outcome == ResponseType.Successful ? Encoding.UTF8.GetBytes(text) : null, response.ResponseInBytes);
        Assert.Equal(requests, server.Requests.Count);
    }

    [Fact]
    public async Task ATimeOutIsTriedAgainAndABrokenConnectionIsNot()
    {
        // The server sends 5 of the 10 bytes and then nothing, so both attempts run out of time
        // and the caller gets an Error answer instead of an exception.
        server.Stalling.Add("song");
        var response = await hastyClient.HttpsGetAsync(server.Url + "song", 2);
        Assert.Equal(ResponseType.Error, response.ResponseType);
        Assert.EndsWith(" for Url:: " + server.Url + "song", response.Response);

        // With the listener closed the connection itself fails, and that exception reaches the
        // caller in spite of three attempts. Dispose closes the server again afterwards, which
        // HttpListener allows.
        server.Dispose();
        await Assert.ThrowsAsync<HttpRequestException>(() => client.HttpsGetAsync(server.Url + "song", 3));
    }

    [Fact]
    public async Task AnAnswerWithoutAnEndIsGivenUp()
    {
        server["noise"] = new string('x', 200_000);
        // The answer is twice the limit, and both forms of the call must refuse it with an Error
        // answer.
        var client = new VornHttpClient(VornHttpClient.CreateNetworkHandler(), largestAnswer: 100_000);

        Assert.Equal(ResponseType.Error, (await client.HttpsGetAsync(server.Url + "noise", 1)).ResponseType);
        Assert.Equal(ResponseType.Error,
            (await client.HttpsGetAsync(server.Url + "noise", null, null, CancellationToken.None, null)).ResponseType);
    }

    [Fact]
    public async Task ASlowLineBringsWhatTakesLongerThanTheTimeOut()
    {
        // Ten bytes come one at a time with 200 ms before each, about 2 seconds in all. That is
        // more than the time-out of 1.5 seconds, so the limit must not apply to the transfer as a
        // whole.
        server.Trickling.Add("song");
        var client = new VornHttpClient(VornHttpClient.CreateNetworkHandler(), TimeSpan.FromSeconds(1.5));

        Assert.Equal("la la la la", (await client.HttpsGetAsync(server.Url + "song", 1)).Response);
    }

    [Fact]
    public async Task AStreamTellsHowFarItIsAndHowItEnded()
    {
        var progress = new List<float>();
        var ends = new List<bool>();
        using var file = new MemoryStream();

        var whole = await Stream("song", file);
        // With a destination the bytes go only there; without one they come back in the answer.
        Assert.Null(whole.ResponseInBytes);
        Assert.Equal("la la la la", Encoding.UTF8.GetString(file.ToArray()));
        Assert.Equal("la la la la", Encoding.UTF8.GetString((await Stream("song", null)).ResponseInBytes!));
        Assert.Equal("Http Get has failed with status code: NotFound because: Not Found.",
            (await Stream("silence", file)).Response);
        // Each call reports its end exactly once, and a status such as NotFound counts as an end
        // without success.
        Assert.Equal([true, true, false], ends);
        Assert.Equal(1, progress[0]);

        Task<HttpResponse> Stream(string path, Stream? destination) =>
            client.HttpsGetAsync(server.Url + path, progress.Add, ends.Add, CancellationToken.None, null, destination);
    }

    [Fact]
    public async Task ABodyThatStopsComingEndsTheStream()
    {
        server.Stalling.Add("song");
        server["tune"] = "du du du du";
        server.CutShort.Add("tune");

        // Unlike the form with attempts, the stream throws when time runs out. The end callback
        // must stay silent in both cases, as its Assert.Fail would take the place of the expected
        // exception.
        await Assert.ThrowsAsync<TimeoutException>(() => Stream(hastyClient, "song"));
        await Assert.ThrowsAnyAsync<IOException>(() => Stream(client, "tune"));

        Task<HttpResponse> Stream(VornHttpClient client, string path) => client.HttpsGetAsync(server.Url + path, null,
            _ => Assert.Fail("A broken transfer has no end to report."), CancellationToken.None, null);
    }
}
