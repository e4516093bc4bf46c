using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>A taller window shows more of the paper below: what stands on it keeps to the middle.</summary>
sealed class PaperMiddle : Component
{
    // A page is pictured as soon as it comes.
    protected override void OnEnable() => OnFrame();

    protected override void OnFrame() => Transform.AnchoredY = -Screen.Beyond / 2;
}
