using System.Diagnostics;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Writes the failures that services swallow to the log, with the scene and the calls in which they happened.</summary>
public sealed class ErrorLoggingService : IErrorLoggingService
{
    public void LogException(string exception, IReadOnlyList<string>? messages = null)
    {
        string place = $"In scene \"{AppController.Instance?.currentSceneName}\"";
        Log.Error(string.Join(Environment.NewLine + "    ",
            [place, .. messages ?? [], exception + " || stack trace ", .. OwnCalls()]));
    }

    /// <summary>The way to the failure, without the steps inside the runtime that every task has.</summary>
    static IEnumerable<string> OwnCalls() => new StackTrace(skipFrames: 2, fNeedFileInfo: true).ToString()
        .Split(Environment.NewLine, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Where(call => !call.StartsWith("at System.", StringComparison.Ordinal));
}
