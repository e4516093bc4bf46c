using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets a friend laugh at every tap: <c>zorla.Touchable().With(new Ticklish { Who = "Zorla" })</c>.
/// Nobody laughs and speaks at once: a <see cref="Talker"/> who is heard waves.
/// </summary>
public sealed class Ticklish : Component
{
    Variety<AudioSource> laughs = null!;
    AudioSource? laugh;

    /// <summary>Heard with a wave, and from who laughs already.</summary>
    AudioSource pop = null!;

    /// <summary>Whose laughs of "laughs/" are heard.</summary>
    public required string Who;

    protected override void OnCreate()
    {
        laughs = new(Object.Sounds("laughs/" + Who, 3));
        pop = Object.Sound("games/pop3");
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Answer);
    }

    // Nobody laughs who was only carried to another place.
    void Answer(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Burst.At(Object, pointer.World, Burst.Touch);
        var isSpeaking = Get<Talker>()?.IsSpeaking() == true;
        var clip = isSpeaking ? "wave" : "giggle";
        if (Get<Walker>() is not { IsWalking: true } && Get<SkeletonGraphic>()!.AnimationState!.GetCurrent(0)?.Name != clip)
            Get<SkeletonGraphic>()!.AnimationState!.PlayOnce(clip, Get<Walker>()?.IdleAnimation ?? "idle");
        if (isSpeaking || laugh is { IsPlaying: true })
            pop.Play();
        else
            (laugh = laughs.Next())!.Play();
    }
}
