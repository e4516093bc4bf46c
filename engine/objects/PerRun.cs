namespace Engine;

/// <summary>
/// What a static field keeps for the whole run: <c>static readonly PerRun&lt;int&gt; Level = new();</c>. A new run, as each test
/// has one, begins with the first value again.
/// </summary>
/// <param name="first">Makes the first value; without it that is the type's own: 0, false, none.</param>
public sealed class PerRun<T>(Func<T>? first = null)
{
    T value = default!;
    int run = -1;

    public T Value
    {
        get
        {
            if (run != Game.Run)
                Value = first == null ? default! : first();
            return value;
        }
        set => (this.value, run) = (value, Game.Run);
    }
}
