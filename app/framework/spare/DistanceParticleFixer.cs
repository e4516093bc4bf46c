using Engine;

namespace QUIB.Framework;

/// <summary>Lets particles begin only where their object has come to rest, not on its way there.</summary>
public sealed class DistanceParticleFixer : Component
{
    /// <summary>The particles on the own object when none are set.</summary>
    public Particles? particle;

    protected override void OnEnable()
    {
        particle ??= Get<Particles>();
        particle!.Stop();
        Run(PlayOncePlaced());
    }

    protected override void OnDisable() => particle!.Stop();

    IEnumerator<Wait> PlayOncePlaced()
    {
        yield return Wait.EndOfFrame;
        particle!.Play();
    }
}
