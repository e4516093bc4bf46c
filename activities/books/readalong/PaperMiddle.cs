using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>A taller window shows more of the paper below: what stands on it keeps to the middle.</summary>
sealed class PaperMiddle : Component
{
    protected override void OnFrame() => Transform.AnchoredY = -Screen.Beyond / 2;
}
