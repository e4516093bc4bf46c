namespace Engine;

/// <summary>
/// Plays clips by the names of states, triggers and flags. It begins with its first state whenever its object is switched on. A
/// state that has come to its end poses nothing any more, so that others can move the same object.
/// </summary>
/// <example><code>
/// hand.With&lt;Animator&gt;(it => it.Add("Idle", Still).Add("Tap", Tapping, then: "Idle"));
/// hand.Get&lt;Animator&gt;().SetTrigger("Tap");
/// </code></example>
public sealed class Animator : Component
{
    /// <summary>A clip under the name by which it is played.</summary>
    public sealed class State(string name, MotionClip clip, string? then)
    {
        public string Name { get; } = name;

        public MotionClip Clip { get; } = clip;

        /// <summary>The state that follows by itself.</summary>
        public string? Then { get; } = then;

        public float Speed { get; set; } = 1;
    }

    readonly List<State> states = [];
    readonly Dictionary<string, (string On, string? Off)> rules = [];
    readonly Dictionary<string, bool> flags = [];

    // Seconds into the current state.
    float time;

    /// <summary>The state that plays or has come to its end last; none before the object is first switched on.</summary>
    public State? Current { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Multiplies the speed of all states; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The first state added is the one to begin with.</summary>
    public Animator Add(string name, MotionClip clip, string? then = null)
    {
        states.Add(new(name, clip, then));
        return this;
    }

    /// <summary>Plays one state when a flag is set, and another when it is cleared.</summary>
    public Animator While(string flag, string state, string? otherwise = null)
    {
        rules[flag] = (state, otherwise);
        return this;
    }

    public State? Find(string name) => states.Find(state => state.Name == name);

    /// <summary>Whether the state of that name is the current one and has not come to its end.</summary>
    public bool Is(string name) => IsPlaying && Current?.Name == name;

    /// <summary>Plays a state from its start; an unknown one gives a log line and changes nothing.</summary>
    public void Play(string name)
    {
        if (Find(name) is not { } state)
        {
            Log.Warning($"{this} has no state \"{name}\"; it goes on as before.");
            return;
        }
        Current = state;
        time = 0;
        IsPlaying = true;
        Pose();
    }

    /// <summary>Leaves everything as it is posed now.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Plays the state of that name, unless the object is off.</summary>
    public void SetTrigger(string trigger)
    {
        if (IsRunning)
            Play(trigger);
    }

    public bool GetFlag(string flag) => flags.GetValueOrDefault(flag);

    public void SetFlag(string flag, bool value)
    {
        if (GetFlag(flag) == value)
            return;
        flags[flag] = value;
        if (IsRunning && rules.TryGetValue(flag, out var rule) && (value ? rule.On : rule.Off) is { } state)
            Play(state);
    }

    protected override void OnEnable()
    {
        if (states.Count > 0)
            Play(states[0].Name);
        // A flag may have been set while the object was off.
        foreach (var (flag, rule) in rules)
        {
            if (GetFlag(flag))
                Play(rule.On);
        }
    }

    protected override void OnDisable() => IsPlaying = false;

    protected override void OnAnimate(float seconds)
    {
        if (!IsPlaying || Current is not { } state || Speed * state.Speed <= 0)
            return;
        var clip = state.Clip;
        var from = time;
        time += seconds * Speed * state.Speed;
        if (time < clip.Length - (clip.Loops ? 0 : Game.HalfStep))
        {
            Pose();
            clip.Call(Object, from, time);
            return;
        }

        var next = clip.Loops && clip.Length > 0 ? time % clip.Length : clip.Length;
        time = next;
        IsPlaying = clip.Loops;
        Pose();
        clip.Call(Object, from, clip.Length);
        // The calls may have started something else, or stopped this.
        if (Current != state || time != next || !IsRunning)
            return;
        if (IsPlaying)
            clip.Call(Object, 0, time);
        else if (!clip.Loops && state.Then != null)
            Play(state.Then);
    }

    void Pose()
    {
        try
        {
            Current!.Clip.Pose(Object, time);
        }
        catch (Exception error)
        {
            IsPlaying = false;
            Log.Error($"{this}: the state \"{Current!.Name}\" failed and stops", error);
        }
    }
}
