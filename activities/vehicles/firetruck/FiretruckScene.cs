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
        root.Child("Driver").With(out Camera eyes, it =>
        {
            (it.IsMain, it.FieldOfView, it.Horizon) = (false, 60, 0.42f);
            (it.Order, it.Background, it.Sees) = (-1, "#9cd07c", 1 << RoadBuilder.Layer);
        }).With<FiretruckBumps>().Transform.LocalPosition = new(0, 0, -10);
        root.Child("Main Camera").With<Camera>(it => (it.Background, it.Sees) = (null, ~(1u << RoadBuilder.Layer)));

        var view = root.Child("Cab").With<Canvas>();
        var cab = new CabBuilder(view);
        var spawner = new RoadBuilder(root.Child("Road"), view).Build();
        var intro = IntroBuilder.Build(root.Child("Intro"));
        var sounds = root.Child("Sounds");
        var bank = new FiretruckSoundBank(sounds);
        sounds.With(bank);
        foreach (var who in new[] { intro.quenby.Object, intro.zorla.Object })
            who.With(new Talker { IsSpeaking = () => bank.Speaks(who.Name) });
        root.Child("Game").With(new FiretruckGameController
        {
            mainCanvas = view,
            Spawner = spawner,
            IntroScene = intro,
            HintSystem = cab.Hints,
            EnvironmentCamera = eyes,
            Lever = cab.Lever,
            FriendMarker = cab.FriendMarker,
        }).With<FiretruckCombinations>();
        root.Child("Scene").With<FiretruckGameSceneController>();
        EndScreen.AddTo(root);
    }
}
