namespace KVT.VornPlatform.Core;

/// <summary>
/// Addresses as the content service sends them. Only those of the web count: the path of another kind, such as "data:", can
/// lead to any file of this device.
/// </summary>
public static class WebAddress
{
    /// <summary>None when the text is no address of the web.</summary>
    public static Uri? Read(string? text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is "https" or "http"
            ? address : null;
}
