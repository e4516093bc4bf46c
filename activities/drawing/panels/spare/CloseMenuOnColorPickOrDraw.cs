using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Drawing;

/// <summary>Closes menus that lie over the paper once the child has what it needs to draw.</summary>
public sealed class CloseMenuOnColorPickOrDraw : Component
{
    /// <summary>So that the child sees which colour it has.</summary>
    const float SecondsAfterColour = 0.5f;

    public Transition? ColourPalletTransition;
    public Transition? StampsTransition;
    public Transition? SpecialStampsTransition;

    protected override void OnStart()
    {
        ColouringBookColourController.ColorHasBeenChanged += ForceCloseColourMenu;
        ToolController.toolSelected += OnToolSelected;
    }

    public void CloseMenues()
    {
        ColourPalletTransition.OrNone()?.Conceal();
        StampsTransition.OrNone()?.Conceal();
        SpecialStampsTransition.OrNone()?.Conceal();
    }

    void ForceCloseColourMenu(Colour colour)
    {
        CancelDelay(nameof(CloseMenues));
        Delay(SecondsAfterColour, CloseMenues);
    }

    /// <summary>A brush still needs its colour; the eraser and all that is no brush do not.</summary>
    void OnToolSelected(ToolController tool)
    {
        if (tool.Brush == null || !tool.Brush.TakesColour && ColourPalletTransition.Exists())
            CloseMenues();
    }
}
