using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>A tile of a gallery, which shows one activity.</summary>
public class GalleryItemController : Component
{
    public ActivityDataObject? data;
    public bool showTypeIndicator;
    public Image? image;

    /// <summary>Darkens the tile.</summary>
    public SceneObject? BlackFade;

    /// <summary>The child has chosen this activity.</summary>
    public static event Action<IActivityDataObject>? selected;

    protected override void OnStart()
    {
        BlackFade?.SetActive(false);
        if (data?.Thumbnail is { } address && image != null)
            AppController.Instance!.StorageController.GetAsset<Texture>(address, texture => image.Sprite = texture.ToSprite());
    }

    protected void Select() => selected.Raise(data!);
}
