/*
 * Unwraps a toy: the shadow goes at once, while the wrapping grows and fades over the same quarter
 * second.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>The wrapping around a toy.</summary>
public sealed class TidyPresent : Component
{
    const float OpenSeconds = 0.25f;
    const float OpenScale = 1.4f;

    public required Image PresentImage;
    public required ContactShadow Shadow;

    /// <summary>It flies off, and is gone.</summary>
    public void Open()
    {
        Shadow.Enabled = false;
        Burst.At(Object);
        Tween.Scale(Object, OpenScale, OpenSeconds).Ease(Ease.OutQuad);
        // Destroyed after the fade, as both tweens need it until then.
        Tween.Alpha(PresentImage, 0, OpenSeconds).OnComplete(Object.Destroy);
    }
}
