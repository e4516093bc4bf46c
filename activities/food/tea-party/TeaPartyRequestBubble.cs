/*
 * Pops a guest's wish up and away by scaling the bubble, which is active from the start of Show
 * until Hide has shrunk it to nothing.
 */
using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>Shows what a guest dreams of.</summary>
public sealed class TeaPartyRequestBubble : Component
{
    const float Seconds = 0.25f;

    Tween? change;

    public required Image itemImage;

    public void SetSprite(Sprite sprite) => itemImage.Sprite = sprite;

    public void Show()
    {
        Object.SetActive(true);
        ScaleTo(1);
    }

    public void Hide() => ScaleTo(0).OnComplete(() => Object.SetActive(false));

    Tween ScaleTo(float scale)
    {
        // Both directions share one tween, so Show and Hide never pull at the scale together.
        change?.Cancel();
        return change = Tween.Scale(Object, scale, Seconds).Ease(Ease.InOutBounce);
    }
}
