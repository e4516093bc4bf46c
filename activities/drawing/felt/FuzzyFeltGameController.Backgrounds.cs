/*
 * Lets the player choose the picture behind the felt, and remembers the choice. LoadBackgrounds
 * fetches the record's pictures, makes a thumbnail for each, fits the grid and puts up the stored
 * choice. A click on a thumbnail nudges it; when that ends, the background is set and saved, and
 * the panel closes. Both lists grow together in AddBackground, so one index serves them and the
 * storage.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

public sealed partial class FuzzyFeltGameController
{
    const float ThumbnailStepSeconds = 0.15f;

    static readonly Vector2 ThumbnailStep = new(4, 4);

    /// <summary>More of them stand in more columns, and are smaller.</summary>
    const int MostInThreeColumns = 5;

    const float SelectorWidth = 1600;

    readonly List<Sprite> backgroundSprites = [];
    readonly List<Image> thumbnails = [];
    /// <summary>
    /// True from a click until its nudge ends. A second click meanwhile would read the thumbnail's
    /// place in mid-move and bring it to rest there.
    /// </summary>
    bool backgroundSwitchInProgress;

    /// <summary>A thumbnail: its button's object shows the picture.</summary>
    public required Blueprint backgroundButtonBlueprint;

    /// <summary>The board.</summary>
    public required Image fuzzyFeltBackground;

    /// <summary>On the button that opens the panel.</summary>
    public required Image BackgroundButtonImage;

    public required SceneObject BackgroundPanel;
    public required Grid BackgroundSelector;

    public static Signal backgroundChanged = new();

    /// <summary>The backgrounds are shown to choose from.</summary>
    public static Signal drawerButtonClicked = new();

    void LoadBackgrounds(GameTemplateFuzzyFeltObject record)
    {
        foreach (var address in record.backgroundImages)
        {
            // A picture that cannot be fetched is left out, so indices count the loaded ones, not
            // the record's entries.
            if (ContentPictures.FetchSprite(address) is { } background)
                AddBackground(background);
        }
        if (backgroundSprites.Count > MostInThreeColumns)
        {
            // In two rows, however many there are.
            BackgroundSelector.Columns = Math.Max(4, (backgroundSprites.Count + 1) / 2);
            // Nine pictures give five columns: 1600 / 5 = 320, less the spacing. Six give four,
            // the least allowed here.
            var width = SelectorWidth / BackgroundSelector.Columns - BackgroundSelector.Spacing.X;
            BackgroundSelector.Cell = new(width, width * 0.575f);
        }
        var remembered = storage.GetBackgroundIndex();
        // A stored number beyond the list falls back to the first; without backgrounds nothing is
        // set.
        if (backgroundSprites.Count > 0)
            SetBackground(remembered < backgroundSprites.Count ? remembered : 0);
    }

    void AddBackground(Sprite background)
    {
        // Taken before adding, so it is the new picture's own place, and the click handler keeps
        // it.
        var index = backgroundSprites.Count;
        backgroundSprites.Add(background);
        var thumbnail = backgroundButtonBlueprint.CopyTo<Button>(BackgroundSelector.Object);
        thumbnails.Add(thumbnail.Get<Image>()!);
        thumbnail.Object.FindBelow("Picture")!.Get<Image>()!.Sprite = background;
        thumbnail.Clicked += () => HandleBackgroundThumbnailClick(thumbnail.Object, index);
    }

    void SetBackground(int index)
    {
        BackgroundButtonImage.Sprite = fuzzyFeltBackground.Sprite = backgroundSprites[index];
        // Colours every thumbnail, which also takes the mark off the previous one.
        for (var i = 0; i < thumbnails.Count; i++)
            thumbnails[i].Colour = i == index ? "#ffc83d" : Colour.White;
    }

    void HandleBackgroundThumbnailClick(SceneObject thumbnail, int index)
    {
        if (backgroundSwitchInProgress)
            return;
        backgroundSwitchInProgress = true;
        var place = thumbnail.Transform.Anchored;
        Tween.Anchored(thumbnail, place + ThumbnailStep, ThumbnailStepSeconds).Ease(Ease.InOutSine).PingPong(1).OnComplete(() =>
        {
            SetBackground(index);
            storage.SaveBackground(index);
            CloseBackgroundPanel();
            // Cleared before the signal, so listeners find the change complete.
            backgroundSwitchInProgress = false;
            backgroundChanged.Raise();
        });
    }

    /// <summary>
    /// Opens and closes by turns, and raises the signal both times.
    /// </summary>
    public void BackgroundSelectButtonPressed()
    {
        BackgroundPanel.SetActive(!BackgroundPanel.ActiveSelf);
        drawerButtonClicked.Raise();
    }

    public void CloseBackgroundPanel() => BackgroundPanel.SetActive(false);
}
