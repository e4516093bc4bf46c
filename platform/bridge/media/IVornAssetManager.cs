namespace KVT.VornPlatform.Bridge;

/// <summary>The front of the packed-asset system.</summary>
public interface IVornAssetManager
{
    /// <summary>The callback hears whether the system can be used.</summary>
    void Initialize(Action<bool> callback);

    /// <summary>What ships with the app under that path; that of the label, if there is one, else the one for all.</summary>
    T? GetAsset<T>(string path, string assetBundleLabel = "") where T : class;

    /// <summary>A text of the interface in the language of this device.</summary>
    string GetCurrentLanguageLocalizedText(string key);
}
