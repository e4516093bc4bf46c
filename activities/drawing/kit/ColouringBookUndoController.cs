using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Takes back the last thing that a child did to the drawing, or brings again what was taken back.</summary>
public sealed class ColouringBookUndoController : Component
{
    public required ZorlaCanvasController _CanvasController;
    public required Button _MainButton;
    public bool IsRedo;

    /// <summary>Carries nothing: the sounds want to know.</summary>
    public static Signal undone = new();

    protected override void OnStart() => _MainButton.Clicked += PerformUndoAction;

    public void PerformUndoAction()
    {
        // Not while a finger draws: a palm may lie on the button.
        var list = _CanvasController.UndoList;
        if (ZorlaScreenCameraController.IsDrawing || !(IsRedo ? list.HasRedo : list.HasUndo))
            return;
        if (IsRedo)
            _CanvasController.Redo();
        else
            _CanvasController.Undo();
        undone.Raise();
    }
}
