/*
 * Puts the whole mud track together in one call to Build: sounds, scenery, truck, family, score,
 * touch area and game logic. What belongs to the track hangs under one View, while the score, the
 * touch area and the go sign hang on the canvas beside it. A single MonsterTruck is shared by the
 * touch handler, the controller and the BackgroundRepeater, so all three work on the same state.
 * Strip lays the panels of the stand and the ground side by side.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Mud;

/// <summary>A mud track with a ramp, and a stand full of friends.</summary>
public static class TripMudScene
{
    public const string Name = "TripMud";

    public const float PanelWidth = 2048;
    const float TruckX = 0;
    const float TruckGround = 130;
    const float TruckSize = 0.74f;
    const float FamilyGround = 100;

    /// <summary>From the back to the front: Kelto is the smallest.</summary>
    static readonly string[] Family = ["Odrey", "Zorla", "Quenby", "Kelto"];

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        // Made early because the travellers below are given the bank.
        var bank = sounds.Add(new MonsterTruckSoundBank(sounds));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Track").With<Canvas>();
        screen.Child("Sky").Picture("trip/mud/sky");
        var view = screen.Child("View").Stretched();
        var stand = Strip(view, "Stand", 330, 520, 2, i => $"trip/mud/stand-{i}");
        var track = Strip(view, "Ground", 0, 420, 3, i => $"trip/mud/track-{i}");
        var ramp = view.Child("Ramp").At(Anchor.Bottom, 1800, 170).Picture("trip/mud/ramp").Off();

        // A sibling of the truck and not its child, so it does not inherit the truck's moves;
        // MonsterTruck is handed it as a field. It lies at 130 - 26 = 104.
        var shadow = view.Child("Shadow").At(Anchor.Bottom, 0, TruckGround - 26).Scaled(TruckSize).Picture("trip/mud/shadow");
        var place = view.Child("Monster Truck").Scaled(TruckSize);
        var vehicle = place.Add(new Vehicle(place, "MonsterTruck", "Bramwick"));
        place.At(Anchor.Bottom, TruckX, TruckGround).With<EyeCatcher>();
        // The with expression makes a copy, so the shared DustPuff look keeps its own values.
        var dust = place.Child("Dust").At(Anchor.BottomLeft, 40, 30)
            .Emits(ParticleLook.DustPuff with { Burst = 0, Rate = 26, IsEndless = true }).Off();
        // They stand nearer than the truck.
        var startLine = view.Child("Start Line").At(Anchor.Bottom);
        // ToArray creates the four travellers at once; a bare Select is lazy and would create them
        // anew each time it was gone through.
        var family = Family.Select(who => startLine.Traveller(who, -1300, FamilyGround, bank)).ToArray();

        var score = screen.Child("Score").At(Anchor.Top, 0, -190).Child("Number")
            .Label("", 300, "#e8663f", out var number, text => text.Weight = FontWeight.Bold);
        var touch = screen.Child("Touch").Stretched().Touchable();
        var go = screen.Child("Go").At(Anchor.BottomRight, -60, 50).Scaled(0.8f).Picture("trip/mud/go")
            .With(new ImagePulser { pulseFactor = 0.74f, pulseSpeed = 2.4f }).Off();

        var truck = new MonsterTruck { Vehicle = vehicle, Dust = dust, shadow = shadow };
        var game = new MonsterTruckController
        {
            truck = truck,
            family = family,
            startPlaces = [-440, -625, -925, -785],
            mudPlaces = [475, 637, 890, 768],
            startLine = startLine,
            view = view,
            scoreText = number,
            goButton = go,
            celebration = MinigameCelebration.AddTo(root),
            mapButton = MapButton.AddTo(root).Get<MapButton>()!,
            tutorial = tutorial,
        };
        place.With(truck);
        var pop = touch.Sound("games/pop");
        // Answers when the finger goes down, not when it lifts, so a tap reaches the truck without
        // delay.
        touch.With<EventTrigger>(trigger => trigger.On(PointerKind.Down, pointer =>
        {
            Burst.At(touch, pointer.World, Burst.Touch);
            pop.Play();
            truck.Interact();
        }));
        root.Child("Game").With(game).With(new BackgroundRepeater
        {
            Track = track, Stand = stand, startLine = startLine, ramp = ramp, RampX = TruckX + 260, truck = truck,
            controller = game,
        });
    }

    static PanelStrip Strip(SceneObject view, string name, float y, float height, int count, Func<int, string> picture)
    {
        // The whole-number division below picks the panel that sits at x = 0. Three panels get the
        // offsets -1, 0 and 1 and lie at -2048, 0 and 2048; two get 0 and 1 and lie at 0 and 2048.
        // Their pictures count from 1, hence i + 1.
        var strip = view.Child(name).Stretched();
        // A little wider than their distance, or a hairline shows between them.
        List<SceneObject> panels =
        [
            .. Enumerable.Range(0, count).Select(i => strip.Child("Panel")
                .At(Anchor.Bottom, (i - (count - 1) / 2) * PanelWidth, y)
                .Sized(PanelWidth + 4, height).Picture(picture(i + 1))),
        ];
        // Pitch is the distance from panel to panel, without the 4 units by which they overlap.
        return strip.Add(new PanelStrip { Panels = panels, Pitch = PanelWidth });
    }
}
