/*
 * Parks four vehicles on two roads, the far one first so that the near one is drawn over it. Park
 * builds each vehicle with its riders and has a touch step through the clips.
 */
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Vehicles of the cast, with people behind their panes. A touch plays the next clip.</summary>
static class LookVehicles
{
    static readonly string[] Clips = ["Driving", "Braking Quickly", "Jumping", "OpenDoor", "CloseDoor", "Idle"];

    public static void Build(SceneObject root)
    {
        var view = root.Child("View").With<Canvas>();
        view.Child("Sky").Stretched().Plain("#cdeaf8");
        view.Child("Far Road").At(Anchor.Bottom, 0, 560).Sized(2048, 60).Plain("#b9b4c2");
        view.Child("Road").At(Anchor.Bottom).Sized(2048, 110).Plain("#8a8396");
        Park(view, 470, 580, 0.6f, "Motorhome", "Kelto", "Zorla", "Odrey", "Bramwick");
        Park(view, 1500, 580, 0.72f, "MonsterTruck", "Bramwick");
        Park(view, 500, 60, 0.8f, "Car", "Kelto", "Zorla", "Odrey", "Bramwick");
        Park(view, 1480, 60, 0.8f, "TowTruck", "Torvin");
    }

    static void Park(SceneObject road, float x, float y, float scale, string name, params string[] riders)
    {
        var place = road.Child(name).At(Anchor.BottomLeft, x, y).Scaled(scale);
        // The position is where the wheels stand, so a different scale leaves the vehicle on its
        // road.
        place.Transform.Pivot = new(0.5f, 0);
        var vehicle = new Vehicle(place, name, riders);
        var next = 0;
        // Each vehicle counts for itself: the first touch gives Driving, the sixth Idle, the
        // seventh Driving again.
        place.With(vehicle).Touchable().OnClick(() => vehicle.Figure.AnimationName = Clips[next++ % Clips.Length]);
    }
}
