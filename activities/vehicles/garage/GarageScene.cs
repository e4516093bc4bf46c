using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The places of the garage's story, one for each phase; only the present one is to be seen.</summary>
public static class GarageScene
{
    public const string Name = "Garage";

    public static void Build(SceneObject root)
    {
        var it = root.Child("Sounds");
        var sounds = it.Add(new HobbardGarageSoundBank(it));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Garage").With<Canvas>();
        root.Child("Game").With(new HobbardGarageGameController
        {
            mainCanvas = screen,
            Sounds = sounds,
            Tutorial = tutorial,
            gamePhases = new GarageBuilder(screen, tutorial, sounds).Phases(),
        });
        root.Child("Scene").With<GarageSceneController>();
        EndScreen.AddTo(root);
    }
}
