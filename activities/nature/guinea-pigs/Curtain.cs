using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>A soft light between two places, which also keeps fingers out until the next one is there.</summary>
public sealed class Curtain : Component
{
    const float CloseSeconds = 0.25f;
    const float OpenSeconds = 0.4f;

    Tween? fade;

    public required Image Cloth;

    public void Close(Action then)
    {
        Cloth.CatchesTouch = true;
        Fade(1, CloseSeconds).OnComplete(then);
    }

    public void Open()
    {
        Cloth.CatchesTouch = false;
        Fade(0, OpenSeconds);
    }

    Tween Fade(float to, float seconds)
    {
        fade?.Cancel();
        return fade = Tween.Alpha(Cloth, to, seconds);
    }
}
