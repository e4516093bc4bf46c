/*
 * Queues posted calls from whichever thread they come, until Run invokes them on its caller's
 * thread.
 */
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings awaited calls back to the game's own thread, at the start of a step.</summary>
sealed class AwaitedCalls : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();

    public override void Post(SendOrPostCallback call, object? state) => waiting.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state) => call(state);

    /// <summary>
    /// Copies share this one queue, so Run also reaches what is posted through them.
    /// </summary>
    public override SynchronizationContext CreateCopy() => this;

    public void Clear() => waiting.Clear();

    public void Run()
    {
        // The count is taken beforehand, so calls posted meanwhile wait for the next Run.
        for (var left = waiting.Count; left > 0 && waiting.TryDequeue(out var next); left--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception error)
            {
                Log.Error("An awaited call failed", error);
            }
        }
    }
}
