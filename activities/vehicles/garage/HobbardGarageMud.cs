using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>A wheel that splashes whenever it rolls through a puddle.</summary>
public sealed class HobbardGarageMudSplash : Component
{
    static readonly ParticleLook Mud = ParticleLook.Splash with { Colours = ["#7a5233", "#8f6645", "#a97a5e"] };

    bool isInPuddle;

    public required HobbardGarageSoundBank Sounds;
    public required IReadOnlyList<SceneObject> Puddles;

    /// <summary>The car to which the wheel belongs, if that gets dirty.</summary>
    public HobbardGarageCarMud? Car;

    protected override void OnFrame()
    {
        var was = isInPuddle;
        var place = Camera.Showing(Object).ToScreen(Transform.Position);
        isInPuddle = Puddles.Any(puddle => puddle.Transform.IsUnder(place));
        if (was || !isInPuddle)
            return;
        Burst.At(Object, Mud);
        Sounds.PlaySplash();
        Car?.Splash();
    }
}

/// <summary>The mud on a car: it comes with the first puddle, and goes in the car wash.</summary>
public sealed class HobbardGarageCarMud : Component
{
    const float SplashSeconds = 1;

    public required Graphic Picture;

    public bool IsClean => Picture.Alpha == 0;

    public void Splash()
    {
        if (IsClean)
            Tween.Alpha(Picture, 1, SplashSeconds).Ease(Ease.InOutSine);
    }

    /// <param name="value">The share of all mud that goes.</param>
    public void ClearMud(float value) => Picture.Alpha = Math.Clamp(Picture.Alpha - value, 0, 1);
}
