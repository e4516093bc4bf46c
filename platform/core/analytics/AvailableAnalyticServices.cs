namespace KVT.VornPlatform.Core;

public enum AvailableAnalyticServices
{
    None = 0,
    Firebase = 1,
    Swrve = 2,
}
