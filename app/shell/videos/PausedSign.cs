using Engine;

namespace QUIB.Framework;

/// <summary>Shows a large play button over a film that stands still, once no finger moves it any more.</summary>
public sealed class PausedSign : Component
{
    const float SecondsToShow = 0.6f;

    float stillSeconds;

    public VideoPlayer film = null!;
    public SceneObject button = null!;

    protected override void OnFrame()
    {
        var stands = film.IsPrepared && !film.IsPlaying && Input.Touches.Count == 0;
        stillSeconds = stands ? stillSeconds + Game.StepSeconds : 0;
        if (film.IsPlaying || stillSeconds >= SecondsToShow)
            button.SetActive(!film.IsPlaying);
    }
}
