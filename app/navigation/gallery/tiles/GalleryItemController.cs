using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Screen = Engine.Screen;

namespace QUIB.Framework;

/// <summary>Whether a tile's pictures are shown; they are switched off outside the screen.</summary>
public enum GalleryThumbnailState { Unknown, Enabled, Disabled }

/// <summary>A tile of a gallery: shows one activity, says what is special about it, and starts it when it is tapped.</summary>
public class GalleryItemController : ActivityTile
{
    public const string DownloadGallery = "DownloadGallery";

    /// <summary>Screen pixels beyond the edge within which a tile already counts as visible.</summary>
    const float ScreenMargin = 50;

    // A pressed tile sinks in by this much of its height above the wall, and comes back in the same time.
    const float PressSeconds = 0.15f;
    const float PressedHeight = 0.35f;

    /// <summary>Films have a sign in one lower corner, and what has yet to be fetched in the other.</summary>
    const float RoomBetweenSigns = 250;

    static readonly Vector2 ContentSinks = new(5, -5);
    static readonly Vector2 ForegroundSinks = new(10, -2.5f);

    (Vector2 Shadow, Vector2 Content, Vector2 Foreground)? rest;
    Tween? press;

    public GallerySubTextDisplay? subTextText;
    public Image? image;
    public bool showNewIndicator = true;
    public SceneObject? newToMe;
    public SceneObject? downloadRequired;

    /// <summary>All that sinks in under a finger.</summary>
    public SceneObject? scaledContentContainer;

    public SceneObject? foregoundImageContainer;
    public Image? borderImage;
    public Image? subtextImage;
    public Image? topCornerImage;
    public SceneObject? tagObject;
    public SceneObject? EpisodeBanner;
    public Colour playBorderColor = "#ffc83d";
    public Colour watchBorderColor = "#7d63c6";
    public Colour createBorderColor = "#35b6a6";
    public Colour unavailableBorderColor = "#b9b2b6";
    public Colour unavailableFillColor = "#d8d3d5";
    public Text? unavailableText;
    public DropShadow? galleryDropShadow;
    public Blueprint? DownloadableUIPrefab;

    /// <summary>The controls that fetch a film; none outside the gallery of films for a journey.</summary>
    public DownloadableGalleryUI? DownloadableUI { get; private set; }

    public Transform? animatedTransform;
    public GalleryThumbnailState state;

    /// <summary>The child has chosen this activity.</summary>
    public static Signal<IActivityDataObject> selected = new();

    public bool WasOnScreen
    {
        get
        {
            if (state == GalleryThumbnailState.Unknown)
                SetImageState(false);
            return state == GalleryThumbnailState.Enabled;
        }
    }

    /// <summary>Neither on the device nor to be had from the network now.</summary>
    bool IsOutOfReach => !data!.IsAvailableOffline() && (!ZorlaAppController.IsOnline || Catalogue.IsFallingBackToInternalData);

    static IDataManager Catalogue => AppController.Instance!.DataManager;

    static bool IsInMainGallery => Scenes.Current.Name == ZuveDedodivSceneController.SceneName;

    static bool IsInDownloadGallery => Scenes.Current.Name == DownloadGallery;

    protected override void OnStart()
    {
        animatedTransform = Transform;
        // The main gallery has far more tiles than fit on the screen and loads their pictures one after the other.
        if (!IsInMainGallery)
            UpdateImage();
        UpdateText();
        UpdateType();
        UpdateFrame();
        UpdateStatus();
        if (IsInDownloadGallery)
        {
            GalleryListController.UpdateAllItems += UpdateStatus;
            if (DownloadableUI == null && Object.Name.Contains("(Clone)"))
                InitDownloadUI();
        }
        if (galleryDropShadow.Exists() && (IsInMainGallery || IsInDownloadGallery))
            galleryDropShadow.Enabled = true;
    }

    // Pictures

    string? Thumbnail => string.IsNullOrEmpty(data!.NewThumbnail) ? data.Thumbnail : data.NewThumbnail;

    /// <summary>Has the picture read beside the game, so that <see cref="LoadImage"/> takes no time after that.</summary>
    public Task ReadImage()
    {
        var file = string.IsNullOrEmpty(Thumbnail) ? null : AppController.Instance!.StorageController.GetAssetPath(Thumbnail);
        return File.Exists(file) ? Task.Run(() => Texture.FromFile(file)) : Task.CompletedTask;
    }

    public void LoadImage()
    {
        if (image.Exists() && !image.Sprite.Exists())
            UpdateImage();
    }

    /// <summary>
    /// Shows the pictures that are on the device. One that has yet to come is shown only when it is asked for again.
    /// </summary>
    public void UpdateImage()
    {
        if (image.Exists() && ContentPictures.FetchSprite(Thumbnail) is { } picture)
        {
            image.Sprite = picture;
            image.Colour = Colour.White;
            if (image.Get<AspectFitter>() is { } fitter)
                fitter.Ratio = picture.Size.X / picture.Size.Y;
        }

        if (foregroundImage.Exists() && ContentPictures.FetchSprite(data!.NewForeground) is { } foreground)
        {
            foregroundImage.Object.SetActive(true);
            foregoundImageContainer?.SetActive(true);
            foregroundImage.Sprite = foreground;
            return;
        }
        foregroundImage.OrNone()?.Object.SetActive(false);
        foregoundImageContainer?.SetActive(false);
    }

    public void UnloadImage()
    {
        if (foregroundImage is { Sprite: { } foreground })
        {
            foreground.Texture.Destroy();
            foregroundImage.Sprite = null;
            foregroundImage.Object.SetActive(false);
        }
        if (image is { Sprite: { } picture })
        {
            picture.Texture.Destroy();
            image.Sprite = null;
        }
    }

    /// <summary>Whether the tile's picture lies between the left and right edge of the screen, or nearly so.</summary>
    public bool OnScreen()
    {
        var rect = image!.Transform.Rect;
        var camera = Camera.Main;
        var (left, right) = (float.MaxValue, float.MinValue);
        ReadOnlySpan<Vector2> corners = [rect.Min, rect.Max, new(rect.Min.X, rect.Max.Y), new(rect.Max.X, rect.Min.Y)];
        foreach (var corner in corners)
        {
            var x = camera.ToScreen(image.Transform.ToWorld(corner)).X;
            (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
        }
        return right >= -ScreenMargin && left <= Screen.Width + ScreenMargin;
    }

    public void SetImageState(bool visible)
    {
        state = visible ? GalleryThumbnailState.Enabled : GalleryThumbnailState.Disabled;
        if (image.Exists())
            image.Enabled = visible;
        if (foregroundImage.Exists())
            foregroundImage.Enabled = visible;
        // Frame and badges of hundreds of tiles would cost as much as those that show.
        scaledContentContainer?.SetActive(visible);
    }

    // What the tile says

    public void UpdateText()
    {
        if (!subTextText.Exists())
            return;
        if (string.IsNullOrEmpty(data!.SubText))
        {
            tagObject?.Destroy();
            return;
        }
        subTextText.Object.SetActive(true);
        if (data is IVimeoDataObject || IsOutOfReach)
            subTextText.MostWidth = RoomBetweenSigns;
        subTextText.SetText(data.SubText, data is IVimeoDataObject);
    }

    public void UpdateFrame()
    {
        var colour = Catalogue.GetActivityCategory(data) switch
        {
            "create" => createBorderColor,
            "watch" => watchBorderColor,
            _ => playBorderColor,
        };
        foreach (var part in new[] { borderImage, subtextImage, topCornerImage })
        {
            if (part.Exists())
                part.Colour = colour;
        }
        // Films carry a play sign in the corner.
        topCornerImage.OrNone()?.Object.SetActive(Catalogue.GetActivityCategory(data) == "watch");
    }

    public void UpdateType()
    {
        if (!IsInDownloadGallery && IsOutOfReach)
            BlackFade?.SetActive(true);
        CheckForEpisode();
    }

    public void CheckForEpisode()
    {
        if (data is VideoDataObject { VideoType: "Episode" })
            EpisodeBanner?.SetActive(true);
    }

    public void UpdateStatus()
    {
        if (!this.Exists())
            return;
        ShowOrRemove(newToMe,
            showNewIndicator && !ZuveDedodivListController.IsExemptedForNewTag(data) && data!.IsActivityNewForTheUser());

        var isBlocked = IsOutOfReach;
        ShowOrRemove(downloadRequired, isBlocked);
        if (image.Exists())
            image.IsGrey = isBlocked;
        if (foregroundImage.Exists())
            foregroundImage.IsGrey = isBlocked;

        if (IsInDownloadGallery)
        {
            downloadRequired.OrNone()?.SetActive(false);
            DownloadableUI.OrNone()?.Refresh();
            CheckUnavailable();
        }
        else
            BlackFade?.SetActive(false);
    }

    static void ShowOrRemove(SceneObject? badge, bool isShown)
    {
        if (!badge.Exists())
            return;
        badge.SetActive(isShown);
        if (!isShown)
            badge.Destroy();
    }

    /// <summary>A video that may not be kept any more stays only while it is on the device.</summary>
    public void CheckUnavailable()
    {
        var storage = AppController.Instance!.StorageController.StorageControllerCore;
        if (Catalogue.GetActivityJson(data!.Id)?.Value<string>("downloadable") == VimeoDataObject.NotDownloadableKey
            && !storage.IsVideoAssetDownloaded(data.Id))
        {
            ToggleUnavailableUI();
        }
    }

    public void ToggleUnavailableUI()
    {
        DownloadableUI.OrNone()?.Object.SetActive(false);
        if (borderImage.Exists())
            borderImage.Colour = unavailableBorderColor;
        unavailableText.OrNone()?.Object.SetActive(true);
        topCornerImage.OrNone()?.Object.SetActive(false);
        subTextText.OrNone()?.Hide();
        if (image.Exists())
        {
            image.Colour = unavailableFillColor;
            image.Sprite = null;
        }
    }

    public void InitDownloadUI()
    {
        GalleryListController.NextPage += UpdateStatus;
        GalleryListController.PrevPage += UpdateStatus;
        var hasContent = scaledContentContainer.Exists();
        DownloadableUI = DownloadableUIPrefab!.CopyTo<DownloadableGalleryUI>(hasContent ? scaledContentContainer : Object);
        DownloadableUI.SetData(data!, BlackFade, hasContent ? scaledContentContainer!.Get<Button>() : null,
            hasContent ? topCornerImage : null);
        DownloadableUI.DeleteCompleteEvent += CheckUnavailable;
    }

    public bool isVideoItem() => (IsInMainGallery || IsInDownloadGallery) && Catalogue.GetActivityCategory(data) == "watch";

    // Choosing

    public void OnSelected() => PlayActivateAnimation();

    public void PlayActivateAnimation()
    {
        if (scaledContentContainer.Exists() && galleryDropShadow.Exists() && foregoundImageContainer.Exists())
            SinkIn();
        else
            PressAnimation.SquashAndStretch(animatedTransform!.Object);
    }

    void SinkIn()
    {
        // Small hands tap more than once. The press under way goes on, or it would never come to its end.
        if (press is { IsDone: false })
            return;
        rest ??= (galleryDropShadow!.Distance, scaledContentContainer!.Transform.Anchored,
            foregoundImageContainer!.Transform.Anchored);
        press = Tween.Value(Object, 1, PressedHeight, PressSeconds, StandAt).OnComplete(() =>
        {
            press = Tween.Value(Object, PressedHeight, 1, PressSeconds, StandAt);
            Choose();
        });
    }

    /// <summary>Moves the parts of the tile to its height above the wall, from 1 at rest to 0 flat on it.</summary>
    void StandAt(float height)
    {
        galleryDropShadow!.Distance = rest!.Value.Shadow * height;
        scaledContentContainer!.Transform.Anchored = rest.Value.Content + ContentSinks * (1 - height);
        foregoundImageContainer!.Transform.Anchored = rest.Value.Foreground + ForegroundSinks * (1 - height);
    }

    void Choose()
    {
        if (Catalogue.IsFallingBackToInternalData && !data!.IsAvailableOffline())
            ZorlaAppController.ShowOfflineModal();
        else if (ZorlaAppController.Instance is not { LoadingActivity: true })
            selected.Raise(data!);
    }
}
