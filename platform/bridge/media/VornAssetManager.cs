namespace KVT.VornPlatform.Bridge;

/// <summary>Everything that other builds load from asset packs is part of this app, so there is nothing to wait for.</summary>
public sealed class VornAssetManager : IVornAssetManager
{
    VornAssetManager()
    {
    }

    public static IVornAssetManager AssetManager { get; } = new VornAssetManager();

    public void Initialize(Action<bool> callback) => callback(true);
}
