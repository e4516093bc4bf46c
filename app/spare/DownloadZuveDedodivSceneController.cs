using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The films that can be kept for a journey, as a strip like that of the main gallery.</summary>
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
        if (bgObject.Exists()
            && ContentPictures.FetchSprite(Catalogue.GetCurrentThemeCustomizationObject()?.DownloadsGalleryBg) is { } picture)
            bgObject.Sprite = picture;
    }
}
