using Engine;

namespace QUIB.Framework;

/// <summary>Passes the named moments of a figure's animations on to the sound banks.</summary>
public sealed class SkeletalAnimationEvent : Component
{
    public string prefixEventName = "";
    public bool showDebugEvents;

    /// <summary>Moments so soon after the start are left out, so that a scene does not begin with a burst of sounds.</summary>
    public float startDelay = 0.1f;

    double creationTime;

    /// <summary>Carries the prefix and the name of the moment.</summary>
    public static Signal<string> OnPlaySkeletalEvent = new();

    /// <summary>For what moves without bones, such as a ball that hops.</summary>
    public static void Tell(string name) => OnPlaySkeletalEvent.Raise(name);

    protected override void OnStart()
    {
        creationTime = Game.Time;
        if (Get<SkeletonGraphic>()?.AnimationState is { } state)
            state.Event += Relay;
    }

    void Relay(AnimationState state, int track, string name)
    {
        if (Game.Time <= creationTime + startDelay)
            return;
        if (showDebugEvents)
            Log.Info($"{Object.Name} is firing a skeletal sound event: {prefixEventName}{name}");
        OnPlaySkeletalEvent.Raise(prefixEventName + name);
    }
}
