using Engine;

namespace QUIB.Activities.Difference;

/// <summary>Shows where a finger was: a ring that fades within a second and lets other fingers through.</summary>
public sealed class WrongImage : Component
{
    const float Growth = 0.4f;

    bool mFade;

    public required Image mImage;

    protected override void OnStart() => mFade = true;

    protected override void OnAnimate(float seconds)
    {
        if (!mFade)
            return;
        mImage.Alpha -= seconds;
        Transform.UniformScale += Growth * seconds;
        if (mImage.Alpha <= 0)
            Object.Destroy();
    }
}
