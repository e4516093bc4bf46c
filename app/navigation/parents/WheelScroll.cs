using Engine;

namespace QUIB.Framework;

/// <summary>Lets the mouse wheel move the list on its page, of which there is one.</summary>
public sealed class WheelScroll : Component
{
    const float UnitsPerStep = 130;

    ScrollView view = null!;

    float Room => view.Content!.Transform.Height - view.Transform.Height;

    protected override void OnStart() => view = Object.GetOrAdd<ScrollView>();

    protected override void OnFrame()
    {
        if (Input.WheelTurn != 0 && !Input.IsTouched && Room > 0)
            view.VerticalPosition += Input.WheelTurn * UnitsPerStep / Room;
    }

    /// <summary>Brings something in the list to the middle of the view, as far as the list reaches.</summary>
    public void Show(SceneObject it)
    {
        var content = view.Content!.Transform;
        var place = content.ToLocal(it.Transform.ToWorld(it.Transform.Rect.Center)).Y - content.Rect.Min.Y;
        if (Room > 0)
            view.VerticalPosition = (place - view.Transform.Height / 2) / Room;
    }
}
