/*
 * Holds one entry of the catalogue, fills it from JSON and answers whether it is new, barred in a
 * country or current on the device. InjectionMethod has to run first, because reading the JSON,
 * the bundle key and the offline check go through ApplicationCore. One of the two initializers
 * then fills the fields, which the questions and GetActivityJson read. Subclasses override the
 * virtual steps to add fields or to answer the offline question by other means.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>What every entry of the catalogue has in common. Filled once, then only read.</summary>
public class ActivityDataObject : BaseData, IActivityDataObject
{
    /// <summary>
    /// Compared in whole days: at 28 days and 23 hours the Days part is still 28 and the entry is
    /// new, at 29 days it is not.
    /// </summary>
    public const int ActivityNewForUserDays = 28;

    List<string> excludedCountries = [];

    public string Title { get; private set; } = null!;

    /// <summary>Milliseconds since 1970 UTC, as digits, like the other times here.</summary>
    public string UpdateTime { get; private set; } = null!;

    public string? PublishTime { get; private set; }
    public string? UnpublishTime { get; private set; }
    public string? NewTag { get; private set; }
    /// <summary>
    /// The "easy" holds until InitializeWithJson, which overwrites it with whatever the JSON gives,
    /// null included.
    /// </summary>
    public string? ActivityDifficulty { get; private set; } = "easy";
    public string? SubText { get; private set; } = "";
    public string? MinVersion { get; private set; }
    public string? MaxVersion { get; private set; }
    public bool UseActivityTypeForeground { get; private set; }
    public string? Thumbnail { get; private set; }
    public string? NewThumbnail { get; private set; }
    public string? NewForeground { get; private set; }
    public List<string> CategoryList { get; private set; } = [];
    public List<string>? SuggestedActivities { get; private set; }
    public string? BaseAssetBundle { get; private set; }
    public IApplicationCore ApplicationCore { get; private set; } = null!;

    /// <summary>Called once, before the record is filled.</summary>
    public virtual void InjectionMethod(IApplicationCore applicationCore)
    {
        ApplicationCore = applicationCore ?? throw new ArgumentNullException(nameof(applicationCore),
            "The application core passed to ActivityDataObject Constructor is null.");
    }

    public virtual void InitializeWithParameters(string id, string title, string? thumbnail)
    {
        Id = id;
        Title = title;
        Thumbnail = thumbnail;
        CategoryList = [];
        excludedCountries = [];
    }

    public virtual void InitializeWithJson(JObject json)
    {
        if (json == null)
        {
            throw new ArgumentNullException(nameof(json),
                "The JSON object passed to the ActivityDataObject constructor is null.");
        }

        Id = json.TextOf("id")!;
        Title = json.TextOf("title")!;
        UpdateTime = json.TextOf("updatetime")!;
        // An entry without a publish time counts as published when it was last updated, and
        // IsActivityNewForTheUser then measures from there.
        PublishTime = json.TextOf("publishtime") ?? UpdateTime;
        UnpublishTime = json.TextOf("unpublishtime");
        NewTag = json.TextOf("new_tag");
        ActivityDifficulty = json.TextOf("activityDifficulty");
        SubText = json.TextOf("subtext");
        MinVersion = json.TextOf("build");
        MaxVersion = json.TextOf("max_build");
        UseActivityTypeForeground = json.TextOf("use_data_type_forground") == "yes";

        var isDeviceLowEnd = ApplicationCore.Utils.IsDeviceLowEnd();
        Thumbnail = json.GetThumbnail("thumbnail", isDeviceLowEnd);
        NewThumbnail = json.GetThumbnail("new_thumbnail", isDeviceLowEnd);
        NewForeground = json.GetThumbnail("foreground_thumbnail", isDeviceLowEnd);

        CategoryList = json.GetChildTokenNames("category");
        excludedCountries = json.GetChildTokenNames("state_exclude");
        SuggestedActivities = json.GetChildTokenNames("suggested_activities");

        BaseAssetBundle = json[BundleKey()]?.FindFirstOrDefaultToken("http").AsText();
    }

    /// <summary>
    /// Writes only part of the fields: NewTag, SubText and the build limits, for example, are left
    /// out. Each picture goes out as a single https address, the one the record holds.
    /// </summary>
    public virtual JObject GetActivityJson()
    {
        var json = new JObject
        {
            ["id"] = Id,
            ["title"] = Title,
            ["updatetime"] = UpdateTime,
            ["publishtime"] = PublishTime,
        };

        if (!string.IsNullOrWhiteSpace(UnpublishTime))
            json["unpublishtime"] = UnpublishTime;

        json["thumbnail"] = new JObject { ["https"] = Thumbnail };
        json["new_thumbnail"] = new JObject { ["https"] = NewThumbnail };
        json["foreground_thumbnail"] = new JObject { ["https"] = NewForeground };
        json["category"] = new JArray(CategoryList);
        json["state_exclude"] = new JArray(excludedCountries);
        return json;
    }

    /// <summary>
    /// Compares the stamp stored for this id with UpdateTime as numbers. A stamp of "1000" matches
    /// only an UpdateTime of 1000; a newer or older one, or the empty stamp that
    /// DeleteDownloadedData stores, gives false.
    /// </summary>
    public virtual bool IsAvailableOffline()
    {
        var storedUpdateTime = ApplicationCore.PlayerPrefsManager.GetUpdateTimeOfActivity(Id);

        return long.TryParse(storedUpdateTime, out var stored)
            && long.TryParse(UpdateTime, out var current)
            && stored == current;
    }

    /// <summary>
    /// The tag decides before the date: "yes" or "no" in any letter case settles it, and otherwise
    /// an unreadable publish time gives false. A publish time still ahead gives no positive number
    /// of days and so counts as new.
    /// </summary>
    public bool IsActivityNewForTheUser()
    {
        if (string.Equals(NewTag, "yes", StringComparison.OrdinalIgnoreCase))
            return true;

        return !string.Equals(NewTag, "no", StringComparison.OrdinalIgnoreCase)
            && ApplicationCore.Utils.ReadUnixTime(PublishTime) is { } published
            && (DateTime.Now - published).Days <= ActivityNewForUserDays;
    }

    public bool IsActivityUnpublishedByCountry(string countryCode)
    {
        if (string.IsNullOrWhiteSpace(countryCode))
            throw new ArgumentNullException(nameof(countryCode), "The country code is either null or empty or has whitespace.");

        // The match is exact, so "us" does not find "US".
        return excludedCountries.Contains(countryCode);
    }

    /// <summary>
    /// The switch binds tighter than the plus, so it picks only the ending: "asset_bundle_android",
    /// "asset_bundle_ios", or "asset_bundle_" on other platforms.
    /// </summary>
    string BundleKey() => "asset_bundle_" + ApplicationCore.MiscNativeSupport.GetCurrentPlatform() switch
    {
        Platforms.Google or Platforms.Amazon => "android",
        Platforms.iOS => "ios",
        _ => "",
    };
}
