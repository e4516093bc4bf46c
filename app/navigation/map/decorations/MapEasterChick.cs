using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>A chick of a few pictures that hops, looks about and turns round.</summary>
public sealed class MapEasterChick : Component
{
    /// <summary>The first one shows it at rest.</summary>
    public Sprite?[] _AnimationsFrames = [];

    /// <summary>Seconds before each picture.</summary>
    public MinMax[] _TimeBetweenAnimations = [];

    public MinMax _FlipXDelay = new(3, 6);

    int _NextState;
    Image _Renderer = null!;

    protected override void OnStart()
    {
        _Renderer = Get<Image>()!;
        ShowIdle();
        Flip();
    }

    protected override void OnDestroy() => CancelDelays();

    void ShowIdle()
    {
        _Renderer.Sprite = _AnimationsFrames[0];
        _NextState = Game.Chance.Next(1, _AnimationsFrames.Length);
        Delay(_TimeBetweenAnimations[_NextState].Draw(), ShowNext);
    }

    void ShowNext()
    {
        _Renderer.Sprite = _AnimationsFrames[_NextState];
        Delay(_TimeBetweenAnimations[0].Draw(), ShowIdle);
    }

    void Flip()
    {
        Transform.LocalScale = new Vector3(-Transform.LocalScale.X, 1, 1);
        Delay(_FlipXDelay.Draw(), Flip);
    }
}
