using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lets stars fly from wherever a finger comes down.</summary>
public sealed class PlayParticleOnCursor : Component
{
    /// <summary>The one that shows the particles when none is set.</summary>
    public Camera? cam;

    /// <summary>The particles on the own object when none are set.</summary>
    public Particles? particleSys;

    public Particles? subEmitter;
    public Colour particleColor = Colour.White;

    protected override void OnStart() => particleSys ??= Get<Particles>();

    protected override void OnFrame()
    {
        if (Input.Touches is [.., { Phase: TouchPhase.Began } newest])
            PlayAtLocation(newest.Position);
    }

    /// <summary>Begins at a point of the screen, unless the stars of the last touch are still coming.</summary>
    public void PlayAtLocation(Vector2 screenPosition)
    {
        if (particleSys!.IsEmitting)
            return;
        Transform.Position = (cam.OrNone() ?? Camera.Showing(Object)).ToWorld(screenPosition, Transform.Position.Z);
        particleSys.Colour = particleColor;
        particleSys.Play();
        if (!subEmitter.Exists())
            return;
        subEmitter.Colour = particleColor;
        subEmitter.Play();
    }
}
