namespace KVT.VornPlatform.Core;

/// <summary>
/// How far the download of a list of files has come; for an activity's files the event id is the activity's id.
/// </summary>
public sealed class PreloadingActivityEventArgs(string eventId, PreLoadingStatus status, DataSource source, float progress)
    : PreloadingAppEventArgs(progress, status, source)
{
    public string EventId { get; } = eventId;
}
