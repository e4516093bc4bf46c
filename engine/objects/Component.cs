using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A behaviour or picture on a <see cref="SceneObject"/>. The moments run in this order: <see cref="OnCreate"/> once, at the
/// first activation; <see cref="OnEnable"/> each time; <see cref="OnStart"/> once, before the first frame step.
/// </summary>
public abstract class Component : IMortal
{
    bool enabled = true;
    HashSet<IFollowed>? followed;

    /// <summary>The object this component sits on; set before any of its moments.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    public bool IsDestroyed { get; internal set; }

    /// <summary>Created, switched on, and on an active object.</summary>
    public bool IsRunning { get; private set; }

    internal bool Created { get; private set; }

    internal bool Started { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            var arranged = Arranged;
            arranged?.Settle();
            enabled = value;
            arranged?.ArrangeAgain();
            Redraw.RequestOrder();
            if (!value)
                Disable();
            else if (Created && Object.IsActive)
                Enable();
        }
    }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnFrame() { }

    /// <summary>After all frame steps, routines, delayed calls and tweens of this step.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Moves skeletons, particles and clips on, after the late steps.</summary>
    protected virtual void OnAnimate(float seconds) { }

    protected virtual void OnDisable() { }

    /// <summary>Comes only if the component was ever created.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>The app was minimised (true) or restored (false).</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>
    /// The component as the tutorial hand and others may show it: a fresh one with the same look and no behaviour, or null
    /// when there is nothing to see in it.
    /// </summary>
    protected internal virtual Component? CopyLook() => null;

    /// <summary>Removes this component only; its object stays.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        Redraw.RequestOrder();
        if (Object.IsLive)
            World.Doomed.Add(this);
        else
            Object.Drop(this);
    }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine; it runs to its first wait inside this call and ends when the object is switched off.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Routines.Start(this, steps);

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>
    /// Calls an operation of this component later. The call goes on while the object is off, is dropped when it is destroyed,
    /// and can be cancelled by the operation's name: <c>Delay(0.3f, HideHint)</c>, <c>CancelDelay(nameof(HideHint))</c>.
    /// </summary>
    public void Delay(float seconds, Action operation, [CallerArgumentExpression(nameof(operation))] string name = "") =>
        DelayedCalls.Add(this, name, seconds, every: 0, operation);

    /// <summary>Like <see cref="Delay"/>, and again after each interval.</summary>
    public void Repeat(float seconds, Action operation, [CallerArgumentExpression(nameof(operation))] string name = "") =>
        DelayedCalls.Add(this, name, seconds, every: seconds, operation);

    /// <summary>Drops every pending call of that name on this component.</summary>
    public void CancelDelay(string name) => DelayedCalls.Cancel(this, name);

    public void CancelDelays() => DelayedCalls.Cancel(this, null);

    public override string ToString() => $"{Object?.Path ?? "?"} ({GetType().Name})";

    internal void Create()
    {
        if (Created || IsDestroyed)
            return;
        Created = true;
        World.Components.Add(this);
        Guard(OnCreate);
    }

    internal void Enable()
    {
        if (IsRunning || !Created || !enabled || IsDestroyed || !Object.IsActive)
            return;
        IsRunning = true;
        Redraw.RequestOrder();
        if (!Started)
            World.AwaitingStart.Add(this);
        Guard(OnEnable);
    }

    internal void Disable()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Redraw.RequestOrder();
        Guard(OnDisable);
    }

    internal void StartStep()
    {
        if (Started || !IsRunning || IsDestroyed)
            return;
        Started = true;
        Guard(OnStart);
    }

    internal void End()
    {
        IsDestroyed = true;
        Disable();
        if (Created)
        {
            Created = false;
            Guard(OnDestroy);
        }
        if (followed == null)
            return;
        foreach (var signal in followed)
            signal.Forget(this);
    }

    /// <summary>Remembers who must forget this component when it ends.</summary>
    internal void Follow(IFollowed signal) => (followed ??= []).Add(signal);

    internal void FrameStep()
    {
        if (IsRunning && Started && !IsDestroyed)
            OnFrame();
    }

    internal void LateStep()
    {
        if (IsRunning && Started && !IsDestroyed)
            OnLateFrame();
    }

    internal void AnimateStep(float seconds)
    {
        if (IsRunning && !IsDestroyed)
            OnAnimate(seconds);
    }

    internal void PauseStep(bool paused)
    {
        if (IsRunning && !IsDestroyed)
            OnPause(paused);
    }

    // Asked also before the component has an object.
    Transform? Arranged => this is IArrange or IFit ? Object?.Transform : null;

    void Guard(Action moment)
    {
        try
        {
            moment();
        }
        catch (Exception error)
        {
            Log.Error($"{this}: {moment.Method.Name} failed", error);
        }
    }
}
