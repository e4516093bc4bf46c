using Engine;

namespace QUIB.Framework;

/// <content>Loads the tiles' pictures bit by bit, keeps those of tiles around the screen, and shows only tiles near it.</content>
public sealed partial class ZuveDedodivListController
{
    const int FewestBelow = 2;
    const int FewestAbove = 4;
    const int BurstUpward = 5;
    const int BurstDownward = 4;
    const float SecondsToAskAgain = 5;

    /// <summary>Tiles on either side of the screen whose pictures wait there for the child.</summary>
    const int PicturesAhead = 14;

    /// <summary>Tiles further from the screen than this let go of their pictures.</summary>
    const int PicturesBeside = 20;

    bool updateThumbnails;
    int firstInView;
    int lastInView = -1;
    bool hasLoaded;

    // The pictures that were asked for are those of neighbours.
    int firstLoaded;
    int lastLoaded = -1;

    /// <summary>The tile whose picture is being read beside the game; -1 for none.</summary>
    int coming = -1;

    Task reading = Task.CompletedTask;

    /// <summary>Begins at the tile where the child begins and goes on in both directions.</summary>
    void OffScreenThumbnailLoad(int start)
    {
        start = Math.Min(listData.Count, Math.Max(FewestBelow, Math.Min(listData.Count - FewestAbove, start)));
        (firstLoaded, lastLoaded) = (start, start - 1);
        LoadUpTo(start + BurstUpward - 1);
        LoadDownTo(start - BurstDownward);
    }

    void FollowWithPictures()
    {
        if (lastInView < 0)
            return;
        LoadUpTo(lastInView);
        LoadDownTo(firstInView);
        while (lastLoaded > lastInView + PicturesBeside)
            listData[lastLoaded--].galleryItem.UnloadImage();
        while (firstLoaded < firstInView - PicturesBeside)
            listData[firstLoaded++].galleryItem.UnloadImage();
        if (reading.IsCompleted || !Game.IsRealTime)
            LoadNext();
    }

    /// <summary>Shows the picture that has been read, and has the next one read on the side where fewer are ready.</summary>
    void LoadNext()
    {
        if (coming == lastLoaded + 1)
            LoadUpTo(coming);
        else if (coming == firstLoaded - 1)
            LoadDownTo(coming);

        var (above, below) = (lastLoaded - lastInView, firstInView - firstLoaded);
        var needsAbove = above < PicturesAhead && lastLoaded < listData.Count - 1;
        var needsBelow = below < PicturesAhead && firstLoaded > 0;
        coming = needsAbove && (above <= below || !needsBelow) ? lastLoaded + 1 : needsBelow ? firstLoaded - 1 : -1;
        if (coming >= 0)
            reading = listData[coming].galleryItem.ReadImage();
        else if (!hasLoaded)
        {
            hasLoaded = true;
            Repeat(SecondsToAskAgain, LoadMissingImages);
        }
    }

    void LoadUpTo(int last)
    {
        while (lastLoaded < Math.Min(last, listData.Count - 1))
            Load(listData[++lastLoaded]);
    }

    void LoadDownTo(int first)
    {
        while (firstLoaded > Math.Max(first, 0))
            Load(listData[--firstLoaded]);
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
            Log.Error("Caught exception When trying to load gallery item", error);
        }
    }

    /// <summary>
    /// Shows the tiles near the screen and hides all others. Those in view are neighbours, so the rest needs no look.
    /// </summary>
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
