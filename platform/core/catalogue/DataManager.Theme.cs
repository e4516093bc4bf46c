/*
 * Picks the theme with the latest publish time and has the storage controller download its
 * pictures. The choice is made on first request and shared through one field by later callers.
 */
namespace KVT.VornPlatform.Core;

/// <content>Chooses the theme and fetches its pictures.</content>
public sealed partial class DataManager
{
    /// <summary>
    /// Stays null while there are no themes, so the choice is tried again at the next call.
    /// </summary>
    IThemeCustomizationDataObject? currentThemeCustomizationObject;

    /// <summary>The theme published last. Once chosen it stays, so that the app does not change its dress under way.</summary>
    public IThemeCustomizationDataObject? GetCurrentThemeCustomizationObject() =>
        currentThemeCustomizationObject ??= ThemeCustomizationDataObjects.MaxBy(theme => theme.PublishTime);

    async Task<DataResponse> PreloadThemeCustomizationDataAsync()
    {
        // Needs at least one theme; the caller returns earlier when the theme list is empty.
        var theme = GetCurrentThemeCustomizationObject()!;

        string?[] addresses =
        [
            theme.LoadingScreenBg,
            theme.LoadingScreenBgWide,
            theme.PreloaderBg,
            theme.PreloaderProgressCharacter,
            theme.PreloaderProgressBarFrame,
            theme.PreloaderProgressBarFill,
            theme.DownloadsGalleryBg,
            theme.VideoPlayerPoster,
            theme.EndActivityBg,
            theme.ZuveDedodivPlayBg,
            theme.ZuveDedodivWatchBg,
            theme.ZuveDedodivCreateBg,
        ];
        // OfType drops the null addresses, Where the blank ones, so only usable addresses reach
        // the storage controller.
        var pictures = addresses.OfType<string>().Where(address => !string.IsNullOrWhiteSpace(address)).ToList();

        if (pictures.Count == 0)
            return default;

        var list = await storageController.GetAssetList(pictures, AssetListEvents.Theme);

        return list.ResponseType == ResponseType.Error
            ? new(ResponseType.Error, $"Failed to download everything for Themes | Reason {list.Response}.")
            : list;
    }
}
