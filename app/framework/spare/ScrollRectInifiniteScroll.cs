using Engine;

namespace QUIB.Framework;

/// <summary>
/// A scroll view whose grid goes on above its first row, where the last one comes back. Below its last row it ends. The grid
/// hangs at the top of the view.
/// </summary>
public sealed class ScrollRectInifiniteScroll : ScrollView
{
    float _VerticalOffset;

    protected override void OnStart()
    {
        base.OnStart();
        // It has to pass its upper end to go on there.
        IsClamped = false;
        if (Content?.Get<Grid>() is { } grid)
            _VerticalOffset = grid.Cell.Y + grid.Spacing.Y;
        else
            Destroy();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Content is not { Children.Count: > 0 } content)
            return;
        while (content.Transform.AnchoredY < 0)
        {
            content.Children[^1].MoveToBack();
            Shift(new(0, _VerticalOffset));
        }
        var end = MathF.Max(0, content.Transform.Height - Transform.Height);
        if (content.Transform.AnchoredY > end)
            Shift(new(0, end - content.Transform.AnchoredY));
    }
}
