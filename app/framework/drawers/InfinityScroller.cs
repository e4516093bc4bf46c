using Engine;

namespace QUIB.Framework;

/// <summary>A drawer that scrolls up and down without end: <c>drawer.With(new InfinityScroller { _Grid = stamps })</c>.</summary>
public sealed class InfinityScroller() : EndlessScroller(axis: 1, MAX_VELOCITY)
{
    public const float MAX_VELOCITY = 1000;

    const float FlingFactor = 50;

    bool opening;

    public required Grid _Grid { get; init; }

    /// <summary>How much speed is lost in a second.</summary>
    public float _Deacceleration = 30;

    /// <summary>The same, from the opening of the menu to the next drag.</summary>
    public float _OpeningDeacceleration = 30;

    /// <summary>The push by which a child sees that there is more.</summary>
    public float _MenuOpenVelocity = 1200;

    /// <summary>No push when the menu opens.</summary>
    public bool _SnapOnOpen;

    protected override Grid Items => _Grid;

    protected override float Brake => opening ? _OpeningDeacceleration : _Deacceleration;

    protected override float Fling(float lastStep, float seconds) => lastStep * FlingFactor;

    public override void OnBeginDrag(PointerData eventData)
    {
        base.OnBeginDrag(eventData);
        opening = false;
    }

    public override void OnMenuOpen()
    {
        base.OnMenuOpen();
        opening = true;
        if (!_SnapOnOpen)
            Velocity += _MenuOpenVelocity;
    }
}
