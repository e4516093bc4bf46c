using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A star that sits for a second on whatever tool, colour or stamp was just chosen.</summary>
public sealed class ColouringStarSelect : Component
{
    const float Seconds = 1;
    const float HopSeconds = 0.25f;

    SceneObject? place;

    protected override void OnCreate()
    {
        Object.Scaled(0);
        ToolController.toolSelected += Show;
        StampController.stampSelected += Show;
        ColouringBookColourController.ColorPicked += Show;
    }

    void Show(Component chosen)
    {
        place = chosen.Object;
        Tween.CancelAll(Object);
        Object.Scaled(0);
        Tween.Scale(Object, 1, HopSeconds).Ease(Ease.OutBack);
        Tween.Scale(Object, 0, HopSeconds).Ease(Ease.InBack).After(Seconds - HopSeconds);
    }

    /// <summary>Drawers may roll.</summary>
    protected override void OnLateFrame()
    {
        if (place.Exists())
            Transform.Position = place.Transform.Position;
    }
}
