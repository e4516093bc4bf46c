using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Switches an undo or redo button on as long as there is something to take back or to bring again.</summary>
public sealed class UndoActiveButtonController : Component
{
    Button button = null!;

    public required ZorlaCanvasController Canvas;

    public bool IsRedo;

    protected override void OnStart()
    {
        button = Object.GetOrAdd<Button>();
        Canvas.UndoList.Changed += UndoManager_UpdateList;
        UndoManager_UpdateList();
    }

    void UndoManager_UpdateList() =>
        button.IsInteractable = IsRedo ? Canvas.UndoList.HasRedo : Canvas.UndoList.HasUndo;
}
