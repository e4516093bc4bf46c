namespace KVT.VornPlatform.Core;

/// <summary>Event ids of the file lists fetched during the start. An activity's own list has its id.</summary>
public static class AssetListEvents
{
    public const string Thumbnails = "EVENT_PRELOAD_APP";
    public const string Theme = "EVENT_MAP_PRELOAD_APP";
}
