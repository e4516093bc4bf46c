using Engine;

namespace QUIB.Framework;

/// <summary>A scroll view whose grid goes on at the top: what is below its end comes back there.</summary>
public sealed class ScrollRectInifiniteScroll : ScrollView
{
    float _VerticalOffset;

    protected override void OnStart()
    {
        base.OnStart();
        if (Content?.Get<Grid>() is { } grid)
            _VerticalOffset = grid.Cell.Y + grid.Spacing.Y;
        else
            Destroy();
    }

    protected override void OnFrame()
    {
        if (Velocity.Y == 0 || Content is not { Children.Count: > 0 } content || content.Transform.LocalY >= 0)
            return;
        content.Children[^1].MoveToBack();
        Shift(new(0, _VerticalOffset));
    }
}
