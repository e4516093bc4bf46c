using Engine;

namespace QUIB.Activities.TreeTop;

/// <summary>A place in the drawer, in which a toy is pale until it is found.</summary>
public sealed class TreetopSlot : Component
{
    const float FillSeconds = 0.5f;
    const float HopSeconds = 0.15f;

    public static readonly Colour Missing = Colour.White.Fade(0.32f);

    public required Image Toy;

    public static Signal Filled = new();

    public void Fill()
    {
        Tween.Colour(Toy, Colour.White, FillSeconds);
        Tween.Scale(Object, 1.15f, HopSeconds).Ease(Ease.OutQuad);
        Tween.Scale(Object, 1, HopSeconds * 2).After(HopSeconds).Ease(Ease.OutBack);
        Filled.Raise();
    }

    /// <summary>The toy leaves the drawer, from where it is seen now.</summary>
    public SceneObject TakeOut(SceneObject to)
    {
        Toy.Object.SetParent(to);
        return Toy.Object;
    }
}
