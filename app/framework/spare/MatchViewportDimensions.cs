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
        if (matchWidth)
            Log.Info($"MatchViewportDimensions :: MATCH WIDTH {Screen.Width}");
        if (matchHeight)
            Log.Info($"MatchViewportDimensions :: MATCH HEIGHT {Screen.Height}");
        if (matchWidth || matchHeight)
            Transform.Size = Screen.Size;
    }
}
