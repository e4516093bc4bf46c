using Engine;

namespace KVT.VornPlatform.Bridge.Localization;

/// <summary>Something that has one variant for each language.</summary>
public sealed class LocalizedDataAsset : Dictionary<string, object>;

/// <summary>Hands over the variant of the language that was chosen.</summary>
public sealed class LocalizedDataAssetEvent : Component
{
    string? language;

    public LocalizedDataAsset Asset = [];

    public EngineEventVorn<object> Changed { get; } = new();

    protected override void OnFrame()
    {
        if (AppController.Instance.OrNone()?.PlayerPrefsManager.CurrentLanguage is not { } chosen || chosen == language)
            return;
        language = chosen;
        if (Asset.TryGetValue(chosen, out var variant))
            Changed.Invoke(variant);
    }
}
