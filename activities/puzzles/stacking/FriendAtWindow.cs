using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>
/// Looks in from the garden, speaks and laughs, and is then still for most of the time: in a quiet room little has to be drawn.
/// </summary>
public sealed class FriendAtWindow : Component
{
    const float GiggleSeconds = 1.5f;
    const float CheerSeconds = 2.4f;
    const float WatchSeconds = 3;
    const float StillSeconds = 4;

    const string Watching = "look-down";

    /// <summary>All figures blink in a round of so many seconds, which begins with open eyes.</summary>
    const float BlinkRound = 7;

    Variety<AudioSource> laughs = null!;
    AudioSource pop = null!;
    AudioSource? laugh;

    public required SkeletonGraphic figure;

    public void Speak(float seconds) => React("talk", seconds);

    public void Cheer() => React("cheer", CheerSeconds);

    public void Giggle() => React("giggle", GiggleSeconds);

    protected override void OnCreate()
    {
        laughs = new(Object.Sounds("laughs/Zorla", 3));
        pop = Object.Sound("games/pop");
        StackingBlocksBlockDragger.airTouched += Answer;
        StackingBlocksBlockDragger.blockDraggerMoved += Follow;
    }

    protected override void OnStart() => Watch();

    /// <summary>The wall and the floor answer with a few stars, the friend laughs.</summary>
    void Answer(Vector2 finger)
    {
        Burst.At(Object, Camera.Main.ToWorld(finger), Burst.Touch);
        pop.Play();
        if (!Object.Transform.IsUnder(finger) || laugh is { IsPlaying: true }
            || Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true })
            return;
        Giggle();
        (laugh = laughs.Next())!.Play();
    }

    /// <summary>The eyes go along with a block that moves.</summary>
    void Follow(Vector2 finger, Body block)
    {
        if (figure.AnimationName != Watching)
            return;
        CancelDelays();
        figure.TimeScale = 1;
        Delay(WatchSeconds, Watch);
    }

    void React(string clip, float seconds)
    {
        CancelDelays();
        figure.TimeScale = 1;
        figure.AnimationState!.SetAnimation(0, clip, true);
        Delay(seconds, Watch);
    }

    void Watch()
    {
        figure.AnimationState!.SetAnimation(0, Watching, false);
        // Nobody shall stay still in the midst of a blink.
        figure.AnimationState.Age = BlinkRound - WatchSeconds;
        Delay(WatchSeconds, BeStill);
    }

    void BeStill()
    {
        figure.TimeScale = 0;
        Delay(StillSeconds, LookUp);
    }

    /// <summary>Nobody turns to stone: now and then the eyes blink.</summary>
    void LookUp()
    {
        figure.TimeScale = 1;
        Watch();
    }
}
