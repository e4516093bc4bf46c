using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>The base of the map from which a child reaches every activity.</summary>
public class MapController : Component
{
    const float SecondsBetweenButtons = 0.05f;

    public SceneObject? framesContainer;

    /// <summary>The frames of the locations in ring order, each with a button.</summary>
    public List<SceneObject> frames = [];

    public float frameConcealAmount = 200;
    public float frameConcealTime = 0.95f;

    /// <summary>Stars under the finger.</summary>
    public PlayParticleOnCursor? cursorParticles;

    /// <summary>Until the map's first introduction in this run has ended.</summary>
    public static readonly PerRun<bool> firstRun = new(() => true);

    /// <summary>Carries the id of the location that the child enters.</summary>
    public static Signal<string> mapItemSelected = new();

    protected override void OnStart()
    {
        MapItemController.mapItemSelected += OnMapItemSelected;
        cursorParticles ??= Scenes.Find("Star Burst Click")?.Get<PlayParticleOnCursor>();
    }

    public virtual void BeginIntro() { }

    /// <summary>Moves the first six frames, which stand in two rows of three, out of the way.</summary>
    public virtual void ConcealFrames()
    {
        EnableCursorParticles(false);
        for (var i = 0; i < Math.Min(frames.Count, 6); i++)
        {
            SetInteractable(frames[i], false);
            var away = new Vector2(2 * (i % 3 - 1), i < 3 ? 1 : -1) * frameConcealAmount;
            Tween.Anchored(frames[i], away, frameConcealTime).Ease(Ease.InCubic);
        }
    }

    public virtual void RevealFrames()
    {
        foreach (var frame in frames)
            SetInteractable(frame, true);
        Tween.Delay(Object, frames.Count * SecondsBetweenButtons + frameConcealTime, () => EnableCursorParticles(true));
    }

    protected void EnableCursorParticles(bool on)
    {
        if (cursorParticles.Exists())
            cursorParticles.Enabled = on;
    }

    protected static void SetInteractable(SceneObject frame, bool on)
    {
        if (frame.Find<Button>() is { } button)
            button.IsInteractable = on;
    }

    void OnMapItemSelected(string id) => mapItemSelected.Raise(id);
}
