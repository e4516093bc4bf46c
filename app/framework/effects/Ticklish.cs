using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Somebody whom a tap tickles: <c>zorla.With(it => new Ticklish(it, "Zorla"))</c>. Nobody laughs at what is being said: then a wave
/// is the answer.
/// </summary>
public sealed class Ticklish(SceneObject it, string who) : Component, IPointerClick
{
    const int Laughs = 3;

    readonly Variety<AudioSource> laughs = new(it.Sounds("laughs/" + who, Laughs));
    AudioSource? laugh;

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Burst.At(Object, pointer.World, Burst.Touch);
        var isQuiet = !Scenes.FindAll<SoundController>().Exists(bank => bank.IsSpeaking);
        React(isQuiet ? "giggle" : "wave");
        if (isQuiet && laugh is not { IsPlaying: true })
            (laugh = laughs.Next())!.Play();
    }

    /// <summary>Whoever is on the way somewhere goes on.</summary>
    void React(string clip)
    {
        if (Get<Walker>() is { IsWalking: true } || Get<SkeletonGraphic>()?.AnimationState is not { } state)
            return;
        if (state.GetCurrent(0) is { Loop: true } waiting)
            state.PlayOnce(clip, waiting.Name);
    }
}
