using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// Brings the dinosaur on which somebody rides to the middle while no finger wants anything else, gently at first.
/// </summary>
public sealed partial class DinoParkViewManager
{
    const float FocusSeconds = 5;

    /// <summary>How strong the pull is, from 0 to 1, over those seconds.</summary>
    readonly Curve _focusCurve = new((0, 0), (0.5f, 0.2f), (1, 1));

    SceneObject? focus;
    float _timer;
    float _lerpTimer;

    /// <summary>Nothing has been touched for a while.</summary>
    bool _focused;

    public float _waitTime = 0.8f;

    /// <param name="place">Something that stands still in the park, or all of it would sway.</param>
    public void FocusOn(SceneObject place) => focus = place;

    /// <summary>Without waiting for quiet.</summary>
    public void FocusCamera() => _focused = true;

    public void Unfocus(SceneObject place)
    {
        if (focus != place)
            return;
        focus = null;
        WaitForQuiet();
    }

    /// <summary>Begins gently again.</summary>
    public void ResetFocus() => _lerpTimer = 0;

    /// <summary>The same, if it is this one.</summary>
    public void ResetFocus(SceneObject place)
    {
        if (focus == place)
            ResetFocus();
    }

    /// <summary>One step of the way.</summary>
    void FocusUpdate()
    {
        if (!focus.Exists())
            return;
        _lerpTimer += Game.StepSeconds;
        var share = Camera.Main.ToView(focus.Transform.Position).X - 0.5f;
        ChangeView(-share * LevelChunks.Pitch * _focusCurve.At(MathF.Min(_lerpTimer / FocusSeconds, 1)));
    }

    void WaitForQuiet() => (_focused, _timer) = (false, 0);

    void LookForFocus()
    {
        if (Input.IsTouched || _inbuttonLerp)
            WaitForQuiet();
        else if (_focused)
            FocusUpdate();
        else if ((_timer += Game.StepSeconds) >= _waitTime)
            (_focused, _lerpTimer) = (true, 0);
    }
}
