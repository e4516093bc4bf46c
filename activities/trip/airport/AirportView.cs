using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Builds the two airports, each on a canvas of its own that is off until its part of the trip comes.</summary>
static class AirportView
{
    /// <summary>Where the aeroplane stands on its wheels.</summary>
    public const float PlaneY = 203;

    const float PlaneSize = 0.78f;
    const float MotorhomeSize = 0.74f;

    /// <summary>The ground, here and nearer to us.</summary>
    const float Apron = -164;

    const float Kerb = -470;

    static readonly float[] FamilyX = [-780, -600, -375, -115];
    static readonly string[] Family = ["Kelto", "Zorla", "Odrey", "Bramwick"];

    public static void AddIntro(SceneObject root, MotorhomeSoundbank bank)
    {
        var view = Ground(root, "Arrival");
        var plane = view.Child("Aeroplane").At(2100, 700).Turned(-10);
        var aeroplane = plane.Add(new Aeroplane(plane));
        plane.Transform.LocalScale = new(-PlaneSize, PlaneSize, 1);
        var passengers = Family.Select(aeroplane.Seat).ToArray();
        view.Child("Stairs").At(466, -34).Scaled(0.745f).Picture("trip/stairs");
        var quenby = view.Traveller("Quenby", 1180, -250, bank);

        var motorhome = view.Child("Motorhome");
        var vehicle = motorhome.Add(new Vehicle(motorhome, "Motorhome", Family));
        Park(motorhome, -560, MotorhomeSize, 0);
        vehicle.Figure.AnimationName = "board";
        foreach (var rider in vehicle.Riders)
            rider.Object.Off();
        var family = Family.Select(who => view.Traveller(who, 600, 60, bank)).ToArray();
        foreach (var who in family)
            who.Object.Off();
        view.With(new AirportIntro
        {
            plane = aeroplane,
            quenby = quenby,
            motorhome = vehicle,
            passengers = passengers,
            family = family,
            stairsFoot = view.Child("Foot of the Stairs").At(290, Apron),
            target = view.Child("Door of the Motorhome").At(-600, Kerb - 20),
        });
    }

    public static void AddOutro(SceneObject root, MotorhomeSoundbank bank, Tutorial tutorial)
    {
        var view = Ground(root, "Departure");
        var plane = view.Child("Aeroplane").At(240, PlaneY).Scaled(PlaneSize);
        var aeroplane = plane.Add(new Aeroplane(plane));
        aeroplane.Door.SetActive(true);
        aeroplane.Hull.With<DropTarget>(target => target.Wobbles = false);
        var family = Family.Select((who, i) =>
        {
            var walker = view.Traveller(who, FamilyX[i], Kerb + 70, bank);
            walker.Object.With(out DragOnto drag);
            return walker.Object.Add(new AirportCharacterDrag { Drag = drag, Walker = walker });
        }).ToArray();
        var motorhome = view.Child("Motorhome");
        var vehicle = motorhome.Add(new Vehicle(motorhome, "Motorhome", "Quenby"));
        Park(motorhome, -400, 1, -40);
        view.With(new AirportOutro
        {
            motorhome = vehicle,
            plane = aeroplane,
            family = family,
            tutorial = tutorial,
            BackButton = MapButton.Corner(view).Get<Button>()!,
        });
    }

    static SceneObject Ground(SceneObject root, string name)
    {
        var view = root.Child(name).With<Canvas>().Off();
        view.Child("Airport").Picture("trip/airport").AnswersWhereTapped("games/pop", Burst.Touch);
        return view;
    }

    /// <summary>It is about to drive to the left.</summary>
    static void Park(SceneObject motorhome, float x, float size, float nearer)
    {
        motorhome.Transform.Pivot = new(0.5f, 0);
        motorhome.At(x, Kerb + nearer).Transform.LocalScale = new(-size, size, 1);
        motorhome.Touchable().AnswersTap("games/horn");
    }
}
