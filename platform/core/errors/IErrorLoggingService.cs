namespace KVT.VornPlatform.Core;

/// <summary>Where services report the failures that they swallow. May be called from any thread.</summary>
public interface IErrorLoggingService
{
    void LogException(string exception, IReadOnlyList<string>? messages = null);
}
