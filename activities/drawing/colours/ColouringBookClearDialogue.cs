using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Drawing;

/// <summary>Asks whether the drawing may go. Nothing else clears one.</summary>
public sealed class ColouringBookClearDialogue : ModalController
{
    public static Signal ClearCanvas = new();

    public void ClearCanvasButtonPushed()
    {
        Conceal();
        ClearCanvas.Raise();
    }
}
