/*
 * Alternates a skeleton between a looping idle animation and a single showing of another.
 * PlayLater waits a random time, Play starts the showing and listens for its end, and OnComplete
 * goes back to idle and waits again. Without a skeleton on its object, the component destroys
 * itself at the start.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Plays one animation at odd moments, and says so when it should be heard.</summary>
public sealed class RandomAnimationControl : Component
{
    public string _RandomAnimationNameToPlay = "";
    public string _IdleAnimationName = "";
    public float _MinDelay = 3;
    public float _MaxDelay = 6;
    public bool _PlaySoundEffect;

    SkeletonGraphic? _Animator;

    public static Signal PlaySoundEffect = new();

    protected override void OnStart()
    {
        _Animator = Get<SkeletonGraphic>();
        if (_Animator == null)
        {
            Log.Warning($"{Object.Name} does not have a skeleton set up");
            Destroy();
            return;
        }
        PlayLater();
    }

    protected override void OnDestroy()
    {
        CancelDelay(nameof(Play));
        StopListening();
    }

    void Play()
    {
        _Animator!.Loop = false;
        _Animator.AnimationName = _RandomAnimationNameToPlay;
        // Subscribed for each showing and removed in OnComplete, as the looping idle would
        // otherwise raise it after every round.
        _Animator.AnimationState!.Complete += OnComplete;
        if (_PlaySoundEffect)
            PlaySoundEffect.Raise();
    }

    void OnComplete(AnimationState state, int track, int rounds)
    {
        StopListening();
        _Animator!.Loop = true;
        _Animator.AnimationName = _IdleAnimationName;
        PlayLater();
    }

    void StopListening()
    {
        // No skeleton is held if OnStart found none.
        if (_Animator?.AnimationState is { } state)
            state.Complete -= OnComplete;
    }

    void PlayLater()
    {
        // Keeps at most one Play pending.
        CancelDelay(nameof(Play));
        Delay(MinMax.Between(_MinDelay, _MaxDelay), Play);
    }
}
