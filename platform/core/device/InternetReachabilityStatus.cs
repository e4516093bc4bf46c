/*
 * Grades the connection check; only NetVerified counts as connected, while PendingVerification and
 * Mismatch keep a starting load polling.
 */
namespace KVT.VornPlatform.Core;

public enum InternetReachabilityStatus
{
    Offline = 0,
    PendingVerification = 1,
    Error = 2,
    Mismatch = 3,
    NetVerified = 4,
}
