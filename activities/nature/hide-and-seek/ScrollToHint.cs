using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Brings whoever a hint points at into view, after the first sweep over the landscape.</summary>
public sealed class ScrollToHint : Component
{
    const float Speed = 2;

    protected override void OnCreate() => HidingSpotHintController.revealed += OnHintRevealed;

    void OnHintRevealed(HidingSpotHintController hint) => Run(Follow(hint));

    IEnumerator<Wait> Follow(HidingSpotHintController hint)
    {
        yield return Wait.Until(() => !Get<ScrollingIntroOutro>()!.IsAutoScrolling);
        if (!hint.used)
            Get<TweeningScroller>()!.ScrollTo(hint.Transform.Position, Speed);
    }
}
