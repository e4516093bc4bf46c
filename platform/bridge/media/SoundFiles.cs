using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Loads the sounds of the content from their files.</summary>
static class SoundFiles
{
    /// <summary>Always calls back, in a later step: with the sound, or with none when the file is damaged.</summary>
    public static async void Load(string path, Action<SoundClip?> callback)
    {
        await Task.Yield();
        callback.Raise(SoundClip.FromFile(path, damaged: () => DownloadedFile.Drop(path)));
    }
}
