using Engine;

namespace QUIB.Activities.SoundBoard;

/// <summary>
/// Presses its button as soon as a finger comes, whether it taps or slides across the board, and then lets it rest for a moment.
/// That is all: the finger goes off later than any instrument would wait.
/// </summary>
public sealed class SoundboardSoundButton : Component
{
    const float CooldownSeconds = 0.33f;

    bool isResting;

    protected override void OnStart()
    {
        var button = Get<Button>()!;
        button.IsInteractable = false;
        button.Clicked += CancelTweens;
        button.Clicked += DoCooldown;
        Get<EventTrigger>()!.On(PointerKind.Enter, _ =>
        {
            if (!isResting)
                button.Click();
        });
    }

    void CancelTweens() => Tween.CancelAll(Object);

    public void DoCooldown()
    {
        isResting = true;
        Delay(CooldownSeconds, EndCooldown);
    }

    void EndCooldown() => isResting = false;
}
