namespace KVT.VornPlatform.Core;

/// <summary>Waits for a condition by asking again and again. Times are in milliseconds; -1 waits without limit.</summary>
public interface ITaskHelper
{
    Task WaitTaskWhile(Func<bool> conditionalFunc, int frequency = 20, int timeout = -1);
    Task WaitTaskUntil(Func<bool> conditionalFunc, int frequency = 20, int timeout = -1);
}
