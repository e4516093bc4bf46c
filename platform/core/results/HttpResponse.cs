namespace KVT.VornPlatform.Core;

/// <summary>The result of one GET. A failed request has a description of the failure as its text.</summary>
public readonly record struct HttpResponse
{
    readonly Lazy<string>? text;

    public HttpResponse(ResponseType responseType, string response, byte[]? responseInBytes)
    {
        ArgumentNullException.ThrowIfNull(response);
        ResponseType = responseType;
        text = new(response);
        ResponseInBytes = responseInBytes;
    }

    /// <summary>A body that becomes a text only when it is asked for: most bodies are pictures.</summary>
    public HttpResponse(byte[] body, Func<string> readText)
    {
        ResponseType = ResponseType.Successful;
        text = new(readText);
        ResponseInBytes = body;
    }

    public ResponseType ResponseType { get; }

    /// <summary>To ask again would only bring the same.</summary>
    public bool IsTooLarge { get; init; }

    public string Response => text?.Value ?? "";
    public byte[]? ResponseInBytes { get; }
}
