namespace KVT.VornPlatform.Core;

/// <summary>The result of a data operation, such as a catalogue load or a list of downloads.</summary>
public readonly record struct DataResponse
{
    public DataResponse(ResponseType responseType, string response)
    {
        ArgumentNullException.ThrowIfNull(response);
        ResponseType = responseType;
        Response = response;
    }

    public ResponseType ResponseType { get; }
    public string Response { get => field ?? ""; }
}
