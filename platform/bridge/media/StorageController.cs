/*
 * Finds pictures and sounds by address, looking first among built-in resources, then in installed
 * content, then among downloaded copies. GetAsset hands over what it finds; otherwise it asks for
 * a download and lets go of the callback, so the caller has to ask again. A damaged download is
 * deleted and fetched afresh. Each loaded scene clears the record of download attempts.
 */
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

public sealed class StorageController : IStorageController
{
    readonly IPlayerPrefsManager playerPrefsManager;
    readonly IUtils utils;

    public StorageController(IApplicationCore applicationCore)
    {
        StorageControllerCore = applicationCore.StorageControllerCore;
        playerPrefsManager = applicationCore.PlayerPrefsManager;
        utils = applicationCore.Utils;
        StorageControllerCore.Fit = Texture.Fit;
        Scenes.SceneLoaded += GiveFailedDownloadsAnotherChance;
    }

    /// <summary>Asks for a sound file on the device to be loaded: its path, and who wants it.</summary>
    public static event Action<string, Action<SoundClip?>>? LoadAudioEvent = SoundFiles.Load;

    public IStorageControllerCore StorageControllerCore { get; }

    public string? GetAssetPath(string assetUrl)
    {
        if (WebAddress.Read(assetUrl) is null)
            return null;
        string resource = utils.GetResourcePath(assetUrl);
        if (Resources.HasTexture(resource) || Resources.HasSound(resource))
            return resource;
        return FindFile(assetUrl);
    }

    public void GetAsset<T>(string assetUrl, Action<T> callback) where T : class
    {
        if (WebAddress.Read(assetUrl) is null)
        {
            Log.Warning($"\"{assetUrl}\" is no address of a {typeof(T).Name}; nothing is loaded.");
            return;
        }

        string resource = utils.GetResourcePath(assetUrl);
        // Built-in assets are handed over inside this call. T must fit the kind that is found, or
        // the cast throws.
        if (Resources.HasTexture(resource))
            callback((T)(object)Resources.Texture(resource)!);
        else if (Resources.HasSound(resource))
            callback((T)(object)Resources.Sound(resource)!);
        else if (FindFile(assetUrl) is { } file)
            Load(assetUrl, file, callback);
        else
            Download<T>(assetUrl);
    }

    public bool IsDownloadedVideoAssetAvailable(string videoId) => playerPrefsManager.IsAssetAvailableOffline(videoId);

    /// <summary>Content that came with the app is read where it is installed: its pictures have been made ready there.</summary>
    string? FindFile(string assetUrl)
    {
        if (BundledContent.Installed.FindFile(new Uri(assetUrl)) is { } installed)
            return installed;
        string copy = StorageControllerCore.GetFullPath(assetUrl);
        return File.Exists(copy) ? copy : null;
    }

    void Load<T>(string assetUrl, string path, Action<T> callback) where T : class
    {
        // The callback's type picks the loader; if it accepts neither a sound nor a picture,
        // nothing is called.
        if (callback is Action<SoundClip?> soundCallback)
        {
            LoadAudioEvent.Raise(path, clip =>
            {
                // The loader may have deleted the file already; Drop still answers true then,
                // because File.Delete accepts a missing file. For an installed file it answers
                // false and nothing is fetched. The callback hears none in both cases.
                if (clip is null && DownloadedFile.Drop(path))
                    Download<T>(assetUrl);
                soundCallback(clip);
            });
        }
        else if (callback is Action<Texture> textureCallback)
        {
            if (Texture.FromFile(path) is { } texture)
            {
                textureCallback(texture);
                return;
            }
            // Asking again cannot go round in circles: it happens only once the file is deleted,
            // so the search now ends in Download. If Drop answers false, the callback is not
            // called.
            if (DownloadedFile.Drop(path))
                GetAsset(assetUrl, callback);
        }
    }

    void Download<T>(string assetUrl)
    {
        Log.Warning($"No file of type {typeof(T).Name} found. Downloading it from server.");
        StorageControllerCore.DownloadAsset(assetUrl);
    }

    void GiveFailedDownloadsAnotherChance(Scene scene, LoadMode mode)
    {
        lock (StorageControllerCore.DownloadAttempts)
            StorageControllerCore.DownloadAttempts.Clear();
    }
}
