using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Everything that other builds load from asset packs is part of this app, so there is nothing to wait for.</summary>
public sealed class VornAssetManager : IVornAssetManager
{
    const string English = "en";

    VornAssetManager()
    {
    }

    public static IVornAssetManager AssetManager { get; } = new VornAssetManager();

    /// <summary>By language, then by key.</summary>
    public Dictionary<string, Dictionary<string, string>> Texts { get; } = [];

    public void Initialize(Action<bool> callback) => callback(true);

    public T? GetAsset<T>(string path, string assetBundleLabel = "") where T : class
    {
        var labelled = $"{assetBundleLabel}/{path}";
        return typeof(T) == typeof(SoundClip)
            ? Resources.Sound(Resources.HasSound(labelled) ? labelled : path) as T
            : Resources.Texture(Resources.HasTexture(labelled) ? labelled : path) as T;
    }

    /// <summary>English stands in for what is not translated, and the key for what has no text at all.</summary>
    public string GetCurrentLanguageLocalizedText(string key)
    {
        var language = AppController.Instance.OrNone()?.PlayerPrefsManager.CurrentLanguage ?? English;
        return Find(language) ?? Find(English) ?? key;

        string? Find(string language) => Texts.GetValueOrDefault(language)?.GetValueOrDefault(key);
    }
}
