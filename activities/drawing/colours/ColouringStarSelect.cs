using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Lets stars fly up from whatever tool, colour or stamp was just chosen.</summary>
public sealed class ColouringStarSelect : Component
{
    protected override void OnCreate()
    {
        ToolController.toolSelected += Show;
        StampController.stampSelected += Show;
        ColouringBookColourController.ColorPicked += Show;
    }

    void Show(Component chosen) => Burst.At(chosen.Object, Burst.Click);
}
