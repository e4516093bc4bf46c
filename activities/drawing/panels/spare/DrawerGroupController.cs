using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Closes the drawers of a group of toggles a while after the child has chosen something or begun to draw. Who opens or closes
/// one by hand keeps them as they are.
/// </summary>
public sealed class DrawerGroupController : Component
{
    /// <summary>Seconds until the drawers close.</summary>
    public float hideTime = 2;

    public required ToggleGroup group;

    public static Signal<LineConfig> StartedDrawing = new();

    protected override void OnStart()
    {
        StampController.stampSelected += OnStampSelected;
        ToolController.toolSelected += OnToolSelected;
        ColouringBookBrushButtonController.brushSelected += OnColourSelected;
        ZorlaScreenCameraController.brushStarted += OnBrushStarted;
        StampSheetController.sheetClicked += OnStampSheetSelected;
        foreach (var toggle in group.Toggles)
            toggle.Changed += OnDrawerButtonPressed;
    }

    public void Hide()
    {
        CancelDelay(nameof(Hide));
        group.TurnAllOff();
    }

    void OnStampSelected(StampController stamp) => WaitAnew();

    void OnToolSelected(ToolController tool) => WaitAnew();

    void OnColourSelected() => WaitAnew();

    void OnBrushStarted(LineConfig line)
    {
        Delay(hideTime, Hide);
        StartedDrawing.Raise(line);
    }

    void OnStampSheetSelected(StampController stamp) => Delay(hideTime, Hide);

    void OnDrawerButtonPressed(bool isOn) => CancelDelay(nameof(Hide));

    void WaitAnew()
    {
        CancelDelay(nameof(Hide));
        Delay(hideTime, Hide);
    }
}
