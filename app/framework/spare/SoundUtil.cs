/*
 * Starts audio sources directly, either a given one after a delay or one drawn at random from a
 * list, and throws when there is nothing to play.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Plays sounds where there is no sound bank.</summary>
public static class SoundUtil
{
    /// <summary>Multiplies the source's own volume, each time anew, and plays it.</summary>
    public static void PlayAudio(AudioSource? audioSource, float volume, float delay)
    {
        if (!audioSource.Exists())
            throw new ArgumentNullException(nameof(audioSource), "[SoundController.PlayAudio]: The AudioSource object is null.");
        // The product stays in the source, so calls add up: 0.8 played twice with 0.5 ends at 0.2.
        audioSource.Volume *= volume;
        audioSource.PlayDelayed(delay);
    }

    public static void PlayRandomAudio(IReadOnlyList<AudioSource>? audioSources)
    {
        if (audioSources == null)
            throw new ArgumentNullException(nameof(audioSources),
                "[SoundController.PlayRandom]: The AudioSource array object is null.");
        if (audioSources.Count == 0)
            throw new ArgumentException("[SoundController.PlayRandom]: The AudioSource array object is empty.");
        // The factor 1 leaves the volume as it is, however often a source is drawn.
        PlayAudio(audioSources[Game.Chance.Next(audioSources.Count)], 1, 0);
    }
}
