using System.Numerics;
using Engine;

namespace QUIB.Activities.Laundry;

/// <summary>The basket of dirty clothes. The next piece looks out of it.</summary>
public sealed class LaundryWashBasket : LaundrySource
{
    const float SquashSeconds = 0.15f;
    const float Depth = 150;

    /// <summary>Stands before the pieces.</summary>
    public required Image BasketImage;

    public Sprite? DefaultSprite;
    public Sprite? EmptySprite;

    /// <summary>The piece comes up out of the heap.</summary>
    protected override void Present(LaundryItem item)
    {
        item.Body.Transform.LocalY = -Depth;
        Tween.LocalY(item.Body, 0, 0.35f).Ease(Ease.OutBack);
    }

    /// <summary>Somebody has pulled a piece out.</summary>
    public void AnimatePopOut()
    {
        var isLast = Count < 2;
        var basket = Relaxed();
        Squash(basket, 1.1f, 0.9f, 0).OnComplete(() =>
        {
            if (isLast)
                BasketImage.Sprite = EmptySprite ?? BasketImage.Sprite;
        });
        Squash(basket, 0.95f, 1.1f, SquashSeconds);
        Squash(basket, 1, 1, SquashSeconds * 2);
    }

    public override void Return()
    {
        base.Return();
        AnimatePushIn();
    }

    void AnimatePushIn()
    {
        const float Flight = 0.2f;
        var basket = Relaxed();
        Squash(basket, 1.1f, 0.9f, Flight).OnComplete(() => BasketImage.Sprite = DefaultSprite ?? BasketImage.Sprite);
        Squash(basket, 1, 1, Flight + SquashSeconds);
    }

    SceneObject Relaxed()
    {
        var basket = BasketImage.Object;
        Tween.CancelAll(basket);
        basket.Transform.UniformScale = 1;
        return basket;
    }

    static Tween Squash(SceneObject basket, float width, float height, float after) =>
        Tween.Scale(basket, new Vector3(width, height, 1), SquashSeconds).After(after).Ease(Ease.InOutSine);
}
