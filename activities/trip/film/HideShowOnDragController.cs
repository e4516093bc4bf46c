using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>Shows the bin in place of the tray while stickers are carried about on the set.</summary>
public sealed class HideShowOnDragController : Component
{
    int touchCount;

    public required Transition transformToShow;
    public required Transition transformToHide;

    /// <summary>The tray is needed: before and after the film is shot it is not.</summary>
    public bool IsOpen { get; private set; }

    protected override void OnStart() => DragAndDroppable.Carried += Count;

    /// <summary>Without the tray there is no bin either.</summary>
    public void Open(bool opens)
    {
        IsOpen = opens;
        if (!opens)
            transformToShow.Conceal();
    }

    void Count(bool begins)
    {
        touchCount += begins ? 1 : -1;
        if (!IsOpen || touchCount > 1 || touchCount == 1 && !begins)
            return;
        (begins ? transformToShow : transformToHide).Reveal();
        (begins ? transformToHide : transformToShow).Conceal();
    }
}
