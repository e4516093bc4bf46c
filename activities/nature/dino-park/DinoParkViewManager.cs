using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>Pulls the endless park along, by finger or by button. What lies further off moves less.</summary>
public sealed class DinoParkViewManager : Singleton<DinoParkViewManager>
{
    const float ButtonSeconds = 1;

    /// <summary>Share of a swipe's speed that is left after one second.</summary>
    const float RunOut = 0.06f;
    const float SlowestSpeed = 12;

    bool inButtonLerp;

    /// <summary>In units per second, after a finger has let go.</summary>
    float speed;

    float lastWay;

    public required PanelStrip LevelChunks;

    /// <summary>What lies behind, and how far it moves for each unit that the park does.</summary>
    public required (PanelStrip Strip, float Share)[] Backdrop;

    /// <summary>Holds all who walk on the pavement.</summary>
    public required SceneObject CharacterParent;

    /// <summary>The child has pulled the park along.</summary>
    public static Signal Moved = new();

    public void OnViewDragged(PointerData data)
    {
        if (inButtonLerp)
            return;
        lastWay = data.Delta.X;
        speed = 0;
        ChangeView(lastWay);
        Moved.Raise();
    }

    /// <summary>The park runs on for a moment.</summary>
    public void OnViewReleased(PointerData data)
    {
        speed = lastWay / Game.StepSeconds;
        lastWay = 0;
    }

    /// <param name="amount">To the left below 0.</param>
    public void ViewChangeButton(float amount)
    {
        if (inButtonLerp)
            return;
        inButtonLerp = true;
        speed = 0;
        var before = 0f;
        Tween.Value(Object, 0, amount, ButtonSeconds, value =>
        {
            ChangeView(value - before);
            before = value;
        }).Ease(Ease.InOutSine).OnComplete(() => inButtonLerp = false);
        Moved.Raise();
    }

    public void ChangeView(float way)
    {
        LevelChunks.Move(way);
        foreach (var (strip, share) in Backdrop)
            strip.Move(way * share);
        CharacterParent.Transform.AnchoredX += way;
    }

    protected override void OnFrame()
    {
        if (speed == 0)
            return;
        speed *= MathF.Pow(RunOut, Game.StepSeconds);
        if (MathF.Abs(speed) < SlowestSpeed)
            speed = 0;
        ChangeView(speed * Game.StepSeconds);
    }
}
