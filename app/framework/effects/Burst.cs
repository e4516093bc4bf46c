using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Particles that fly up once and clean up after themselves: <c>Burst.At(basket)</c>.</summary>
public static class Burst
{
    const float MostSeconds = 2;

    /// <summary>A few small stars, as something clicks into place.</summary>
    public static readonly ParticleLook Click =
        ParticleLook.StarBurst with { Burst = 12, Speed = (150, 520), Size = (18, 44), Duration = 0 };

    /// <summary>A few of them, where a finger has touched nothing in particular.</summary>
    public static readonly ParticleLook Touch = Click with { Burst = 7 };

    /// <summary>Stars above the middle of something, or what else is given. They stay when it goes.</summary>
    public static void At(SceneObject it, ParticleLook? look = null) => At(it, it.Transform.WorldCenter, look);

    /// <summary>The same above any place of something large.</summary>
    public static void At(SceneObject it, Vector3 place, ParticleLook? look = null)
    {
        var burst = (TopCanvas.Of(it)?.Object ?? it.Scene!.Root).Child("Burst");
        burst.Transform.Position = place;
        burst.Emits(look ?? ParticleLook.StarBurst).With<EquallyLarge>().Destroy(MostSeconds);
    }
}
