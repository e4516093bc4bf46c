using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>A tile of a gallery, which shows one activity.</summary>
public class GalleryItemController : Component
{
    public ActivityDataObject? data;

    /// <summary>The child has chosen this activity.</summary>
    public static event Action<IActivityDataObject>? selected;

    protected void Select() => selected.Raise(data!);
}
