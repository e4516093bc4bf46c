using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Leads a scene that lies on top of another one: shows its panel, hides it when asked, and closes the scene.</summary>
public class OverlaySceneController : SceneController
{
    const int FramesToReveal = 2;

    bool hasClosed;

    /// <summary>The panel's movement; may be missing.</summary>
    public Transition? transition;

    public bool revealOnStart = true;

    /// <summary>Whether the overlay takes its own scene away.</summary>
    public bool unloadOnClose;

    public static Signal closed = new();

    /// <summary>An overlay is no screen of its own: it announces no start and leaves the top menu alone.</summary>
    protected override void OnStart()
    {
        if (!initialized)
            SetupProps();
        Run(RevealSoon());
    }

    public override void Reveal()
    {
        base.Reveal();
        hasClosed = false;
        transition.OrNone()?.Reveal();
    }

    public override void Conceal()
    {
        base.Conceal();
        if (transition.Exists())
        {
            transition.Conceal();
            Delay(transition.transitionTime, ConcealComplete);
        }
        else if (unloadOnClose)
        {
            CloseScene();
        }
    }

    protected override void ConcealComplete()
    {
        base.ConcealComplete();
        CloseScene();
    }

    /// <summary>Closes once, however often it is asked.</summary>
    public void CloseScene()
    {
        if (hasClosed)
            return;
        hasClosed = true;
        closed.Raise();
        if (unloadOnClose && this.Exists() && Object.Scene is { } scene)
            Scenes.Unload(scene);
    }

    /// <summary>For the close button.</summary>
    public void OnCloseSelected() => Conceal();

    IEnumerator<Wait> RevealSoon()
    {
        for (var frame = 0; frame < FramesToReveal; frame++)
            yield return Wait.Frame;
        if (revealOnStart)
            Reveal();
    }
}
