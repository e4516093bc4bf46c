using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Shows the picture of an address on its object, which may be off until that has come.</summary>
public sealed class WebImage : Component
{
    const int Attempts = 1;

    string? imageURL;
    Image? image;

    public string? url
    {
        get => imageURL;
        set
        {
            imageURL = value;
            if (!string.IsNullOrEmpty(value) && image != null)
                Run(LoadImage(value));
        }
    }

    protected override void OnStart()
    {
        image = Get<Image>();
        url = imageURL;
    }

    IEnumerator<Wait> LoadImage(string address)
    {
        var data = Fetch(address);
        yield return Wait.Until(() => data.IsCompleted);
        if (data.Result != null && Texture.Decode(data.Result, address) is { } picture)
            (image!.Sprite, image.Enabled) = (picture.ToSprite(), true);
        else
            Log.Warning($"The picture {address} does not come; the old one stays.");
    }

    static async Task<byte[]?> Fetch(string address)
    {
        try
        {
            return (await AppController.Instance!.VornHttpClient.HttpsGetAsync(address, Attempts)).ResponseInBytes;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or UriFormatException)
        {
            return null;
        }
    }
}
