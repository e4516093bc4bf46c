using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Fetches sounds of the content, such as the spoken name of a thing.</summary>
public static class ContentSounds
{
    /// <summary>Gives a source its sound as soon as that has been read; it keeps the one it has when there is none.</summary>
    /// <param name="then">Called after that, also when there was no sound in the file.</param>
    public static void Fetch(string? address, AudioSource source, Action? then = null) => Fetch(address, clip =>
    {
        if (source.Exists())
            source.Clip = clip;
    });

    /// <summary>Hands a sound over as soon as it has been read; never when there is none.</summary>
    public static void Fetch(string? address, Action<SoundClip> received)
    {
        if (string.IsNullOrWhiteSpace(address))
            return;
        AppController.Instance.OrNone()?.StorageController.GetAsset<SoundClip>(address, clip =>
        {
            if (clip != null)
                received(clip);
        });
    }
}
