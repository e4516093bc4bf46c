/*
 * Puts an overlay canvas on top of the current screen, with a card that holds a title, a coloured
 * field, a place for a tile and a close button. Build only lays these out and hands them to a
 * ContentFeatureSceneController, which fills the title and the tile and decides when the card
 * slides.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>A card with a title and one tile, as in the galleries.</summary>
public static class ContentFeatureScene
{
    const float SlideSeconds = 0.5f;

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Featured")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Overlay));
        var card = screen.Child("Card").Sized(1000, 900).Panel()
            .With<CardTransition>(card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, -1200, 0)));
        card.Child("Title").At(Anchor.Top, 0, -50).Sized(800, 100)
            .Label("", 64, Palette.Ink, out var title, text => (text.Weight, text.ShrinksToFit) = (FontWeight.SemiBold, true));
        card.Child("Field").At(0, -55).Sized(820, 700).Plain(ParentPage.RowColour, 60);
        // The tile's place measures 490 by 422 and is scaled by 1.5 to 735 by 633, which stays
        // within the field of 820 by 700.
        var controller = new ContentFeatureSceneController
        {
            transition = card.Get<Transition>(),
            galleryItemPrefab = GalleryTile.Blueprint,
            galleryItemPosition = card.Child("Activity").At(0, -50).Sized(490, 422).Scaled(1.5f),
            titleText = title,
        };
        // The delegate lets the back key click this button, so both ways out run OnCloseSelected.
        card.Child("Close").At(Anchor.TopRight, 40, 40).Picture("ui/button/close").OnTap(controller.OnCloseSelected)
            .With<AndroidBackButtonDelegate>();
        screen.With(controller);
    }
}
