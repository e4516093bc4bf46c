namespace Engine;

/// <summary>
/// Raises events so that one listener never harms another: each is called by itself, in order of subscription; one that throws
/// is logged, one whose component or object is gone is skipped.
/// </summary>
public static class Events
{
    public static void Raise(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Report(listener, error);
            }
        }
    }

    public static void Raise<T>(this Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Report(listener, error);
            }
        }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                listener(first, second);
            }
            catch (Exception error)
            {
                Report(listener, error);
            }
        }
    }

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                listener(first, second, third);
            }
            catch (Exception error)
            {
                Report(listener, error);
            }
        }
    }

    public static void Raise<T>(this EventHandler<T>? listeners, object? sender, T arguments)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsGone(listener))
                continue;
            try
            {
                listener(sender, arguments);
            }
            catch (Exception error)
            {
                Report(listener, error);
            }
        }
    }

    static bool IsGone(Delegate listener)
    {
        if (listener.Target is not IMortal { IsDestroyed: true })
            return false;
#if DEBUG
        Log.Info($"Skipped {listener.Method.DeclaringType?.Name}.{listener.Method.Name}: its owner is gone but still subscribed.");
#endif
        return true;
    }

    static void Report(Delegate listener, Exception error) =>
        Log.Error($"{listener.Target ?? listener.Method.DeclaringType?.Name}: {listener.Method.Name} failed", error);
}
