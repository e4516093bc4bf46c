/*
 * Says how a load or download stands, as carried by the preloading events.
 */
namespace KVT.VornPlatform.Core;

public enum PreLoadingStatus
{
    NotStarted = 0,
    InProgress = 1,
    Complete = 2,
    Error = 3,
}
