using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Names a picture of the content.</summary>
public sealed record AssetReferenceSprite(string AssetGUID);

/// <summary>A picture that is told by its name in the content what to show.</summary>
public sealed class VornImage : Image
{
    public AssetReferenceSprite? assetReferenceSprite;

    protected override void OnCreate()
    {
        base.OnCreate();
        Show(assetReferenceSprite);
    }

    public void SetAssetReferenceSprite(AssetReferenceSprite? reference)
    {
        if (reference == assetReferenceSprite || !Show(reference))
            return;
        assetReferenceSprite = reference;
    }

    bool Show(AssetReferenceSprite? reference)
    {
        if (string.IsNullOrWhiteSpace(reference?.AssetGUID))
            return false;
        if (Resources.Sprite(reference.AssetGUID) is not { } found)
        {
            Log.Warning($"{this}: there is no picture \"{reference.AssetGUID}\".");
            return false;
        }
        Sprite = found;
        return true;
    }
}
