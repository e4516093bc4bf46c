using Engine;

namespace QUIB.Framework;

/// <summary>The frame of one activity that may come next.</summary>
public sealed class ActivityCompleteNextGroup : Component
{
    public required Button nextButton;
    public required ActivityCompleteGalleryItem thumbnailParent;
}
