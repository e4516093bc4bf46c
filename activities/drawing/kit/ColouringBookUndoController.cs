using System.Runtime.InteropServices;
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

    /// <summary>Nothing is on the page but its lines.</summary>
    public bool IsCanvasCleared()
    {
        // Soft edges of lines may be rounded either way.
        const int Rounding = 2;
        var pixels = MemoryMarshal.Cast<byte, uint>(_CanvasController.Page.Rows);
        for (var i = 0; i < pixels.Length; i++)
        {
            var light = byte.MaxValue - _CanvasController.Lines[i];
            if (IsOther(pixels[i], light) || IsOther(pixels[i] >> 8, light) || IsOther(pixels[i] >> 16, light))
                return false;
        }
        return true;

        static bool IsOther(uint channel, int light) => Math.Abs((int)(channel & 255) - light) > Rounding;
    }
}
