using System.Numerics;

namespace Engine;

/// <summary>
/// Something that everybody looks at while nothing else goes on: <c>cake.With&lt;EyeCatcher&gt;()</c>. By themselves people
/// follow what a finger drags, then a hand that shows a move, then whoever speaks; with nothing to see they look at the child.
/// </summary>
public sealed class EyeCatcher : Component
{
    // Nobody stares: now and then a smile goes to the child.
    const float Round = 6.5f;
    const float Smile = 1.7f;

    const float SecondsHeard = 0.1f;

    static readonly PerRun<List<EyeCatcher>> Shown = new(() => []);
    static readonly PerRun<(SkeletonGraphic? Who, double At)> Speaker = new();

    /// <summary>Also takes the eyes off whoever speaks.</summary>
    public bool IsUrgent;

    protected override void OnEnable() => Shown.Value.Add(this);

    protected override void OnDisable() => Shown.Value.Remove(this);

    /// <summary>Told in each step in which somebody speaks.</summary>
    internal static void Hear(SkeletonGraphic who) => Speaker.Value = (who, Game.Time);

    /// <summary>Whoever leaves has spoken.</summary>
    internal static void Forget(SkeletonGraphic who)
    {
        if (Speaker.Value.Who == who)
            Speaker.Value = default;
    }

    /// <summary>Where a figure would like to look now, in pixels of the screen; null for the child.</summary>
    internal static Vector2? For(SkeletonGraphic who, double age)
    {
        foreach (var finger in Input.Fingers)
        {
            if (finger is { IsDragging: true, Dragged: { } dragged } && dragged.Exists() && !IsWithin(who, dragged))
                return finger.Position;
        }
        if (Latest(who, urgent: true) is { } hand)
            return OnScreen(hand.Object, hand.Transform.WorldCenter);
        if (Speaker.Value is { Who: { } speaker, At: var at } && speaker.Exists() && Game.Time - at < SecondsHeard)
            return speaker == who ? null : OnScreen(speaker.Object, speaker.Transform.ToWorld(speaker.PlaceOf("head")!.Value.Place));
        return age % Round > Smile && Latest(who, urgent: false) is { } thing
            ? OnScreen(thing.Object, thing.Transform.WorldCenter)
            : null;
    }

    static EyeCatcher? Latest(SkeletonGraphic who, bool urgent)
    {
        var shown = Shown.Value;
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].IsUrgent == urgent && !IsWithin(who, shown[i].Object) && !IsHidden(shown[i].Object))
                return shown[i];
        }
        return null;
    }

    /// <summary>Nobody looks after himself, or after what carries him.</summary>
    static bool IsWithin(SkeletonGraphic who, SceneObject it)
    {
        for (var at = who.Object; at != null; at = at.Parent)
        {
            if (at == it)
                return true;
        }
        return false;
    }

    /// <summary>A canvas that is switched off hides what is on it.</summary>
    static bool IsHidden(SceneObject it) => it.FindAbove<Canvas>() is { Enabled: false };

    static Vector2 OnScreen(SceneObject it, Vector3 place) => Camera.Showing(it).ToScreen(place);
}
