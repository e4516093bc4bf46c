using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Somebody who hides. The first touch finds them.</summary>
public sealed class HidingSpotCharacterController : Component
{
    public const string idleAnimation = "idle";
    public const string foundAnimation = "found";

    /// <summary>While they wait behind something.</summary>
    public const string PeekAnimation = "peek";

    /// <summary>Not found yet.</summary>
    bool active = true;

    /// <summary>Zorla is 0.</summary>
    public int index;

    /// <summary>Invisible and out of reach until the counting is over.</summary>
    public required CanvasGroup group;

    public required SkeletonGraphic skeletonGraphic;

    /// <summary>Stands for them among those who are to be found.</summary>
    public required Blueprint iconController;

    public static Signal<HidingSpotCharacterController> selected = new();

    /// <summary>Somebody is touched who was found before.</summary>
    public static Signal<HidingSpotCharacterController> greeted = new();

    protected override void OnCreate() => CountdownController.countdownCompleted += OnCountdownCompleted;

    public void Generate(int place)
    {
        index = place;
        group.Alpha = 0;
        skeletonGraphic.AnimationName = PeekAnimation;
    }

    public void Selected()
    {
        (active ? selected : greeted).Raise(this);
        active = false;
    }

    /// <summary>Dresses for the season. Who has nothing for it stays as they are.</summary>
    public void UpdateCharacterClothesSet(CharacterClothingTheme theme)
    {
        if (skeletonGraphic.Skeleton is { } body && body.Data.HasSkin(theme.ToString()))
            body.SetSkin(theme.ToString());
    }

    void OnCountdownCompleted()
    {
        group.Alpha = 1;
        group.BlocksTouch = true;
    }
}
