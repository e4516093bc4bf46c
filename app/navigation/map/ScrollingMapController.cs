using Engine;

namespace QUIB.Framework;

/// <summary>The ring of locations that the child turns.</summary>
public class ScrollingMapController : MapController
{
    /// <summary>The first introduction of the run has ended.</summary>
    public static event Action? ScrollingMapIntroComplete;

    protected static void CompleteIntro() => ScrollingMapIntroComplete.Raise();
}
