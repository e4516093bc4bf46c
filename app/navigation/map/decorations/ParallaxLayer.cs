using Engine;

namespace QUIB.Framework;

/// <summary>An endless row of equally wide pictures that moves a little with every turn of the map.</summary>
public class ParallaxLayer : Component
{
    public List<SceneObject> _Elements = [];

    /// <summary>An element that is farther from the middle than this goes to the other end of the row.</summary>
    public float _HorizontalMaxDistance;

    /// <summary>How far a whole turn moves the row.</summary>
    public float _Speed = 5;

    protected float _ElementWidth { get; private set; }

    float[] _DefaultX = [];

    protected override void OnStart()
    {
        // One unit of overlap, so that no gap shows between two pictures.
        _ElementWidth = _Elements[0].Transform.Width - 1;
        for (var i = 0; i < _Elements.Count; i++)
            _Elements[i].At(_ElementWidth * (i - 1), 0);
        SetPos();
    }

    public void UpdateParallax(float progress)
    {
        var way = MathF.Min(MathF.Abs(progress), 1) * (progress > 0 ? _Speed : -_Speed);
        for (var i = 0; i < _Elements.Count; i++)
            _Elements[i].Transform.AnchoredX = _DefaultX[i] + way;
        CheckAndRepositionGroupings();
    }

    /// <summary>The next turn begins from here.</summary>
    public void SetPos() => _DefaultX = [.. _Elements.Select(element => element.Transform.AnchoredX)];

    public void CheckAndRepositionGroupings()
    {
        var row = _ElementWidth * _Elements.Count;
        foreach (var element in _Elements)
        {
            if (element.Transform.AnchoredX > _HorizontalMaxDistance)
                element.Transform.AnchoredX -= row;
            else if (element.Transform.AnchoredX < -_HorizontalMaxDistance)
                element.Transform.AnchoredX += row;
        }
    }
}
