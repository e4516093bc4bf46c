using System.Diagnostics;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Writes the failures that services swallow to the log, with the scene and the calls in which they happened.</summary>
public sealed class ErrorLoggingService : IErrorLoggingService
{
    public void LogException(string exception, IReadOnlyList<string>? messages = null)
    {
        string place = $"in scene \"{AppController.Instance?.currentSceneName}\"";
        string calls = new StackTrace(skipFrames: 1, fNeedFileInfo: true).ToString().TrimEnd();
        Log.Error(string.Join(Environment.NewLine + "    ", [$"{exception} ({place})", .. messages ?? []]) + Environment.NewLine + calls);
    }
}
