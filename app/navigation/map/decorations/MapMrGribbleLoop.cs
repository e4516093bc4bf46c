using Engine;

namespace QUIB.Framework;

/// <summary>Mr Gribble stands about, and now and then does one of the things he likes.</summary>
public sealed class MapMrGribbleLoop : Component
{
    public string _InitialAnimation = "Idle";
    public List<string> _RandomAnimations = [];
    public SkeletonGraphic? _Skeleton;

    /// <summary>Seconds from one of them to the next.</summary>
    public MinMax _TimeRange = new(5, 10);

    protected override void OnStart()
    {
        _Skeleton!.AnimationName = _InitialAnimation;
        PlayLater();
    }

    void Play()
    {
        var animation = _RandomAnimations[Game.Chance.Next(_RandomAnimations.Count)];
        _Skeleton!.AnimationState!.PlayOnce(animation, _InitialAnimation);
        PlayLater();
    }

    void PlayLater()
    {
        if (_RandomAnimations.Count > 0)
            Delay(_TimeRange.Draw(), Play);
    }
}
