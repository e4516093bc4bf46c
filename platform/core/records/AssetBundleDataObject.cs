/*
 * Counts as available offline without comparing any stored update time.
 */
namespace KVT.VornPlatform.Core;

public class AssetBundleDataObject : ActivityDataObject, IAssetBundleDataObject
{
    public override bool IsAvailableOffline() => true;
}
