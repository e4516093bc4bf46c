using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>Pulls the endless park along, by finger or by button. What lies further off moves less.</summary>
public sealed partial class DinoParkViewManager : Singleton<DinoParkViewManager>
{
    const float ButtonSeconds = 1;

    /// <summary>Share of a swipe's speed that is left after one second.</summary>
    const float RunOut = 0.06f;
    const float SlowestSpeed = 12;
    const float FastestSpeed = 2600;

    /// <summary>How quickly the measured speed follows the finger's, per step.</summary>
    const float SpeedGrip = 0.4f;

    bool _inbuttonLerp;

    /// <summary>In units per second; the park keeps it for a while when a finger lets go.</summary>
    float speed;

    /// <summary>How far a finger has pulled the park in this step; nothing when none does.</summary>
    float? pulled;

    public required PanelStrip LevelChunks;

    public required InfiniteBackgroundController _infiniteBgController;
    public required List<DinoParkEquipment> _attractions;

    /// <summary>Holds all who walk on the pavement.</summary>
    public SceneObject CharacterParent => _infiniteBgController._characterParent;

    /// <summary>Fingers and buttons may pull the park along.</summary>
    public bool ViewChangeActive { get; set; }

    /// <summary>From now on a tap on a dinosaur invites somebody.</summary>
    public void EnableTapInteractionOnAttractions() => _attractions.ForEach(attraction => attraction.EnableTapInteraction());

    public void OnViewDragged(PointerData data)
    {
        if (!ViewChangeActive || _inbuttonLerp)
            return;
        pulled = (pulled ?? 0) + data.Delta.X;
        ViewDrag(data.Delta.X);
    }

    /// <summary>Pulls the park whether fingers may or not.</summary>
    public void ViewDrag(float way)
    {
        WaitForQuiet();
        ChangeView(way);
    }

    /// <summary>The park runs on for a moment, unless the finger was taken away.</summary>
    public void OnViewReleased(PointerData data)
    {
        pulled = null;
        if (data.IsCancelled)
            speed = 0;
    }

    /// <param name="amount">To the left below 0.</param>
    public void ViewChangeButton(float amount)
    {
        if (!ViewChangeActive || _inbuttonLerp)
            return;
        _inbuttonLerp = true;
        speed = 0;
        pulled = null;
        var before = 0f;
        Tween.Value(Object, 0, amount, ButtonSeconds, value =>
        {
            ChangeView(value - before);
            before = value;
        }).Ease(Ease.InOutSine).OnComplete(() => _inbuttonLerp = false);
    }

    public void ChangeView(float way)
    {
        LevelChunks.Move(way);
        _infiniteBgController.MoveBackgroundByAmount(way);
    }

    protected override void OnFrame()
    {
        LookForFocus();
        if (pulled is { } way)
        {
            speed = Math.Clamp(float.Lerp(speed, way / Game.StepSeconds, SpeedGrip), -FastestSpeed, FastestSpeed);
            pulled = 0;
            return;
        }
        if (speed == 0)
            return;
        speed *= MathF.Pow(RunOut, Game.StepSeconds);
        if (MathF.Abs(speed) < SlowestSpeed)
            speed = 0;
        ChangeView(speed * Game.StepSeconds);
    }
}
