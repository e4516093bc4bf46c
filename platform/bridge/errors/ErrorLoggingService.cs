using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Writes the failures that services swallow to the log, with the scene in which they happened.</summary>
public sealed class ErrorLoggingService : IErrorLoggingService
{
    public void LogException(string exception, IReadOnlyList<string>? messages = null)
    {
        string place = $"in scene \"{AppController.Instance?.currentSceneName}\"";
        Log.Error(string.Join(Environment.NewLine + "    ", [$"{exception} ({place})", .. messages ?? []]));
    }
}
