namespace Engine;

/// <summary>
/// A piece of motion: a length, a function that poses an object and what is below it at any moment, and calls at set moments.
/// Clips hold nothing of the object they move, so one clip serves many.
/// </summary>
public sealed class MotionClip(float length, Action<SceneObject, float>? pose = null)
{
    readonly List<(float At, Action<SceneObject> Call)> calls = [];

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    /// <summary>Begins again at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>Calls something each time the clip comes past that moment.</summary>
    public MotionClip At(float seconds, Action<SceneObject> call)
    {
        var place = calls.FindIndex(other => other.At > seconds);
        calls.Insert(place < 0 ? calls.Count : place, (seconds, call));
        return this;
    }

    public void Pose(SceneObject it, float time) => pose?.Invoke(it, time);

    /// <summary>Makes the calls that lie between two moments; the first moment counts, the last only at the clip's end.</summary>
    internal void Call(SceneObject it, float from, float to)
    {
        for (var i = 0; i < calls.Count; i++)
        {
            var (at, call) = calls[i];
            if (at >= from && (at < to || at >= Length && to >= Length))
                call.Raise(it);
        }
    }
}
