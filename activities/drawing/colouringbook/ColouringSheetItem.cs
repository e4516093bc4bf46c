using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A page of the colouring book, in the picker as the child left it.</summary>
public sealed class ColouringSheetItem : Component
{
    public required Image Drawing;
    public required Image SheetIcon;

    /// <summary>Shows only round the page that lies on the table.</summary>
    public required SceneObject Outline;

    public required Button Button;

    public int Index;

    /// <summary>Carries the page that was tapped.</summary>
    public static Signal<ColouringSheetItem> OnSheetSelected = new();

    protected override void OnStart() => Button.Clicked += () => OnSheetSelected.Raise(this);

    /// <summary>Shows what has been painted on the page so far.</summary>
    public void Refresh(string drawingId, bool isCurrent)
    {
        var before = Drawing.Sprite;
        Drawing.Sprite = Drawings.Load(drawingId) is { } drawing ? new(drawing) : null;
        // A drawing has the lines in it.
        SheetIcon.Enabled = Drawing.Sprite == null;
        before?.Texture.Destroy();
        Outline.SetActive(isCurrent);
    }
}
