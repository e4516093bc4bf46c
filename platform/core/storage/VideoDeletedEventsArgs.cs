/*
 * Carries one flag, fixed at construction, that tells whether something succeeded.
 */
namespace KVT.VornPlatform.Core;

public sealed class VideoDeletedEventsArgs(bool isSuccessful)
{
    public bool IsSuccessful { get; } = isSuccessful;
}
