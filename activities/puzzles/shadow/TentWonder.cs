using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>
/// What happens when the shadow is found: the picture flies into the tent, light breaks out behind it, and the thing hops for
/// joy. Pictures fly under this component's object.
/// </summary>
public sealed class TentWonder : Component
{
    /// <summary>As long as the shadow takes to turn into the thing.</summary>
    const float FlightSeconds = 0.65f;

    const float LandSeconds = 0.5f;

    const float LightFrom = 0.4f;
    const float LightUntil = 2.8f;
    const float LightFades = 0.5f;

    static readonly Vector3 Squashed = new(1.18f, 0.78f, 1);

    const float HopHeight = 34;
    const float HopSeconds = 0.16f;

    /// <summary>While its name is said.</summary>
    const float HopsFrom = 1.3f;

    const int Hops = 3;

    /// <summary>Stands in the tent.</summary>
    public required SceneObject shadow;

    /// <summary>Behind the tent.</summary>
    public required Image light;

    /// <param name="from">Where it starts; from its frame when not set.</param>
    public void Begin(Image picture, Vector3? from = null)
    {
        Fly(picture, from);
        Shine();
        Tween.AnchoredY(shadow, shadow.Transform.AnchoredY + HopHeight, HopSeconds).Ease(Ease.OutQuad).After(HopsFrom)
            .PingPong(Hops);
    }

    /// <summary>In a high arc over the frames. The frame stays behind, empty.</summary>
    void Fly(Image picture, Vector3? start)
    {
        var flying = Copying.PictureOf(picture.Object, Object);
        flying.Transform.Position = start ?? flying.Transform.Position;
        picture.Enabled = false;
        flying.Child("Trail").Emits(ParticleLook.SparkleTrail);

        var (from, to) = (Flat(flying.Transform.Position), Flat(shadow.Transform.WorldCenter));
        var height = Vector2.UnitY * (to.Y - from.Y);
        Tween.Along(flying, from + height, to + height / 2, to, FlightSeconds).Ease(Ease.InOutSine)
            .OnComplete(() => Land(flying));
        Tween.Scale(flying, shadow.Transform.Width / picture.PictureBox.Size.X, FlightSeconds).Ease(Ease.InOutSine);
    }

    void Land(SceneObject flying)
    {
        flying.Destroy();
        shadow.Transform.LocalScale = Squashed;
        Tween.Scale(shadow, 1, LandSeconds).Ease(Ease.OutBack);
        Burst.At(shadow);
    }

    void Shine()
    {
        light.Object.SetActive(true);
        light.Alpha = 0;
        Tween.Alpha(light, 1, LightFades).After(LightFrom);
        Tween.Alpha(light, 0, LightFades).After(LightUntil).OnComplete(() => light.Object.SetActive(false));
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
