using Engine;

namespace QUIB.Framework;

/// <summary>
/// Holds a figure still and unseen while it is outside the screen: a breathing one has the whole picture drawn again.
/// </summary>
public sealed class RestsOutsideScreen : Component
{
    protected override void OnFrame()
    {
        var middle = Camera.Main.ToScreen(Transform.Position).X;
        Get<SkeletonGraphic>()!.Enabled = middle > -Transform.Width && middle < Screen.Width + Transform.Width;
    }
}
