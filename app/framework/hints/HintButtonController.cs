using Engine;

namespace QUIB.Framework;

/// <summary>The button with which a child asks for help. It can rest a while after each press.</summary>
public sealed class HintButtonController : ButtonController
{
    public const float INACTIVE_DELAY = 3;

    const float SecondsToRest = 0.8f;

    /// <summary>Taps since the last hint button came, those during a rest included.</summary>
    public static int pressedCount;

    /// <summary>Whether the button rests after a press.</summary>
    public bool delayAfter;

    /// <summary>Lies over the button while it rests.</summary>
    public Image? inactiveState;

    public AudioSource? hintSound;

    public static Signal hintClicked = new();

    protected override void OnStart()
    {
        base.OnStart();
        pressedCount = 0;
        inactiveState.OrNone()?.Object.SetActive(false);
    }

    public override void OnPointerClick(PointerData pointer)
    {
        base.OnPointerClick(pointer);
        pressedCount++;
        if (button is { Reacts: false })
            return;
        hintClicked.Raise();
        PlayHintSound();
        // The button on this object has yet to hear of the same tap.
        if (delayAfter)
            Delay(0, Rest);
    }

    public void PlayHintSound() => hintSound.OrNone()?.Play();

    public void HandleInactive()
    {
        inactiveState.OrNone()?.Object.SetActive(true);
        Delay(INACTIVE_DELAY, HandleSettingActive);
    }

    public void HandleSettingActive()
    {
        inactiveState.OrNone()?.Object.SetActive(false);
        button!.IsInteractable = true;
    }

    void Rest()
    {
        button!.IsInteractable = false;
        Delay(SecondsToRest, HandleInactive);
    }
}
