namespace KVT.VornPlatform.Bridge;

/// <summary>The front of the packed-asset system.</summary>
public interface IVornAssetManager
{
    /// <summary>The callback hears whether the system can be used.</summary>
    void Initialize(Action<bool> callback);
}
