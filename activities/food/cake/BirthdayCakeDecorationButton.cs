using Engine;

namespace QUIB.Activities.Cake;

/// <summary>One tool in a drawer. Of the cake's colours one is marked as chosen, and one of all other tools.</summary>
public sealed class BirthdayCakeDecorationButton : Component
{
    public required Image highlight;

    /// <summary>The tool's picture.</summary>
    public required Image main;

    /// <summary>Shows the colour of an icing.</summary>
    public Image? bonus;

    public bool isColorButton;

    public static Signal HideToolHighlight = new();
    public static Signal HideColorHighlight = new();

    protected override void OnStart()
    {
        HideHighlight();
        if (isColorButton)
            HideColorHighlight += HideHighlight;
        else
            HideToolHighlight += HideHighlight;
    }

    public void ShowHighlight() => highlight.Enabled = true;

    public void HideHighlight() => highlight.Enabled = false;

    public static void HideToolHighlights() => HideToolHighlight.Raise();

    public static void HideColorHighlights() => HideColorHighlight.Raise();
}

/// <summary>Chooses its tool with a tap, not when a finger has moved the drawer or pulled the tool out.</summary>
public sealed class ToolButton : Button
{
    public override void OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging)
            base.OnPointerClick(pointer);
    }
}
