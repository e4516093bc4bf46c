using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The pictures and sounds of the content, by their address.</summary>
public interface IStorageController
{
    IStorageControllerCore StorageControllerCore { get; }

    /// <summary>The path among the app's built-in resources, else the file on the device, else none.</summary>
    string? GetAssetPath(string assetUrl);

    /// <summary>
    /// Gives a <see cref="Engine.Texture"/> inside this call, or a <see cref="Engine.SoundClip"/> a little later. What is
    /// not on the device is only fetched; ask again later.
    /// </summary>
    void GetAsset<T>(string assetUrl, Action<T> callback) where T : class;

    bool IsDownloadedVideoAssetAvailable(string videoId);
}
