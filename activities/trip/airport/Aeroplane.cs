using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>The aeroplane, with a window seat for each of the family. It looks to the right.</summary>
public sealed class Aeroplane : Component
{
    const float SeatSize = 300;
    const float BoardingSeconds = 1;

    /// <summary>Where the feet of those are who sit behind the panes.</summary>
    const float Floor = -200;

    static readonly float[] Windows = [-500, -270, -40, 190];

    /// <summary>Where the wheels are when it stands on them, and in flight behind the hull.</summary>
    const float WheelsDown = -330, WheelsUp = -115;

    readonly Image wheels;
    readonly SceneObject cabin;

    public Aeroplane(SceneObject it)
    {
        it.Sized(1700, 960);
        it.Child("Wheels").At(32, WheelsDown).Picture("trip/plane-wheels", out wheels, wheels => wheels.NearGround = 1);
        it.Child("Inside").At(-155, 0).Picture("trip/plane-inside");
        // Whoever jumps for joy stays below the roof.
        cabin = it.Child("Cabin").Sized(1300, 290).With<Mask>();
        // Its tail reaches further back than its nose does to the front.
        Hull = it.Child("Hull").At(-150, 0).Picture("trip/plane").Touchable();
        var bell = Hull.Sound("games/ding");
        Hull.With<EventTrigger>(trigger => trigger.On(PointerKind.Click, pointer =>
        {
            bell.Play();
            Burst.At(Hull, pointer.World, Burst.Touch);
            Wave();
        }));
        Door = it.Child("Open Door").At(414, -32).Picture("trip/plane-door").Off();
    }

    public SceneObject Hull { get; }

    public SceneObject Door { get; }

    /// <summary>For whoever is in the aeroplane when the scene begins.</summary>
    public SceneObject Seat(string who, int window)
    {
        var it = cabin.Child(who).Figure(who, out var figure, "happy");
        figure.Skeleton!.Wear("shadow", Skeleton.Nothing);
        Shrink(it);
        return it.At(Windows[window], Floor);
    }

    /// <summary>Somebody comes in where the finger has let go, and walks to a seat by a window.</summary>
    public Tween Board(Walker who, int window)
    {
        who.Object.SetParent(cabin);
        who.Get<SkeletonGraphic>()!.Skeleton!.Wear("shadow", Skeleton.Nothing);
        Shrink(who.Object);
        who.Object.At(Math.Clamp(who.Transform.AnchoredX, Windows[0], Windows[^1]), Floor);
        return who.To(new(Windows[window], Floor), BoardingSeconds);
    }

    /// <summary>Its shadow comes up to meet the wheels.</summary>
    public void TouchDown(float seconds) => Tween.Value(wheels.Object, 0, 1, seconds, near => wheels.NearGround = near);

    public void LeaveGround(float seconds) => Tween.Value(wheels.Object, 1, 0, seconds, near => wheels.NearGround = near);

    public void DrawUpWheels(float seconds) => Tween.AnchoredY(wheels.Object, WheelsUp, seconds).Ease(Ease.InOutSine);

    /// <summary>Those at the windows wave, each a little later than the one before.</summary>
    public void Wave()
    {
        var later = 0f;
        foreach (var who in cabin.FindAll<SkeletonGraphic>().Where(who => who.AnimationName == "happy"))
        {
            Tween.Delay(who.Object, later, () => who.AnimationState!.PlayOnce("wave", "happy"));
            later += 0.12f;
        }
    }

    /// <summary>Everybody's head fits into a window.</summary>
    static void Shrink(SceneObject it)
    {
        it.Transform.Pivot = new(0.5f, 0);
        it.Transform.UniformScale = 1;
        it.Transform.Size *= SeatSize / it.Transform.Height;
    }
}
