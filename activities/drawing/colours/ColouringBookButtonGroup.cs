using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Who chooses a colour wants to paint with it: whatever takes no colour makes way for the brush used last.</summary>
public sealed class ColouringBookButtonGroup : Component
{
    public required ToolController lastBrush;

    protected override void OnCreate()
    {
        ToolController.toolSelected += OnToolSelected;
        ColouringBookColourController.ColorPicked += OnColourSelected;
    }

    void OnToolSelected(ToolController tool)
    {
        if (tool.Brush is { TakesColour: true })
            lastBrush = tool;
    }

    void OnColourSelected(ColouringBookColourController colour)
    {
        if (ToolController._CurrentTool?.Brush is not { TakesColour: true })
            lastBrush.OnSelected();
    }
}
