using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>A drawer of stamps, open as long as its tool is in the child's hand.</summary>
public sealed class StampDrawerController : Component
{
    public required ToolController Tool;
    public required Transition Drawer;
    public required InfinityScroller Scroller;

    public bool IsOpen => Drawer.revealed;

    /// <summary>One that is in view.</summary>
    public SceneObject MiddleItem
    {
        get
        {
            var items = Scroller._Grid.Object.Children;
            return items[Math.Min(2, items.Count - 1)];
        }
    }

    protected override void OnCreate() => ToolController.toolSelected += OnToolSelected;

    void OnToolSelected(ToolController tool)
    {
        if (tool == Tool == IsOpen)
            return;
        if (tool != Tool)
        {
            Drawer.Conceal();
            return;
        }
        Drawer.Reveal();
        Scroller.OnMenuOpen();
        // So that the paper answers at once.
        if (!Tool.currentStamp.Exists())
            MiddleItem.Get<StampController>()!.SelectMe();
    }
}
