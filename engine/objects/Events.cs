namespace Engine;

/// <summary>
/// Raises events so that one listener never harms another: each is called by itself, in order of subscription; one that throws
/// is logged, one whose component or object is gone is skipped.
/// </summary>
public static class Events
{
    public static void Raise(this Action? listeners) =>
        CallEach(listeners, 0, static (listener, _) => listener());

    public static void Raise<T>(this Action<T>? listeners, T value) =>
        CallEach(listeners, value, static (listener, value) => listener(value));

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        CallEach(listeners, (first, second), static (listener, values) => listener(values.first, values.second));

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        CallEach(listeners, (first, second, third),
            static (listener, values) => listener(values.first, values.second, values.third));

    static void CallEach<TListener, TValues>(TListener? listeners, TValues values, Action<TListener, TValues> call)
        where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                call(listener, values);
            }
            catch (Exception error)
            {
                Log.Error($"{listener.Target ?? listener.Method.DeclaringType?.Name}: {listener.Method.Name} failed", error);
            }
        }
    }

    static bool IsGone(Delegate listener)
    {
        if (listener.Target is not IMortal { IsDestroyed: true })
            return false;
        // One that was destroyed in this very step still has its last moments, in which to unsubscribe.
        if (listener.Target is not Component { Created: true })
            Log.Info(
                $"Skipped {listener.Method.DeclaringType?.Name}.{listener.Method.Name}: its owner is gone but still subscribed.");
        return true;
    }
}
