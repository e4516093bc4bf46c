/*
 * Assembles the whole activity under one root object. A single FiretruckGameController is made
 * first, because the cab, the road and the intro all take it while they are built. It is attached
 * to "Game" after them, once it can be handed all three.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>The road as it is seen out of the cab of a fire engine.</summary>
public static class FiretruckScene
{
    public const string Name = "Firetruck";

    public static void Build(SceneObject root)
    {
        // The horizon lies above the middle, or the dashboard would hide the road.
        var driver = root.Child("Driver").With(out Camera eyes, it =>
        {
            (it.IsMain, it.FieldOfView, it.Horizon) = (false, 60, 0.42f);
            (it.Order, it.Background, it.Sees) = (-1, "#9cd07c", 1 << RoadBuilder.Layer);
        });
        driver.Transform.LocalPosition = new(0, 0, -10);
        // The two masks are complements: the driver's camera sees just the road's layer, this one
        // all the others. With no background of its own it leaves the road visible behind the cab.
        root.Child("Main Camera").With<Camera>(it => (it.Background, it.Sees) = (null, ~(1u << RoadBuilder.Layer)));

        var view = root.Child("Cab").With<Canvas>();
        var truck = new FiretruckGameController { mainCanvas = view, EnvironmentCamera = eyes };
        driver.With(new FiretruckBumps { Controller = truck });
        var cab = new CabBuilder(view, truck);
        var road = new RoadBuilder(root.Child("Road"), view, truck).Build();
        var intro = IntroBuilder.Build(root.Child("Intro"), truck);
        var sounds = root.Child("Sounds");
        var bank = new FiretruckSoundBank(sounds);
        sounds.With(bank);
        // The object's name is the key by which the bank tells whose mouth moves.
        foreach (var who in new[] { intro.quenby.Object, intro.zorla.Object })
            who.With(new Talker { IsSpeaking = () => bank.Speaks(who.Name) });
        root.Child("Game").With(truck.With(road, intro, cab)).With<FiretruckCombinations>();
        root.Child("Scene").With<FiretruckGameSceneController>();
        EndScreen.AddTo(root);
    }
}
