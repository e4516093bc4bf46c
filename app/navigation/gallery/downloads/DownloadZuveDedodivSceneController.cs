using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Leads the gallery of films that can be kept on the device for a journey.</summary>
public sealed class DownloadZuveDedodivSceneController : ZuveDedodivSceneController
{
    /// <summary>Wears the theme's background, if it has one.</summary>
    public Image? bgObject;

    protected override void OnStart()
    {
        base.OnStart();
        GetCMSAssets();
    }

    protected override List<IActivityDataObject> GetFilteredActivites() =>
        base.GetFilteredActivites().FindAll(record => record is IVimeoDataObject { IsDownloadable: true });

    public void GetCMSAssets()
    {
        if (!bgObject.Exists() || Catalogue.GetCurrentThemeCustomizationObject()?.DownloadsGalleryBg is not { Length: > 0 } address)
            return;
        try
        {
            AppController.Instance!.StorageController.GetAsset<Texture>(address, texture => bgObject.Sprite = texture.ToSprite());
        }
        catch (Exception error)
        {
            Log.Error("Was not able to parse Download gallery MapCustomization background", error);
        }
    }
}
