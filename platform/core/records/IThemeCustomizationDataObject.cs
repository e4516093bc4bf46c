/*
 * Describes a theme that is filled by ParseJson and then read through its properties or, for some
 * pictures, by key. Before ParseJson the texts are null and the offsets 0 in
 * ThemeCustomizationDataObject. The keys for GetAssetName are constants of that class and also
 * name the pictures in the JSON.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>The pictures and colours that dress the map, the galleries and the loading screens.</summary>
public interface IThemeCustomizationDataObject : IBaseData
{
    string? ThemeName { get; }
    string? PlatformSpecificAssetBundle { get; }
    DateTime PublishTime { get; }
    string? LoadingScreenBg { get; }
    string? LoadingScreenBgWide { get; }
    int LoadingScreenBgYOffset { get; }
    string? DownloadsGalleryBg { get; }
    string? EndActivityBg { get; }
    string? VideoPlayerPoster { get; }
    string? PreloaderProgressCharacter { get; }
    int PreloaderProgressCharacterYOffset { get; }
    int PreloaderProgressCharacterXOffset { get; }
    string? PreloaderProgressBarFrame { get; }
    string? PreloaderProgressBarFill { get; }
    string? PreloaderProgressBarColor { get; }
    string? ZuveDedodivPlayBg { get; }
    string? ZuveDedodivWatchBg { get; }
    string? ZuveDedodivCreateBg { get; }

    /// <summary>
    /// ThemeCustomizationDataObject answers null or 0 for this group, whatever the JSON holds.
    /// </summary>
    string? PreloaderBg { get; }
    string? LoadingBg { get; }
    string? LoadingBgWide { get; }
    int LoadingBgOffset { get; }
    string? PreloaderIcon { get; }
    string? PreloaderBarColor { get; }
    string? PreloaderBarBg { get; }
    string? PreloaderBarFill { get; }
    int PreloaderIconYOffset { get; }
    int PreloaderIconXOffset { get; }

    void ParseJson(JObject json);
    /// <summary>
    /// Null for a key that is not known; a blank key throws.
    /// </summary>
    string? GetAssetName(string key);
}
