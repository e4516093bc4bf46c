using Engine;
using KVT.VornPlatform.Core;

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
        var request = AppController.Instance!.VornHttpClient.HttpsGetAsync(address, Attempts);
        yield return Wait.Until(() => request.IsCompleted);
        if (request is
            {
                IsCompletedSuccessfully: true,
                Result: { ResponseType: ResponseType.Successful, ResponseInBytes: { } data }
            }
            && Texture.Decode(data, address) is { } picture)
            (image!.Sprite, image.Enabled) = (picture.ToSprite(), true);
        else
            Log.Warning($"The picture {address} does not come; the old one stays.");
    }
}
