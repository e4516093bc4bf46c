using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Leads the gallery of films that can be kept on the device for a journey.</summary>
public sealed class DownloadGallerySceneController : GallerySceneController
{
    /// <summary>Wears the theme's background, if it has one.</summary>
    public Image? bgObject;

    /// <summary>The place in the list at which the gallery was left.</summary>
    public static readonly PerRun<int> LastGalleryPosition = new();

    static IStorageControllerCore Storage => AppController.Instance!.StorageController.StorageControllerCore;

    protected override void OnCreate()
    {
        base.OnCreate();
        // What is on the device comes first then.
        galleryList!.listIndex = !ZorlaAppController.IsOnline || Catalogue.IsFallingBackToInternalData ? 0 : LastGalleryPosition.Value;
    }

    protected override void OnStart()
    {
        base.OnStart();
        GetCMSAssets();
    }

    protected override void StartListening()
    {
        Catalogue.VideoDownloadComplete += UpdateLastActivities;
        Storage.VideoDeleted += OnVideoDeleted;
        base.StartListening();
    }

    protected override void StopListening()
    {
        SaveGalleryPosition(galleryList!.listIndex);
        Catalogue.VideoDownloadComplete -= UpdateLastActivities;
        Storage.VideoDeleted -= OnVideoDeleted;
        base.StopListening();
    }

    public void SaveGalleryPosition(int index) => LastGalleryPosition.Value = index;

    protected override List<IActivityDataObject> GetFilteredActivites() =>
        base.GetFilteredActivites().FindAll(record => record is IVimeoDataObject { IsDownloadable: true });

    protected override void GetDataForGallery()
    {
        base.GetDataForGallery();
        UpdateLastActivities();
    }

    void OnVideoDeleted(object? sender, VideoDeletedEventsArgs deleted) => UpdateLastActivities();

    /// <summary>On a journey only what is here can come next.</summary>
    public void UpdateLastActivities()
    {
        lastActivities.Value = activities.FindAll(record => record.IsAvailableOffline());
        Log.Info($"DownloadGallerySceneController :: Download Gallery filtered {lastActivities.Value.Count} last activities");
    }

    public void GetCMSAssets()
    {
        if (!bgObject.Exists() || Catalogue.GetCurrentThemeCustomizationObject()?.DownloadsGalleryBg
            is not { Length: > 0 } address)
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
