using System.Numerics;
using Engine;

namespace QUIB.Activities.Laundry;

/// <summary>The basket of dirty clothes. The next piece looks out of it, over a heap of all that is left.</summary>
public sealed class LaundryWashBasket : LaundrySource
{
    const float SquashSeconds = 0.15f;
    const float Depth = 150;

    /// <summary>How large pieces are in the heap, measured by one in the hand.</summary>
    const float HeapSize = 0.72f;

    /// <summary>Stands before the pieces.</summary>
    public required Image BasketImage;

    /// <summary>Where the pieces lie that wait, from below.</summary>
    public required SceneObject[] Heap;

    public Sprite? DefaultSprite;
    public Sprite? EmptySprite;

    /// <summary>Heaps up all pieces but the one that comes next.</summary>
    public void HeapUp()
    {
        var waiting = Items.FindAll(item => item != NextItem);
        for (var i = 0; i < waiting.Count; i++)
        {
            waiting[i].PutInto(Heap[i % Heap.Length], HeapSize);
            waiting[i].Object.SetActive(true);
        }
    }

    /// <summary>The piece comes up out of the heap, and the highest one sinks into its place there.</summary>
    protected override void Present(LaundryItem item)
    {
        var gap = Array.IndexOf(Heap, item.Object.Parent);
        var highest = Items.Where(other => other != item).MaxBy(other => Array.IndexOf(Heap, other.Object.Parent));
        if (highest != null && gap >= 0 && Array.IndexOf(Heap, highest.Object.Parent) > gap)
            highest.OnDrop(Heap[gap], HeapSize);
        item.PutInto(Points[0], ItemSize);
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
