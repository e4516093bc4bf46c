using Engine;

namespace QUIB.Framework;

/// <summary>The frame of one activity that may come next.</summary>
public sealed class ActivityCompleteNextGroup : Component
{
    public Button nextButton = null!;
    public ActivityCompleteGalleryItem thumbnailParent = null!;
}
