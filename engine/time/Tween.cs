using System.Numerics;

namespace Engine;

/// <summary>
/// A change over time. It reads its start value when it begins, after its delay, and writes only its own axis. Tweens never
/// cancel each other: the newest writes last. They go on while their object is off and end silently with it.
/// </summary>
public sealed class Tween
{
    static readonly List<Tween> Running = [];

    readonly SceneObject? owner;
    readonly float length;
    readonly bool isDelay;

    // Reads the start value and answers how to write the value at an eased progress.
    readonly Func<Action<float>> begin;

    Action<float>? write;
    Action? started;
    Action<float>? stepped;
    Action? completed;
    Ease ease = Engine.Ease.Linear;
    Curve? curve;
    float delay;
    double time;
    int trips;
    bool cancelled;
    bool survives;
    bool hasFailed;

    Tween(SceneObject? owner, float length, Func<Action<float>> begin, bool isDelay = false)
    {
        SceneLoad.RefuseWhileBuilding("A tween");
        this.owner = owner;
        this.length = length;
        this.begin = begin;
        this.isDelay = isDelay;
        Running.Add(this);
    }

    public bool IsDone { get; private set; }

    public bool IsPaused { get; set; }

    // What can be tweened

    public static Tween Move(SceneObject it, Vector2 to, float seconds) =>
        new(it, seconds, () => From2(Flat(it.Transform.Position), to,
            v => it.Transform.Position = new(v, it.Transform.Position.Z)));

    public static Tween Move(SceneObject it, Vector3 to, float seconds) =>
        new(it, seconds, () => From3(it.Transform.Position, to, v => it.Transform.Position = v));

    public static Tween MoveX(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.X, to, v => it.Transform.X = v));

    public static Tween MoveY(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.Y, to, v => it.Transform.Y = v));

    /// <summary>Moves to where the other object is, also when that one moves meanwhile.</summary>
    public static Tween Follow(SceneObject it, SceneObject target, float seconds) => new(it, seconds, () =>
    {
        var from = it.Transform.Position;
        return t =>
        {
            if (target.Exists())
                it.Transform.Position = Vector3.Lerp(from, target.Transform.Position, t);
        };
    });

    /// <summary>Moves in the world along a Bezier curve with two inner points.</summary>
    public static Tween Along(SceneObject it, Vector2 over, Vector2 then, Vector2 to, float seconds) => new(it, seconds, () =>
    {
        var from = Flat(it.Transform.Position);
        return t =>
        {
            var u = 1 - t;
            var place = u * u * u * from + 3 * u * u * t * over + 3 * u * t * t * then + t * t * t * to;
            it.Transform.Position = it.Transform.Position with { X = place.X, Y = place.Y };
        };
    });

    public static Tween MoveLocal(SceneObject it, Vector2 to, float seconds) => new(it, seconds,
        () => From2(Flat(it.Transform.LocalPosition), to,
            v => it.Transform.LocalPosition = new(v, it.Transform.LocalPosition.Z)));

    public static Tween MoveLocal(SceneObject it, Vector3 to, float seconds) =>
        new(it, seconds, () => From3(it.Transform.LocalPosition, to, v => it.Transform.LocalPosition = v));

    public static Tween LocalX(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.LocalX, to, v => it.Transform.LocalX = v));

    public static Tween LocalY(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.LocalY, to, v => it.Transform.LocalY = v));

    public static Tween Anchored(SceneObject it, Vector2 to, float seconds) =>
        new(it, seconds, () => From2(it.Transform.Anchored, to, v => it.Transform.Anchored = v));

    public static Tween AnchoredX(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.AnchoredX, to, v => it.Transform.AnchoredX = v));

    public static Tween AnchoredY(SceneObject it, float to, float seconds) =>
        new(it, seconds, () => From1(it.Transform.AnchoredY, to, v => it.Transform.AnchoredY = v));

    public static Tween Size(SceneObject it, Vector2 to, float seconds) =>
        new(it, seconds, () => From2(it.Transform.SizeDelta, to, v => it.Transform.SizeDelta = v));

    public static Tween Scale(SceneObject it, float to, float seconds) => Scale(it, new Vector3(to), seconds);

    public static Tween Scale(SceneObject it, Vector3 to, float seconds) =>
        new(it, seconds, () => From3(it.Transform.LocalScale, to, v => it.Transform.LocalScale = v));

    public static Tween ScaleX(SceneObject it, float to, float seconds) => new(it, seconds,
        () => From1(it.Transform.LocalScale.X, to, v => it.Transform.LocalScale = it.Transform.LocalScale with { X = v }));

    public static Tween ScaleY(SceneObject it, float to, float seconds) => new(it, seconds,
        () => From1(it.Transform.LocalScale.Y, to, v => it.Transform.LocalScale = it.Transform.LocalScale with { Y = v }));

    /// <summary>Turns in the picture's plane to an angle, the shorter way.</summary>
    public static Tween RotateTo(SceneObject it, float angle, float seconds) =>
        new(it, seconds, () => Turn(it, it.Transform.LocalEuler, new(0, 0, Shorter(angle - it.Transform.LocalAngle))));

    /// <summary>Turns about all three axes, each the shorter way.</summary>
    public static Tween RotateTo(SceneObject it, Vector3 angles, float seconds) => new(it, seconds, () =>
    {
        var way = angles - it.Transform.LocalEuler;
        return Turn(it, it.Transform.LocalEuler, new(Shorter(way.X), Shorter(way.Y), Shorter(way.Z)));
    });

    /// <summary>Turns by an angle, all of it, also over many rounds.</summary>
    public static Tween RotateBy(SceneObject it, float angle, float seconds) =>
        new(it, seconds, () => Turn(it, it.Transform.LocalEuler, new(0, 0, angle)));

    /// <summary>Fades a picture, a text or a whole canvas group.</summary>
    public static Tween Alpha(IFade it, float to, float seconds) =>
        new(it.Object, seconds, () => From1(it.Alpha, to, v => it.Alpha = v));

    public static Tween Colour(Graphic it, Colour to, float seconds) => new(it.Object, seconds, () =>
    {
        var from = it.Colour;
        return t => it.Colour = Engine.Colour.Mix(from, to, t);
    });

    /// <summary>
    /// Runs a value from one number to another; the callback gets the value at each step, the last one included.
    /// </summary>
    public static Tween Value(SceneObject? owner, float from, float to, float seconds, Action<float> step) =>
        new(owner, seconds, () => t => step(t == 1 ? to : from + (to - from) * t));

    /// <summary>Calls later. Cancelling tweens leaves it alone; it ends with its owner, if it has one.</summary>
    public static Tween Delay(SceneObject? owner, float seconds, Action call) =>
        new Tween(owner, seconds, () => _ => { }, isDelay: true).OnComplete(call);

    // How it runs

    public Tween Ease(Ease how)
    {
        ease = how;
        return this;
    }

    public Tween Ease(Curve how)
    {
        curve = how;
        return this;
    }

    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>So many trips there and back, each leg at full length.</summary>
    public Tween PingPong(int trips = int.MaxValue)
    {
        this.trips = trips;
        return this;
    }

    /// <summary>Called once, when the delay is over and the start value has been read.</summary>
    public Tween OnStart(Action call)
    {
        started += call;
        return this;
    }

    /// <summary>Called at each step with the eased progress, overshoot included.</summary>
    public Tween OnStep(Action<float> call)
    {
        stepped += call;
        return this;
    }

    /// <summary>Called once the exact end value stands; never after a cancel.</summary>
    public Tween OnComplete(Action call)
    {
        completed += call;
        return this;
    }

    /// <summary>Stops in place, without the completion call.</summary>
    public void Cancel() => IsDone = cancelled = true;

    /// <summary>Cancels every tween of an object, but not its delayed calls.</summary>
    public static void CancelAll(SceneObject? it)
    {
        // Tweens without an object belong to nobody here.
        if (it == null)
            return;
        foreach (var tween in Running)
        {
            if (tween.owner == it && !tween.isDelay)
                tween.Cancel();
        }
    }

    /// <summary>Cancels all tweens of the app, but no delayed calls.</summary>
    public static void CancelAll()
    {
        foreach (var tween in Running)
        {
            if (!tween.isDelay && !tween.survives)
                tween.Cancel();
        }
    }

    /// <summary>Spares this tween when all tweens of the app are cancelled, for what covers a scene change.</summary>
    public Tween AcrossScenes()
    {
        survives = true;
        return this;
    }

    public static bool IsTweening(SceneObject it) =>
        Running.Exists(tween => tween.owner == it && !tween.IsDone && !tween.isDelay);

    internal static void Advance(float seconds)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Step(seconds);
        Running.RemoveAll(IsOver);
    }

    internal static void Reset() => Running.Clear();

    static readonly Predicate<Tween> IsOver = tween => tween.IsDone;

    void Step(float seconds)
    {
        if (owner is { IsDestroyed: true })
            Cancel();
        if (IsDone || IsPaused)
            return;
        time += seconds;
        var run = (float)(time - delay);
        if (run < -Game.HalfStep)
            return;
        // A ping-pong takes two legs for each trip and ends where it began.
        var legs = trips == 0 ? 1 : trips == int.MaxValue ? float.PositiveInfinity : trips * 2f;
        var leg = length <= 0 ? legs : run / length;
        var isOver = leg >= legs - Game.HalfStep / MathF.Max(length, Game.StepSeconds);
        var progress = isOver ? (trips == 0 ? 1 : 0) : leg % 2 <= 1 ? leg % 2 : 2 - leg % 2;
        try
        {
            Show(Math.Clamp(progress, 0, 1));
        }
        catch (Exception error)
        {
            // It goes on, since games wait for its end. One line is enough for what may fail in each step.
            if (!hasFailed)
                Log.Error($"{owner?.Path ?? "Tween"}: a tween failed", error);
            hasFailed = true;
        }
        if (!isOver || cancelled || owner is { IsDestroyed: true })
            return;
        IsDone = true;
        completed.Raise();
    }

    void Show(float progress)
    {
        if (write == null)
        {
            write = begin();
            started?.Invoke();
        }
        var eased = curve != null ? curve.At(progress) : progress is 0 or 1 ? progress : ease.At(progress);
        write(eased);
        if (!cancelled)
            stepped?.Invoke(eased);
    }

    static Action<float> From1(float from, float to, Action<float> set) => t => set(t == 1 ? to : from + (to - from) * t);

    static Action<float> From2(Vector2 from, Vector2 to, Action<Vector2> set) => t => set(t == 1 ? to : from + (to - from) * t);

    static Action<float> From3(Vector3 from, Vector3 to, Action<Vector3> set) => t => set(t == 1 ? to : from + (to - from) * t);

    static Action<float> Turn(SceneObject it, Vector3 from, Vector3 way) => t =>
    {
        // Only the axes that turn are written, so that turns about different axes can run side by side.
        var now = it.Transform.LocalEuler;
        it.Transform.LocalEuler = new(way.X == 0 ? now.X : from.X + way.X * t, way.Y == 0 ? now.Y : from.Y + way.Y * t,
            way.Z == 0 ? now.Z : from.Z + way.Z * t);
    };

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static float Shorter(float angle)
    {
        angle %= 360;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }
}
