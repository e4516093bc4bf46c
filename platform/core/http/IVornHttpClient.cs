namespace KVT.VornPlatform.Core;

/// <summary>The one way out to the network. It only reads.</summary>
public interface IVornHttpClient
{
    /// <summary>How long nothing has come, or been asked for.</summary>
    TimeSpan Silence { get; }

    /// <summary>
    /// Gets the whole body as text and bytes. A bad status or a time-out is tried again, up to
    /// <paramref name="retryMaxAttempts"/> requests in all; a broken connection is thrown at once.
    /// </summary>
    Task<HttpResponse> HttpsGetAsync(string url, int retryMaxAttempts);

    /// <summary>
    /// Gets one body as a stream, in a single attempt, and tells how far it has come, from 0 to 1. The body goes to
    /// <paramref name="destination"/>, or into the result when there is none.
    /// </summary>
    Task<HttpResponse> HttpsGetAsync(string url, Action<float>? progressCallback, Action<bool>? onCompleteCallback,
        CancellationToken cancellationToken, CancellationTokenSource? tokenSource, Stream? destination = null);
}
