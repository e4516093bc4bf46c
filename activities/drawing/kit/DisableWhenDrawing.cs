using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Keeps a button from doing anything under the other hand while a finger draws.</summary>
public sealed class DisableWhenDrawing : Component
{
    /// <summary>The own one when none is set.</summary>
    public Button? ButtonToDisable;

    protected override void OnStart()
    {
        ButtonToDisable ??= Get<Button>();
        if (ButtonToDisable == null)
            Destroy();
        else
            ButtonToDisable.PalesWhenOff = false;
    }

    protected override void OnFrame() => ButtonToDisable!.IsInteractable = !ZorlaScreenCameraController.IsDrawing;
}
