using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Announces the introduction that is meant for the very first visit.</summary>
public sealed class IntroductionController : Component
{
    public static Signal started = new();

    public void Play()
    {
        if (AppController.Instance.OrNone()?.PlayerPrefsManager.IsFirstRunCompleted != true)
            started.Raise();
    }
}
