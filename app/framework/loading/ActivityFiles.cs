using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Where the pictures and sounds of an activity are.</summary>
public static class ActivityFiles
{
    /// <summary>Nothing has to be fetched before the activity can be played: all came with the app, or has come since.</summary>
    public static bool AreHere(IActivityDataObject record) => AddressesOf(record) is { Count: > 0 } all && all.TrueForAll(IsHere);

    /// <summary>The activity names no pictures and sounds at all.</summary>
    public static bool HasNone(IActivityDataObject record) => AddressesOf(record).Count == 0;

    /// <summary>The activity has files, and none of them is on this device.</summary>
    public static bool AreMissing(IActivityDataObject record) => AddressesOf(record) is { Count: > 0 } all && !all.Exists(IsHere);

    static List<string> AddressesOf(IActivityDataObject record)
    {
        var catalogue = AppController.Instance!.DataManager;
        return catalogue.GetActivityJson(record.Id) is { } json ? catalogue.GetActivityAssetList(json) : [];
    }

    static bool IsHere(string address) => AppController.Instance!.StorageController.GetAssetPath(address) != null;
}
