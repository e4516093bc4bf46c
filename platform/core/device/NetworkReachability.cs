/*
 * Separates mobile data, which needs the app's permission, from a local network, which does not.
 */
namespace KVT.VornPlatform.Core;

public enum NetworkReachability
{
    NotReachable = 0,
    ReachableViaCarrierDataNetwork = 1,
    ReachableViaLocalAreaNetwork = 2,
}
