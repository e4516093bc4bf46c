using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Fetches sounds of the content, such as the spoken name of a thing.</summary>
public static class ContentSounds
{
    /// <summary>Gives a source its sound as soon as that has been read; it keeps the one it has when there is none.</summary>
    /// <param name="then">Called after that, also when there was no sound in the file, but not once the source is gone.</param>
    public static void Fetch(string? address, AudioSource source, Action? then = null) => Read(address, clip =>
    {
        if (!source.Exists())
            return;
        source.Clip = clip ?? source.Clip;
        then?.Invoke();
    });

    /// <summary>Hands a sound over as soon as it has been read; never when there is none.</summary>
    public static void Fetch(string? address, Action<SoundClip> received) => Read(address, clip =>
    {
        if (clip != null)
            received(clip);
    });

    static void Read(string? address, Action<SoundClip?> received)
    {
        if (!string.IsNullOrWhiteSpace(address))
            AppController.Instance.OrNone()?.StorageController.GetAsset<SoundClip>(address, received);
    }
}
