using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Leads a gallery and remembers what it showed, from which the next activities are taken.</summary>
public class GallerySceneController : SceneController
{
    protected static List<IActivityDataObject>? lastActivities;

    /// <summary>
    /// The activities of the gallery shown last; none before the first one. Filtered, those after the given activity and round to
    /// it again that can be played now.
    /// </summary>
    public static List<IActivityDataObject>? GetLastActivities(bool filtered, IActivityDataObject? activity)
    {
        if (lastActivities is not { } stored || !filtered)
            return lastActivities;
        var start = activity == null ? 0 : stored.IndexOf(activity);
        var isOnline = ZorlaAppController.IsOnline;
        return [.. Enumerable.Range(1, Math.Max(0, stored.Count - 1))
            .Select(step => stored[(start + step) % stored.Count])
            .Where(next => isOnline || next.IsAvailableOffline())];
    }
}
