using Engine;

namespace QUIB.Framework;

/// <summary>One row of the advent calendar: its places, and what lies on each from the inside out.</summary>
public sealed class AdventCalendarListItem : Component
{
    public List<SceneObject> galleryItemPositions = [];
    public List<SceneObject> galleryItemCoverImages = [];
    public List<SceneObject> galleryItemDayImages = [];
    public List<SceneObject> galleryItemWrappings = [];
}
