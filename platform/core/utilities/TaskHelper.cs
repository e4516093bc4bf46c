/*
 * Polls a condition on a thread-pool thread, pausing between checks. The until form negates the
 * condition and shares the loop; a timeout that passes surfaces as TimeoutException.
 */
namespace KVT.VornPlatform.Core;

public sealed class TaskHelper : ITaskHelper
{
    public Task WaitTaskWhile(Func<bool> conditionalFunc, int frequency = 20, int timeout = -1) =>
        Task.Run(async () =>
        {
            while (conditionalFunc())
                await Task.Delay(frequency);
        }).WaitAsync(TimeSpan.FromMilliseconds(timeout));

    public Task WaitTaskUntil(Func<bool> conditionalFunc, int frequency = 20, int timeout = -1) =>
        WaitTaskWhile(() => !conditionalFunc(), frequency, timeout);
}
