using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Who chooses a colour wants to paint with it: whatever takes no colour makes way for the brush used last. The bucket is dipped
/// into it.
/// </summary>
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
        if (ToolController._CurrentTool is not (ColouringBookBucketFill or { Brush.TakesColour: true }))
            lastBrush.OnSelected();
    }
}
