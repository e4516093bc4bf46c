using Engine;

namespace QUIB.Framework;

/// <summary>
/// Builds the tiles of galleries: a picture in a thick white frame that stands out from the wall on a coloured foot. They fit any
/// rectangle near 490 × 422 units and fill their parent's.
/// </summary>
public static class GalleryTile
{
    public static readonly Blueprint Blueprint = new("GalleryTile", Build);

    const float FrameWidth = 20;
    const float FrameRadius = 62;
    const float PictureRadius = 44;
    const float FootHeight = 16;
    const float ShadowHeight = 34;

    // Only the lower edge of what lies behind the frame ever shows.
    const float LowerEdge = 2 * FrameRadius + 10;

    const float CaptionMargin = 64;

    static readonly Colour Shade = "#3a2b3330";

    /// <summary>Holds the place of a picture that has yet to come.</summary>
    static readonly Colour NoPicture = "#dcebf1";

    static void Build(SceneObject it)
    {
        it.Stretched();
        // Named after the sound that a tap on it makes.
        var content = it.Child("GalleryItem").Stretched();
        var shadow = content.Child("Shadow")
            .With<DropShadow>(shadow => (shadow.Colour, shadow.CornerRadius, shadow.Enabled) = (Shade, FrameRadius, false));
        AtLowerEdge(shadow, -ShadowHeight);
        var foot = content.Child("Foot").Plain(Colour.White, FrameRadius);
        AtLowerEdge(foot, -FootHeight);
        content.Child("Frame").Stretched().Plain(Colour.White, FrameRadius).Touchable();
        var picture = content.Child("Picture").Stretched(FrameWidth).Plain(NoPicture, PictureRadius);
        // It draws back like a curtain that goes up.
        var fade = content.Child("Black Fade").Stretched(FrameWidth).Plain("#3a2b3370", out var veil, PictureRadius).Off();
        veil.Fill = FillWay.VerticalFromTop;
        var foregroundHolder = content.Child("Foreground").Stretched().Off();
        var foreground = foregroundHolder.Child("Picture").Stretched().With<Image>(image => image.KeepsRatio = true);

        var film = content.Child("Film").At(Anchor.BottomRight).Sized(104, 104).Plain(Colour.White, 52);
        film.Child("Sign").Sized(120, 120).Picture("gallery/film");

        var tag = content.Child("Tag").At(Anchor.Bottom, 0, 4).Sized(0, 66);
        var tagBack = tag.Child("Back").Sized(300, 66).Plain(Colour.White, 30);
        var words = tagBack.Child("Words").Sized(300, 66).Label("", 36, Palette.Ink, text => text.ShrinksToFit = true);

        var controller = new GalleryItemController
        {
            scaledContentContainer = content,
            galleryDropShadow = shadow.Get<DropShadow>(),
            borderImage = foot.Get<Image>(),
            image = picture.Get<Image>(),
            BlackFade = fade,
            foregoundImageContainer = foregroundHolder,
            foregroundImage = foreground.Get<Image>(),
            DownloadableUIPrefab = DownloadControls.Blueprint,
            unavailableText = picture.Child("Gone").Stretched(30).Label("This film is not here any more.", 38, Palette.Ink).Off()
                .Get<Text>(),
            topCornerImage = film.Get<Image>(),
            tagObject = tag,
            subTextText = tag.Add<GallerySubTextDisplay>(caption =>
            {
                (caption.Textbox, caption.Background) = (words.Get<Text>(), tagBack.Get<Image>());
                // Films have their sign in the corner.
                caption.WidthBuffer = caption.widthBufferWithIcon = CaptionMargin;
            }),
            EpisodeBanner = content.Child("Episode").At(Anchor.TopLeft, -6, -26).Sized(240, 72)
                .Picture("gallery/episode-banner").Off(),
            newToMe = content.Child("New").At(Anchor.TopRight, 26, 24).Sized(136, 136).Picture("ui/badge/new").Off(),
            downloadRequired = content.Child("Download").At(Anchor.BottomLeft, -12, -6).Sized(120, 120)
                .Picture("ui/badge/download").Off(),
        };
        it.With(controller);
        content.OnTap(controller.OnSelected);
    }

    static void AtLowerEdge(SceneObject it, float y)
    {
        var place = it.Transform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 0), new(1, 0), new(0.5f, 0));
        (place.SizeDelta, place.Anchored) = (new(0, LowerEdge), new(0, y));
    }
}
