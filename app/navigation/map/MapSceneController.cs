using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Leads the map's screen: shows what is hidden at first, and announces the first introduction.</summary>
public sealed class MapSceneController : SceneController
{
    public Transition? transition;
    public IntroductionController? introduction;
    public float transitionDelay = 2;
    public float introductionDelay = 2;

    /// <summary>
    /// The scene that the child comes from, on a way forward or back; the history alone would not tell after a way back. Empty
    /// when the map runs by itself.
    /// </summary>
    public static string SceneBefore => AppController.Instance.OrNone()?.Application.LastSceneId ?? "";

    protected override void OnCreate()
    {
        base.OnCreate();
        transition ??= Get<Transition>();
        if (transition != null)
            transition.startConcealed = SceneBefore == StartSceneController.SceneName;
    }

    protected override void SetupProps()
    {
        base.SetupProps();
        if (AppController.Instance.OrNone()?.firstNavigationInitiated != true)
            SceneReadyForTransition("");
    }

    protected override void SceneReadyForTransition(string scene)
    {
        base.SceneReadyForTransition(scene);
        Delay(transitionDelay, Reveal);
        if (AppController.Instance.OrNone()?.PlayerPrefsManager.IsFirstRunCompleted == false)
            Delay(introductionDelay, StartIntroduction);
    }

    public override void Reveal()
    {
        base.Reveal();
        if (SceneBefore == StartSceneController.SceneName)
            transition?.Reveal();
    }

    public void StartIntroduction() => introduction?.Play();
}
