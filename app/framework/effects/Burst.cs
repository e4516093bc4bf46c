using Engine;

namespace QUIB.Framework;

/// <summary>Particles that fly up once and clean up after themselves: <c>Burst.At(basket)</c>.</summary>
public static class Burst
{
    const float MostSeconds = 2;

    /// <summary>A few small stars, as something clicks into place.</summary>
    public static readonly ParticleLook Click =
        ParticleLook.StarBurst with { Burst = 12, Speed = (150, 520), Size = (18, 44), Duration = 0 };

    /// <summary>Stars above the middle of something, or what else is given. They stay when it goes.</summary>
    public static void At(SceneObject it, ParticleLook? look = null)
    {
        var burst = (TopCanvas.Of(it)?.Object ?? it.Scene!.Root).Child("Burst");
        burst.Transform.Position = it.Transform.WorldCenter;
        burst.Emits(look ?? ParticleLook.StarBurst).Destroy(MostSeconds);
    }
}
