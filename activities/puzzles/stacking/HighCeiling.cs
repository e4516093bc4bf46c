using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>The room ends where the window does: a taller one has more air for towers.</summary>
public sealed class HighCeiling : Component
{
    public required StackingBlocksGameController game;

    protected override void OnFrame()
    {
        if (Transform.AnchoredY == Screen.Beyond)
            return;
        Transform.AnchoredY = Screen.Beyond;
        // Nothing stays behind in it when the window gets lower again.
        var top = Transform.WorldRect.Min.Y;
        foreach (var block in game.activeBlocks)
            block.Transform.Y = MathF.Min(block.Transform.Y, top - block.Transform.WorldRect.Size.Y / 2);
    }
}
