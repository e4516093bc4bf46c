using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Something on the road that answers a finger. It stands on the ground and comes nearer as the truck drives.</summary>
public abstract class FiretruckCollider : Component, IPointerDown
{
    /// <summary>Here things come into sight, and fade in.</summary>
    public const float Horizon = 60;

    /// <summary>Here they have passed the truck, and nobody sees them, however far the driver leans.</summary>
    public const float Passed = -9;

    const float FadeInSeconds = 1.5f;

    public required FiretruckGameController Controller;

    protected FiretruckSpawner Spawner => Controller.Spawner;

    public float Depth
    {
        get => Transform.Position.Z;
        set => Transform.Position = Transform.Position with { Z = value };
    }

    public virtual void OnTouched()
    {
    }

    void IPointerDown.OnPointerDown(PointerData pointer) => OnTouched();

    protected void Move() => Transform.Position -= new Vector3(0, 0, Controller.Way);

    /// <summary>For good.</summary>
    public static void FadeAway(SceneObject it)
    {
        var all = it.GetOrAdd<CanvasGroup>();
        Tween.Alpha(all, 0, FadeInSeconds).OnComplete(() => it.SetActive(false));
    }

    /// <summary>Lets something appear where there was nothing before.</summary>
    public static void FadeIn(SceneObject it, float seconds = FadeInSeconds)
    {
        foreach (var part in it.FindAll<Graphic>())
        {
            // Places for fingers stay unseen.
            if (part.Colour == Colour.Clear)
                continue;
            part.Alpha = 0;
            Tween.Alpha(part, 1, seconds);
        }
    }
}
