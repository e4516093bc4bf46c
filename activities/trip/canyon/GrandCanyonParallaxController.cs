using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>Lets the canyon pass below the helicopter, what is near faster than what is far.</summary>
public sealed class GrandCanyonParallaxController : Component
{
    /// <summary>In canvas units a step, as all speeds here.</summary>
    const float Fastest = 4;

    const float Slowest = 1.2f;

    /// <summary>How much slower it becomes in a second.</summary>
    const float Braking = 0.8f;

    const float FarPart = 0.2f;
    const float MiddlePart = 0.4f;

    public required PanelStrip bgGroup, mgGroup, fgExtraGroup;

    /// <summary>The rocks and the river, with all that hides there.</summary>
    public required SceneObject fgGroup;

    public float scrollingSpeed = Fastest;
    public float currentSpeed = Fastest;
    public bool isScrolling = true;

    /// <summary>Something is near that a child shall see.</summary>
    public bool Slowing;

    protected override void OnFrame()
    {
        if (!isScrolling)
            return;
        currentSpeed = Math.Clamp(Slowing ? currentSpeed - Braking * Game.StepSeconds : scrollingSpeed, Slowest, Fastest);
        fgGroup.Transform.AnchoredX -= currentSpeed;
        fgExtraGroup.Move(-currentSpeed * MiddlePart);
        mgGroup.Move(-currentSpeed * MiddlePart);
        bgGroup.Move(-currentSpeed * FarPart);
    }
}
