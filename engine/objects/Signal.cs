namespace Engine;

/// <summary>
/// An event that anybody may follow: <c>CardFlipped += Play</c>. A component that listens is forgotten when it ends.
/// </summary>
public sealed class Signal : SignalOf<Action>
{
    public void Raise() => Listeners.Raise();
}

/// <summary>The same, with what it is about.</summary>
public sealed class Signal<T> : SignalOf<Action<T>>
{
    public void Raise(T value) => Listeners.Raise(value);
}

public sealed class Signal<T1, T2> : SignalOf<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second) => Listeners.Raise(first, second);
}

public sealed class Signal<T1, T2, T3> : SignalOf<Action<T1, T2, T3>>
{
    public void Raise(T1 first, T2 second, T3 third) => Listeners.Raise(first, second, third);
}

/// <summary>What all signals share: whom they tell, and for how long.</summary>
public abstract class SignalOf<TListener> : IFollowed where TListener : Delegate
{
    TListener? listeners;
    int run;

    /// <summary>In the order in which they came. A new run knows nobody of the last one.</summary>
    protected TListener? Listeners
    {
        get => run == Game.Run ? listeners : null;
        private set => (listeners, run) = (value, Game.Run);
    }

    /// <summary>Only a method of a component may listen like this: whatever else did would be called for ever.</summary>
    public void operator +=(TListener listener)
    {
        if (listener.Target is not Component follower)
        {
            throw new ArgumentException($"{listener.Method.DeclaringType}.{listener.Method.Name} belongs to no component, so "
                + "nothing would end its listening. If it shall hear the signal during the whole run, use "
                + $"{nameof(FollowAlways)}.");
        }
        FollowAlways(listener);
        follower.Follow(this);
    }

    public void operator -=(TListener listener) => Listeners = (TListener?)Delegate.Remove(Listeners, listener);

    /// <summary>Listens until the run ends, for the program around the game and for tests.</summary>
    public void FollowAlways(TListener listener) => Listeners = (TListener?)Delegate.Combine(Listeners, listener);

    void IFollowed.Forget(Component follower)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Listeners))
        {
            if (listener.Target == follower)
                Listeners = (TListener?)Delegate.Remove(Listeners, listener);
        }
    }
}

/// <summary>Something that a component may listen to until it ends.</summary>
interface IFollowed
{
    void Forget(Component follower);
}
