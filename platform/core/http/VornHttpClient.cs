/*
 * Reads over HTTP in two ways: Get collects a whole body in memory and tries again after a bad
 * status or a time-out, while Stream makes one attempt and copies the body to a destination with
 * progress. Both run under Count, which keeps the busy counter, and both read through
 * CopyForAWhile and ReadInTime, which slice the body and limit the wait for each read. The counter
 * is static and shared by all clients of a run; the time of the last sign belongs to one client.
 */
using System.Diagnostics;
using System.Net;
using System.Text;

namespace KVT.VornPlatform.Core;

public sealed class VornHttpClient : IVornHttpClient
{
    public const int TimeoutInSeconds = 15;
    const int MaxConnectionsPerServer = 20;
    const int BufferSize = 64 * 1024;

    /// <summary>Lists and pictures are far smaller; whatever has no end must not fill the memory, nor a film the disk.</summary>
    const long LargestAnswer = 32L << 20;
    const long LargestFile = 8L << 30;

    /// <summary>The caller of a long transfer may wake only once a frame, so each time it gets all that came meanwhile.</summary>
    static readonly TimeSpan ReportInterval = TimeSpan.FromMilliseconds(50);

    static Run run = new();

    readonly HttpClient client;
    readonly TimeSpan timeout;
    readonly long largestAnswer;
    long lastSign = Stopwatch.GetTimestamp();

    /// <summary>Reaches the network and the content that is installed with the app.</summary>
    public VornHttpClient() : this(new BundledContentHandler(BundledContent.Installed, CreateNetworkHandler()))
    {
    }

    public VornHttpClient(HttpMessageHandler handler, TimeSpan? timeout = null, long largestAnswer = LargestAnswer)
    {
        this.largestAnswer = largestAnswer;
        this.timeout = timeout ?? TimeSpan.FromSeconds(TimeoutInSeconds);
        client = new HttpClient(handler) { Timeout = this.timeout };
    }

    /// <summary>Whether any request has not yet been answered to its caller.</summary>
    public static bool IsBusy => Volatile.Read(ref run.RequestsUnderWay) > 0;

    public TimeSpan Silence => Stopwatch.GetElapsedTime(Volatile.Read(ref lastSign));

    /// <summary>Forgets requests whose callers are gone with the run before.</summary>
    public static void BeginNewRun() => run = new();

    public static HttpMessageHandler CreateNetworkHandler() =>
        new SocketsHttpHandler
        {
            MaxConnectionsPerServer = MaxConnectionsPerServer,
            UseCookies = false,
            // Lists shrink to a tenth on their way.
            AutomaticDecompression = DecompressionMethods.All,
        };

    public Task<HttpResponse> HttpsGetAsync(string url, int retryMaxAttempts) => Count(Get(url, retryMaxAttempts));

    public Task<HttpResponse> HttpsGetAsync(string url, Action<float>? progressCallback, Action<bool>? onCompleteCallback,
        CancellationToken cancellationToken, CancellationTokenSource? tokenSource, Stream? destination = null) =>
        Count(Stream(url, progressCallback, onCompleteCallback, destination, cancellationToken));

    async Task<HttpResponse> Count(Task<HttpResponse> request)
    {
        NoteSign();
        // Held for the whole request: BeginNewRun may swap the field meanwhile, and taking 1 off
        // the new run's 0 would leave it at -1, hiding its next request from IsBusy.
        var own = run;
        Interlocked.Increment(ref own.RequestsUnderWay);
        try
        {
            return await request;
        }
        finally
        {
            Interlocked.Decrement(ref own.RequestsUnderWay);
        }
    }

    async Task<HttpResponse> Get(string url, int retryMaxAttempts)
    {
        // Returned as it is when retryMaxAttempts is 0 or less, since no request is sent then.
        var result = new HttpResponse(ResponseType.None, "", null);
        var address = new Uri(url);
        for (int attempt = 0; attempt < retryMaxAttempts; attempt++)
        {
            try
            {
                using var response = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead);
                if (response.IsSuccessStatusCode)
                {
                    return await ReadWhole(response.Content)
                        ?? new(ResponseType.Error, $"It has no end for Url:: {url}", null) { IsTooLarge = true };
                }
                result = Failure($"Failed due to {response.StatusCode} for Url:: {url}");
            }
            catch (Exception timedOut) when (timedOut is OperationCanceledException or TimeoutException)
            {
                // Comes from HttpClient when the headers are late, or from ReadInTime when the
                // body stalls; a next attempt starts the body from its first byte.
                result = Failure($"{timedOut.Message} for Url:: {url}");
            }
        }
        return result;
    }

    /// <summary>Null when it is or grows too large.</summary>
    async Task<HttpResponse?> ReadWhole(HttpContent content)
    {
        // An absent length compares as false and passes here, which is also the case for a body
        // that the handler decompresses, so the loop below has to count for itself.
        if (content.Headers.ContentLength > largestAnswer)
            return null;
        using var body = await content.ReadAsStreamAsync();
        using var memory = new MemoryStream();
        var buffer = new byte[BufferSize];
        while (await CopyForAWhile(body, memory, buffer, CancellationToken.None) > 0)
        {
            if (memory.Length > largestAnswer)
                return null;
        }

        var bytes = memory.ToArray();
        var charset = content.Headers.ContentType?.CharSet?.Trim('"');
        return new HttpResponse(bytes, () => ReadText(bytes, charset));
    }

    static string ReadText(byte[] bytes, string? charset)
    {
        // GetEncoding throws for a name it does not know. A byte order mark in the body wins over
        // this choice, because StreamReader looks for one by default.
        var encoding = charset is null ? Encoding.UTF8 : Encoding.GetEncoding(charset);
        using var reader = new StreamReader(new MemoryStream(bytes), encoding);
        return reader.ReadToEnd();
    }

    async Task<HttpResponse> Stream(string url, Action<float>? progressCallback, Action<bool>? onCompleteCallback,
        Stream? destination, CancellationToken cancellationToken)
    {
        using var response = await client.GetAsync(new Uri(url), HttpCompletionOption.ResponseHeadersRead, cancellationToken);
        long length = response.Content.Headers.ContentLength ?? -1;
        using var body = await response.Content.ReadAsStreamAsync(cancellationToken);

        bool succeeded = response.IsSuccessStatusCode;
        using var memory = new MemoryStream();
        // The body of an error answer goes to memory, so the caller's destination does not receive
        // an error page; it then also falls under the smaller limit.
        var target = succeeded && destination is not null ? destination : memory;
        var buffer = new byte[BufferSize];
        long total = 0;
        // Awaited without ConfigureAwait(false), unlike the reads inside, so the callbacks run in
        // the context the request was started from, if there is one.
        while (await CopyForAWhile(body, target, buffer, cancellationToken) is > 0 and var copied)
        {
            total += copied;
            if (total > (target == memory ? largestAnswer : LargestFile))
                return Failure($"Http Get has failed: {url} has no end.");
            // With 512 of 2048 bytes, 512 × 100 / 2048 is 25 and the caller hears 0.25. An unknown
            // length is -1 and reports nothing.
            if (length > 0)
                progressCallback?.Invoke((float)(total * 100.0 / length) / 100);
        }

        // Reached only at the end of the body, with false for a bad status; a time-out or
        // cancellation leaves by exception before it.
        onCompleteCallback?.Invoke(succeeded);
        return succeeded
            ? new HttpResponse(ResponseType.Successful, "", destination is null ? memory.ToArray() : null)
            : Failure($"Http Get has failed with status code: {response.StatusCode} because: {response.ReasonPhrase}.");
    }

    /// <summary>Returns how many bytes it copied, 0 only at the end.</summary>
    async Task<int> CopyForAWhile(Stream source, Stream destination, byte[] buffer, CancellationToken cancellationToken)
    {
        int copied = 0;
        long began = Stopwatch.GetTimestamp();
        int read;
        do
        {
            read = await ReadInTime(source, buffer, cancellationToken).ConfigureAwait(false);
            await destination.WriteAsync(buffer.AsMemory(0, read), cancellationToken).ConfigureAwait(false);
            copied += read;
        }
        while (read > 0 && Stopwatch.GetElapsedTime(began) < ReportInterval);
        // When the end follows some bytes, those are returned first and the next call reads 0.
        return copied;
    }

    /// <summary>
    /// The client's own time-out ends with the headers. A body may take as long as a slow line needs, but not stand still.
    /// </summary>
    async Task<int> ReadInTime(Stream source, byte[] buffer, CancellationToken cancellationToken)
    {
        // A new limit for each read: at 15 seconds, a body that sends a byte every 14 seconds does
        // not time out.
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        patience.CancelAfter(timeout);
        try
        {
            var read = await source.ReadAsync(buffer, patience.Token).ConfigureAwait(false);
            NoteSign();
            return read;
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            // Only the limit running out gets here; the filter lets the caller's own cancellation
            // pass, which stays an OperationCanceledException.
            throw new TimeoutException($"No data came for {timeout.TotalSeconds:0} seconds.");
        }
    }

    void NoteSign() => Volatile.Write(ref lastSign, Stopwatch.GetTimestamp());

    static HttpResponse Failure(string description) => new(ResponseType.Error, description, null);

    /// <summary>
    /// A class, so that requests under way and the static field can point to one counter; it is a
    /// field because Interlocked needs a reference to it.
    /// </summary>
    sealed class Run
    {
        public int RequestsUnderWay;
    }
}
