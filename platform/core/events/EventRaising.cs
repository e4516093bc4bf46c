/*
 * Gives delegates of several shapes a Raise method; each overload wraps its arguments in a lambda,
 * and Each runs that on one listener after another in the order they were added.
 */
namespace KVT.VornPlatform.Core;

/// <summary>Calls each listener of an event by itself, so that one that throws stops neither the others nor the caller.</summary>
static class EventRaising
{
    public static void Raise(this Action? listeners) =>
        Each(listeners, listener => listener());

    public static void Raise<T>(this Action<T>? listeners, T value) =>
        Each(listeners, listener => listener(value));

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        Each(listeners, listener => listener(first, second));

    public static void Raise<T>(this EventHandler<T>? listeners, object sender, T args) =>
        Each(listeners, listener => listener(sender, args));

    static void Each<TListener>(TListener? listeners, Action<TListener> call) where TListener : Delegate
    {
        // A null delegate, as an event without listeners has, yields an empty sequence here.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception error)
            {
                // DeclaringType can be null, as for a method made at run time; the name then
                // starts with the dot.
                string name = $"{listener.Method.DeclaringType?.Name}.{listener.Method.Name}";
                Console.WriteLine($"{name} failed to handle an event; the others go on. {error}");
            }
        }
    }
}
