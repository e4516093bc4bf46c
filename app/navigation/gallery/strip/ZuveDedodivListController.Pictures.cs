using Engine;

namespace QUIB.Framework;

/// <content>Loads the tiles' pictures bit by bit, and shows only those near the screen.</content>
public sealed partial class ZuveDedodivListController
{
    const int FewestBelow = 2;
    const int FewestAbove = 4;
    const int BurstUpward = 5;
    const int BurstDownward = 4;
    const float SecondsToAskAgain = 5;

    bool updateThumbnails;
    int firstInView;
    int lastInView = -1;
    bool loadedLower;
    bool loadedUpper;
    double loadtime;

    /// <summary>Begins at the tile where the child begins and goes on in both directions.</summary>
    void OffScreenThumbnailLoad(int start)
    {
        loadtime = Game.Time;
        start = Math.Min(listData.Count, Math.Max(FewestBelow, Math.Min(listData.Count - FewestAbove, start)));
        Run(LoadAboveAndIncluding(start));
        Run(LoadBelow(start));
    }

    IEnumerator<Wait> LoadAboveAndIncluding(int start)
    {
        for (var i = start; i < listData.Count; i++)
        {
            if (i >= start + BurstUpward)
                yield return Wait.Frame;
            Load(listData[i]);
        }
        loadedUpper = true;
        ReportLoaded();
    }

    IEnumerator<Wait> LoadBelow(int start)
    {
        for (var i = start - 1; i >= 0; i--)
        {
            if (i < start - BurstDownward)
                yield return Wait.Frame;
            Load(listData[i]);
        }
        loadedLower = true;
        ReportLoaded();
    }

    void ReportLoaded()
    {
        if (!loadedLower || !loadedUpper)
            return;
        Log.Info($"[ZuveDedodiv] All thumbnails loaded in {Game.Time - loadtime} seconds");
        Repeat(SecondsToAskAgain, LoadMissingImages);
    }

    /// <summary>A picture that was still on its way when it was asked for comes only to those who ask again.</summary>
    void LoadMissingImages()
    {
        foreach (var item in listData)
        {
            if (item.galleryItem.state == GalleryThumbnailState.Enabled)
                Load(item);
        }
    }

    static void Load(in ZuveDedodivListData item)
    {
        try
        {
            item.galleryItem.OrNone()?.LoadImage();
        }
        catch (Exception error)
        {
            Log.Error("Caught exception When trying to load gallery item with error " + error.Message);
        }
    }

    /// <summary>Shows the tiles near the screen and hides all others. Those in view are neighbours, so the rest needs no look.</summary>
    void OptimizeGalleryUI()
    {
        if (listData.Count == 0 || carouselScrollRect!.Velocity.X == 0 && !updateThumbnails)
            return;
        updateThumbnails = false;
        var first = FindMiddle();
        var last = first;
        while (first > 0 && listData[first - 1].galleryItem.OnScreen())
            first--;
        while (last < listData.Count - 1 && listData[last + 1].galleryItem.OnScreen())
            last++;

        for (var i = firstInView; i <= lastInView; i++)
        {
            if (i < first || i > last)
                listData[i].galleryItem.SetImageState(false);
        }
        for (var i = first; i <= last; i++)
        {
            if (!listData[i].galleryItem.WasOnScreen)
                listData[i].galleryItem.SetImageState(true);
        }
        (firstInView, lastInView) = (first, last);
    }

    /// <summary>The tile in the middle of the screen.</summary>
    int FindMiddle()
    {
        var middle = carouselScrollRect!.Transform.Width / 2 - contentParent!.Transform.AnchoredX;
        var (low, high) = (0, listData.Count - 1);
        while (low < high)
        {
            var between = (low + high) / 2;
            if (listData[between].itemParent.Transform.LocalX < middle)
                low = between + 1;
            else
                high = between;
        }
        return low;
    }
}
