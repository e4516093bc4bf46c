using System.Numerics;
using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>Lets the whole text hop at one of its words.</summary>
public class ReadalongTextColourerWithBounce : ReadalongTextColourer
{
    public Vector3 scale = new(1.1f, 1.3f, 1);
    public float scaleTime = 0.2f;

    /// <summary>The word at which it hops.</summary>
    public int myIndex;

    public override void UpdateTextDisplay(int index)
    {
        base.UpdateTextDisplay(index);
        if (index == myIndex)
            Bounce(Object, scale, scaleTime);
    }

    internal static void Bounce(SceneObject it, Vector3 scale, float scaleTime)
    {
        Tween.Scale(it, scale, scaleTime).Ease(Ease.OutCubic);
        Tween.Scale(it, 1, scaleTime).After(scaleTime).Ease(Ease.InCubic);
    }
}
