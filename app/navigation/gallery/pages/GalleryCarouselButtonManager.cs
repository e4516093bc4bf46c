using Engine;

namespace QUIB.Framework;

/// <summary>Offers the page buttons only where there is more than one page.</summary>
public sealed class GalleryCarouselButtonManager : Component
{
    public required Button next;
    public required Button previous;

    public void ManageState(int galleryItems, int itemsPerPage)
    {
        foreach (var button in new[] { next, previous })
        {
            button.IsInteractable = itemsPerPage < galleryItems;
            button.Object.SetActive(button.IsInteractable);
        }
    }
}
