using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Brings one visitor to the middle of the screen, gently at first.</summary>
public sealed partial class DinoParkViewManager
{
    const float FocusSeconds = 5;

    DinoParkCharacter? focus;
    float focusTime;

    public void FocusOn(DinoParkCharacter visitor) => (focus, focusTime) = (visitor, 0);

    public void Unfocus(DinoParkCharacter visitor)
    {
        if (focus == visitor)
            focus = null;
    }

    /// <summary>Begins gently again.</summary>
    public void ResetFocus() => focusTime = 0;

    /// <summary>One step of the way; to be called in each frame.</summary>
    public void FocusUpdate()
    {
        if (!focus.Exists())
            return;
        focusTime += Game.StepSeconds;
        var share = Camera.Main.ToScreen(focus.Transform.Position).X / Screen.Width - 0.5f;
        ChangeView(-share * LevelChunks.Pitch * MathF.Min(focusTime / FocusSeconds, 1));
    }
}
