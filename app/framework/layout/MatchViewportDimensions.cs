using Engine;

namespace QUIB.Framework;

/// <summary>Makes its object as large as the screen.</summary>
public sealed class MatchViewportDimensions : Component
{
    public bool matchWidth = true;
    public bool matchHeight = true;

    protected override void OnStart() => resize();

    /// <summary>Either side brings the other along.</summary>
    public void resize()
    {
        if (matchWidth || matchHeight)
            Transform.Size = new(Screen.Width, Screen.Height);
    }
}
