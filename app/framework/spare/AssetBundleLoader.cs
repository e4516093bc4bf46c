using Engine;

namespace QUIB.Framework;

/// <summary>
/// Brings in the content of a scene that is kept apart from it, under the scene's name in lower case, and opens the cover.
/// </summary>
public sealed class AssetBundleLoader : Component
{
    public required SceneObject assetBundleParent;

    /// <summary>Takes the place of content that is missing.</summary>
    public required Blueprint assetBundlePrefab;

    public required AssetBundleLoadingScreen loadScreen;

    /// <summary>Shows the cover while the scene has no other camera.</summary>
    public SceneObject? TempCamera;

    protected override void OnStart() => LoadAssetBundle();

    public void LoadAssetBundle()
    {
        var name = Scenes.Current.Name.ToLowerInvariant();
        var content = Resources.Blueprint(name);
        if (content == null)
            Log.Warning("Problem with loading asset bundle " + name);
        (content ?? assetBundlePrefab).CopyTo(assetBundleParent);
        CloseLoadScreen();
    }

    public void CloseLoadScreen()
    {
        loadScreen.Fade();
        TempCamera?.SetActive(false);
    }
}
