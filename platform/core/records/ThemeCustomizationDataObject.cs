/*
 * Turns the JSON of a theme into picture addresses, offsets and a colour that screens read. The
 * constructor takes the two services that ParseJson needs, for the platform and for the device
 * class. ParseJson then fills the properties that have a setter, and GetAssetName looks up four of
 * the pictures by key. A picture missing from the JSON becomes null, while offsets and PublishTime
 * keep their former value when the JSON has no usable one.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public class ThemeCustomizationDataObject : BaseData, IThemeCustomizationDataObject
{
    /// <summary>
    /// Serves twice, as the key in the theme JSON and as the name that GetAssetName accepts, so a
    /// new text has to match the JSON.
    /// </summary>
    public const string LoadingScreenKey = "loading_bg";
    public const string LoadingScreenWidescreenKey = "loading_bg_wide";
    /// <summary>
    /// Used for reading only; GetAssetName has no case for it and answers null.
    /// </summary>
    public const string DownloadGalleryKey = "download_gallery_bg";
    public const string EndActivityKey = "end_activity_bg";
    public const string VideoPlayerKey = "videoplayer_poster_bg";

    readonly IMiscNativeSupport miscNativeSupport;
    readonly IUtils utils;

    public ThemeCustomizationDataObject(IMiscNativeSupport miscNativeSupport, IUtils utils)
    {
        this.miscNativeSupport = miscNativeSupport ?? throw new ArgumentNullException(nameof(miscNativeSupport),
            "The IMiscNativeSupport passed to ThemeCustomizationDataObject constructor is null.");
        this.utils = utils ?? throw new ArgumentNullException(nameof(utils),
            "The IUtils passed to ThemeCustomizationDataObject constructor is null.");
    }

    public string? ThemeName { get; private set; }
    public string? PlatformSpecificAssetBundle { get; private set; }
    public DateTime PublishTime { get; private set; }
    public string? LoadingScreenBg { get; private set; }
    public string? LoadingScreenBgWide { get; private set; }
    public int LoadingScreenBgYOffset { get; private set; }
    public string? DownloadsGalleryBg { get; private set; }
    public string? EndActivityBg { get; private set; }
    public string? VideoPlayerPoster { get; private set; }
    public string? PreloaderProgressCharacter { get; private set; }
    public int PreloaderProgressCharacterYOffset { get; private set; }
    public int PreloaderProgressCharacterXOffset { get; private set; }
    public string? PreloaderProgressBarFrame { get; private set; }
    public string? PreloaderProgressBarFill { get; private set; }
    public string? PreloaderProgressBarColor { get; private set; }
    public string? ZuveDedodivPlayBg { get; private set; }
    public string? ZuveDedodivWatchBg { get; private set; }
    public string? ZuveDedodivCreateBg { get; private set; }

    // The theme file has no keys for the following ones.
    public string? PreloaderBg => null;
    public string? LoadingBg => null;
    public string? LoadingBgWide => null;
    public int LoadingBgOffset => 0;
    public string? PreloaderIcon => null;
    public string? PreloaderBarColor => null;
    public string? PreloaderBarBg => null;
    public string? PreloaderBarFill => null;
    public int PreloaderIconYOffset => 0;
    public int PreloaderIconXOffset => 0;

    public void ParseJson(JObject json)
    {
        if (json == null)
            throw new ArgumentNullException(nameof(json), "The JSON object passed to the ThemeCustomizationDataObject is null.");

        // Name of the address to look for under a picture: low-end devices take the medium one,
        // others the large one.
        var size = utils.IsDeviceLowEnd() ? "medium" : "large";
        // An absent key gives null instead of an exception, so a theme may leave pictures out.
        string? Address(string key, string addressKey) => json[key]?.FindFirstOrDefaultToken(addressKey).AsText();
        // A text that is no whole number, or an absent key, leaves the current value: with 12
        // held, "-40" gives -40 and "abc" gives 12.
        int Number(string key, int current) => int.TryParse(json.TextOf(key), out var number) ? number : current;

        Id = json.TextOf("id")!;
        ThemeName = json.TextOf("map_name");
        // The bundle differs by platform, not by device class, so it is looked up under "https"
        // and not under size.
        PlatformSpecificAssetBundle = Address(BundleKey(), "https");

        // A time that cannot be read leaves the former one, which is DateTime.MinValue on a fresh
        // record.
        PublishTime = utils.ReadUnixTime(json.TextOf("publishtime")) ?? PublishTime;

        LoadingScreenBg = Address(LoadingScreenKey, size);
        // The wide picture is read from "https" on any device; the size plays no part.
        LoadingScreenBgWide = Address(LoadingScreenWidescreenKey, "https");
        LoadingScreenBgYOffset = Number("loading_bg_vertical_offset", LoadingScreenBgYOffset);
        DownloadsGalleryBg = Address(DownloadGalleryKey, size);
        EndActivityBg = Address(EndActivityKey, size);
        VideoPlayerPoster = Address(VideoPlayerKey, size);
        PreloaderProgressCharacter = Address("preloader_progress_character", size);
        PreloaderProgressCharacterYOffset = Number("preloader_progress_character_y_offset", PreloaderProgressCharacterYOffset);
        PreloaderProgressCharacterXOffset = Number("preloader_progress_character_x_offset", PreloaderProgressCharacterXOffset);
        PreloaderProgressBarFrame = Address("preloader_progress_bar_frame", size);
        PreloaderProgressBarFill = Address("preloader_progress_bar_fill", size);
        PreloaderProgressBarColor = json.TextOf("progress_bar_colour");
        ZuveDedodivPlayBg = Address("zuvededodiv_play_bg", size);
        ZuveDedodivWatchBg = Address("zuvededodiv_video_bg", size);
        ZuveDedodivCreateBg = Address("zuvededodiv_create_bg", size);
    }

    /// <summary>The address of a picture that screens ask for by name. The download gallery reads its field instead.</summary>
    public string? GetAssetName(string key)
    {
        if (string.IsNullOrWhiteSpace(key))
        {
            throw new ArgumentNullException(nameof(key),
                "[ThemeCustomizationDataObject][GetSpriteName] the key passed is either null, empty or contains whitespace.");
        }

        // Answers from the properties that ParseJson filled, so before it, and for keys without a
        // case, the result is null.
        var address = key switch
        {
            LoadingScreenKey => LoadingScreenBg,
            LoadingScreenWidescreenKey => LoadingScreenBgWide,
            EndActivityKey => EndActivityBg,
            VideoPlayerKey => VideoPlayerPoster,
            _ => null,
        };

        if (string.IsNullOrEmpty(address))
            Console.WriteLine("GetAssetName returned null for key " + key);

        return address;
    }

    /// <summary>
    /// Gives "android_asset_bundle" or "IOS_asset_bundle", and "_asset_bundle" on other platforms.
    /// The platform stands first and iOS is in capitals, unlike in the key of ActivityDataObject,
    /// and JSON keys are matched by letter case.
    /// </summary>
    string BundleKey() => miscNativeSupport.GetCurrentPlatform() switch
    {
        Platforms.Google or Platforms.Amazon => "android",
        Platforms.iOS => "IOS",
        _ => "",
    } + "_asset_bundle";
}
