using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Takes back the last thing that a child did to the drawing.</summary>
public sealed class ColouringBookUndoController : Component
{
    public required ZorlaCanvasController _CanvasController;
    public required Button _MainButton;

    /// <summary>Carries nothing: the sounds want to know.</summary>
    public static Signal undone = new();

    protected override void OnStart() => _MainButton.Clicked += PerformUndoAction;

    public void PerformUndoAction()
    {
        // Not while a finger draws: a palm may lie on the button.
        if (ZorlaScreenCameraController.IsDrawing || !_CanvasController.UndoList.HasUndo)
            return;
        _CanvasController.Undo();
        undone.Raise();
    }
}
