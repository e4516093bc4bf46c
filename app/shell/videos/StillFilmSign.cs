using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Shows why a film stands still: a large play button when it was stopped and no finger moves it any more, and a turning wheel
/// when more of it has yet to come.
/// </summary>
public sealed class StillFilmSign : Component
{
    const float SecondsToShow = 0.6f;

    float stillSeconds;
    float lastTime;
    bool isWaiting;

    public required VideoPlayer film;
    public required SceneObject button;
    public required Distractor distractor;

    protected override void OnFrame()
    {
        var stands = film.IsPrepared && film.Time == lastTime && Input.Touches.Count == 0;
        lastTime = film.Time;
        stillSeconds = stands ? stillSeconds + Game.StepSeconds : 0;
        var isLong = stillSeconds >= SecondsToShow;
        if (film.IsPlaying || isLong)
            button.SetActive(!film.IsPlaying);
        Wait(film.IsPlaying && isLong);
    }

    void Wait(bool on)
    {
        if (isWaiting == on)
            return;
        isWaiting = on;
        if (on)
            distractor.Show();
        else
            distractor.Hide();
    }
}
