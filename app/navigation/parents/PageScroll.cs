using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Moves what is longer than its view by the mouse wheel or the arrow keys, and by a bar beside it that shows where it stands.
/// </summary>
public sealed class PageScroll : Component
{
    const float UnitsPerStep = 130;
    const float BarGap = 28;
    const float BarWidth = 44;
    const float BarMargin = 15;
    const float ShortestBar = 80;

    static readonly Colour BarColour = "#c9d6d0";

    ScrollView view = null!;
    SceneObject bar = null!;

    Transform Text => view.Content!.Transform;

    float Room => Text.Height - view.Transform.Height;

    /// <summary>How far the bar can go.</summary>
    float Way => Transform.Height - bar.Transform.Height;

    protected override void OnCreate()
    {
        view = Object.GetOrAdd<ScrollView>();
        view.IsHorizontal = false;
    }

    protected override void OnStart()
    {
        bar = Object.Parent!.Child("Scroll Bar").Touchable().With(new Grip { Pulled = way => MoveBy(way * Room / Way) });
        bar.Transform.Pivot = new(0.5f, 1);
        bar.Child("Thumb").Stretched(BarMargin, 0).Plain(BarColour, BarWidth / 2 - BarMargin);
    }

    protected override void OnFrame()
    {
        if (Input.WheelTurn != 0 && !Input.IsTouched)
            MoveBy(Input.WheelTurn * UnitsPerStep);
        // Where there is something to press, the keyboard leads to that and brings it into view.
        if (Object.Find<Control>() != null)
            return;
        if (Input.WasPressed(Key.Up))
            MoveBy(UnitsPerStep);
        if (Input.WasPressed(Key.Down))
            MoveBy(-UnitsPerStep);
    }

    protected override void OnLateFrame()
    {
        bar.SetActive(Room > 0);
        if (Room <= 0)
            return;
        bar.Sized(BarWidth, MathF.Max(ShortestBar, Transform.Height * Transform.Height / Text.Height));
        var corner = Transform.Rect.Max + new Vector2(Transform.LocalX, Transform.LocalY);
        bar.Transform.LocalPosition = new(corner.X + BarGap, corner.Y - (1 - view.VerticalPosition) * Way, 0);
    }

    /// <summary>Brings something in the list to the middle of the view, as far as the list reaches.</summary>
    public void Show(SceneObject it)
    {
        var place = Text.ToLocal(it.Transform.WorldCenter).Y - Text.Rect.Min.Y;
        if (Room > 0)
            view.VerticalPosition = (place - view.Transform.Height / 2) / Room;
    }

    void MoveBy(float way)
    {
        if (Room > 0)
            view.VerticalPosition += way / Room;
    }

    sealed class Grip : Component, IDrag
    {
        public required Action<float> Pulled;

        public void OnDrag(PointerData pointer) =>
            Pulled(Transform.FromScreen(pointer.Position).Y - Transform.FromScreen(pointer.Position - pointer.Delta).Y);
    }
}
