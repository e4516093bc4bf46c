/*
 * Holds the audio sources of the advent calendar and plays them when the scene calls the matching
 * method. Reveal and conceal come in pairs: the call for the beginning starts one sound, and the
 * call for the end starts another and stops the first.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The sounds of the advent calendar; its scene says when each is heard.</summary>
public sealed class AdventCalendarSoundBank : SoundController
{
    public required AudioSource music;
    public required AudioSource ambience;
    public required AudioSource activitySelected;
    public required AudioSource concealBegins;
    public required AudioSource concealComplete;
    public required AudioSource revealBegins;
    public required AudioSource revealComplete;
    public required AudioSource beginScroll;
    public required AudioSource beginActivityReveal;

    public void SceneStarted()
    {
        music.Play();
        ambience.Play();
    }

    public void ActivitySelected() => activitySelected.Play();

    public void ConcealBegins() => concealBegins.Play();

    public void ConcealComplete()
    {
        // The closing sound starts before the opening one is stopped, so no gap falls between
        // them, and a long opening sound does not outlast the movement.
        concealComplete.Play();
        concealBegins.Stop();
    }

    public void RevealBegins() => revealBegins.Play();

    public void RevealComplete()
    {
        revealComplete.Play();
        revealBegins.Stop();
    }

    public void BeginScrollToDate() => beginScroll.Play();

    public void BeginActivityReveal() => beginActivityReveal.Play();
}
