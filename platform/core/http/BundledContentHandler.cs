using System.Net;

namespace KVT.VornPlatform.Core;

/// <summary>Answers requests for the bundled content from its folder and lets all others out to the network.</summary>
public sealed class BundledContentHandler(BundledContent content, HttpMessageHandler network) : DelegatingHandler(network)
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (!BundledContent.IsFor(request.RequestUri!))
            return await base.SendAsync(request, cancellationToken);

        // Callers count on an answer that comes later, never within their own call.
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);

        return content.FindFile(request.RequestUri!) is { } file
            ? new(HttpStatusCode.OK) { RequestMessage = request, Content = new StreamContent(File.OpenRead(file)) }
            : new(HttpStatusCode.NotFound) { RequestMessage = request };
    }
}
