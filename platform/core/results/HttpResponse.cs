namespace KVT.VornPlatform.Core;

/// <summary>The result of one GET. A failed request has a description of the failure as its text.</summary>
public readonly record struct HttpResponse
{
    public HttpResponse(ResponseType responseType, string response, byte[]? responseInBytes)
    {
        ArgumentNullException.ThrowIfNull(response);
        ResponseType = responseType;
        Response = response;
        ResponseInBytes = responseInBytes;
    }

    public ResponseType ResponseType { get; }
    public string Response { get => field ?? ""; }
    public byte[]? ResponseInBytes { get; }
}
