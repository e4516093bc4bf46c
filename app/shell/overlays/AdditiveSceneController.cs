using KVT.VornPlatform.Bridge;

namespace Kestova.Framework;

/// <summary>Leads a scene on top of another one that hides by itself as soon as a further one is to take its place.</summary>
public class AdditiveSceneController : SceneController
{
    /// <summary>Seconds that showing and hiding take.</summary>
    public float transitionTime = 2;

    public event Action? OnConcealed;

    protected override void OnStart()
    {
        base.OnStart();
        Reveal();
    }

    public override void Reveal()
    {
        base.Reveal();
        Delay(transitionTime, RevealComplete);
    }

    protected override void AdditiveLoadStarted(string scene)
    {
        base.AdditiveLoadStarted(scene);
        Conceal();
    }

    public override void Conceal()
    {
        base.Conceal();
        Delay(transitionTime, ConcealComplete);
    }

    protected override void ConcealComplete()
    {
        base.ConcealComplete();
        concealed = true;
        Engine.Events.Raise(OnConcealed);
    }
}
