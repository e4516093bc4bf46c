using Engine;

namespace QUIB.Activities.Planting;

/// <summary>What is in a basket: with each fruit that comes, one more layer looks over its rim.</summary>
public sealed class PlantingBasket : Component
{
    public required SceneObject halfFull;
    public required SceneObject almostFull;
    public required SceneObject full;

    public float expandScale = 1.2f;

    /// <summary>Seconds, to grow and to shrink again.</summary>
    public float bounceTime = 0.4f;

    /// <summary>Whether so many fruits come that the layer in the middle has one of its own.</summary>
    public bool NeedAlmostFull;

    protected override void OnStart()
    {
        foreach (var layer in new[] { halfFull, almostFull, full })
            layer.SetActive(false);
    }

    public void Fill()
    {
        if (!halfFull.ActiveSelf)
        {
            halfFull.SetActive(true);
        }
        else
        {
            full.SetActive(almostFull.ActiveSelf || !NeedAlmostFull);
            almostFull.SetActive(true);
        }
        Bounce();
    }

    public void Bounce()
    {
        Tween.Scale(Object, expandScale, bounceTime / 2).Ease(Ease.InOutSine);
        Tween.Scale(Object, 1, bounceTime / 2).Ease(Ease.InOutSine).After(bounceTime / 2);
    }
}
