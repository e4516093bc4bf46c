using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Celebrates the end of a stop: an eagle flies over and greets. <c>Celebration = MinigameCelebration.AddTo(root)</c>, then
/// <c>Celebration.ShowEndMinigameCelebration(EndMinigame)</c>.
/// </summary>
public sealed class MinigameCelebration : Component
{
    const string TripScene = "MotorhomeGame";

    const float FlightSeconds = 2;
    const float GreetSeconds = 1;

    /// <summary>The bird, and the places where it greets and where it leaves.</summary>
    public SceneObject? eagle;

    public SceneObject? eagleMiddle;
    public SceneObject? eagleEnd;

    /// <summary>Leads back to the trip when the bird has gone.</summary>
    public bool endSceneOnComplete;

    /// <summary>Seconds until then.</summary>
    public float endDelay;

    AudioSource? fanfare;

    public static MinigameCelebration AddTo(SceneObject scene)
    {
        var sky = scene.Child("Celebration").With<Canvas>(canvas => canvas.Order = CanvasOrder.Celebration);
        var eagle = sky.Child("Eagle").At(-1360, 350).Sized(760, 470).Figure("Eagle", "fly").Off();
        return sky.Add<MinigameCelebration>(it =>
        {
            it.eagle = eagle;
            it.eagleMiddle = sky.Child("Middle").At(0, 310);
            it.eagleEnd = sky.Child("End").At(1360, 480);
            it.fanfare = sky.Music("games/tada", loops: false);
        });
    }

    /// <summary>The call comes when the bird has gone, or at once where there is none.</summary>
    public void ShowEndMinigameCelebration(Action? onComplete = null) => Run(Fly(onComplete));

    public void EndSceneStart() => Run(EndScene());

    IEnumerator<Wait> Fly(Action? onComplete)
    {
        if (eagle.Exists() && eagleMiddle.Exists() && eagleEnd.Exists())
        {
            eagle.SetActive(true);
            fanfare?.Play();
            FlyTo(eagle, eagleMiddle);
            yield return Wait.Seconds(FlightSeconds);
            eagle.Get<SkeletonGraphic>()?.AnimationState?.PlayOnce("greet", "fly");
            Burst.At(eagle);
            yield return Wait.Seconds(GreetSeconds);
            FlyTo(eagle, eagleEnd);
            yield return Wait.Seconds(FlightSeconds);
        }
        onComplete.Raise();
        if (endSceneOnComplete)
            EndSceneStart();
    }

    IEnumerator<Wait> EndScene()
    {
        yield return Wait.Seconds(endDelay);
        ActivitySceneController.Instance.OrNone()?.LoadScene(TripScene);
    }

    static void FlyTo(SceneObject eagle, SceneObject place)
    {
        var to = place.Transform.Position;
        Tween.Move(eagle, new Vector2(to.X, to.Y), FlightSeconds).Ease(Ease.InOutSine);
    }
}
