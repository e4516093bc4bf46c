using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <content>Moves the strip from tile to tile.</content>
public sealed partial class ZuveDedodivListController
{
    /// <summary>Units per second above which the strip counts as moving.</summary>
    const float VELOCITY_TO_IGNORE_PAGINATION = 500;

    /// <summary>Where in the scroll view the middle of a tile comes to rest, from the left.</summary>
    public const float RestingPlace = 367.5f;

    /// <summary>Room to the right of the last tile when the strip is at its end.</summary>
    const float EndMargin = 110;

    const float SquareScreen = 1.3333334f;
    const float SnapSeconds = 0.1f;
    const float SecondsPerTile = 0.1f;
    const float JumpSeconds = 0.25f;
    const float SwitchSeconds = 0.2f;

    /// <summary>Tiles per step of the page buttons: those that show as a whole, so that a long gallery takes few steps.</summary>
    int framesPerPage = 6;

    bool paginationActive;
    Vector3 paginationAnchor;
    bool scrollingLastFrame;
    bool showsPrevious;
    bool showsNext;
    Routine? slide;

    bool IsMoving => carouselScrollRect!.IsDragging() || MathF.Abs(carouselScrollRect.Velocity.X) > VELOCITY_TO_IGNORE_PAGINATION;

    protected override void OnFrame()
    {
        if (paginationActive)
        {
            var isMoving = IsMoving;
            if (scrollingLastFrame && !isMoving)
                ComeToRest();
            scrollingLastFrame = isMoving;
            if (usePagination)
                SwitchPageButtons();
        }
        OptimizeGalleryUI();
        FollowWithPictures();
    }

    void ComeToRest()
    {
        updateThumbnails = true;
        if (FindNearest() is not { } nearest)
            return;
        AnnounceIfNew(CategoryInView(listData.IndexOf(nearest)));
        if (usePagination)
            Slide(nearest.itemParent, SnapSeconds);
    }

    void SwitchPageButtons()
    {
        var place = carouselScrollRect!.HorizontalPosition;
        var step = 1f / Math.Max(1, data.Count);
        Switch(previousButton!, place > step, ref showsPrevious);
        Switch(nextButton!, place < 1 - step && carouselScrollRect.Room > 0, ref showsNext);
    }

    /// <summary>A button that leads nowhere is not there. In the scene they begin at scale 0.</summary>
    static void Switch(Button button, bool on, ref bool isShown)
    {
        button.IsInteractable = on;
        if (isShown == on)
            return;
        isShown = on;
        Tween.Scale(button.Object, on ? 1 : 0, SwitchSeconds).Ease(on ? Ease.OutBack : Ease.InSine);
    }

    // Buttons

    public void PageForward() => TurnPage(framesPerPage);

    public void PageBackward() => TurnPage(-framesPerPage);

    void TurnPage(int tiles)
    {
        if (FindNearest() is not { } nearest)
            return;
        var target = Math.Clamp(listData.IndexOf(nearest) + tiles, 0, listData.Count - 1);
        AnnounceIfNew(CategoryInView(target));
        Slide(listData[target].itemParent, framesPerPage * SecondsPerTile);
    }

    /// <summary>
    /// What most of the screen shows when a tile rests: one or two may be left over from the category before.
    /// </summary>
    string CategoryInView(int resting) => listData[Math.Min(resting + 2, listData.Count - 1)].activityFilter;

    public void JumpToGallery(string gallery)
    {
        var first = listData.FindIndex(item => item.activityFilter == gallery);
        if (first < 0)
            return;
        var holder = listData[first].itemParent;
        AnnounceIfNew(gallery);
        Slide(holder, JumpSeconds);
    }

    // Places

    IEnumerator<Wait> CalculateAnchoredPositions(SceneObject start)
    {
        yield return Wait.Frame;
        SetLength();
        paginationAnchor = listData[0].itemParent.Transform.Position;
        paginationActive = true;
        if (Screen.Ratio <= SquareScreen)
            framesPerPage = 1;
        JumpToNearest(start);
    }

    /// <summary>
    /// Ends the strip so that some tile rests in its place when the last one shows, and so that the last category can come into
    /// view however few tiles it has.
    /// </summary>
    void SetLength()
    {
        var view = carouselScrollRect!.Transform.Width;
        var end = RightOf(listData[^1]) + EndMargin;
        if (trailingObject.Exists())
        {
            var lastBelow = listData[Math.Max(0, listData.Count - 1 - listData.Count % 2)];
            var width = trailingObject.Transform.Width;
            trailingObject.Transform.AnchoredX = RightOf(lastBelow) + width / 2;
            end = MathF.Max(end, RightOf(lastBelow) + width);
        }
        var final = listData.FindIndex(item => item.activityFilter == listData[^1].activityFilter);
        var first = listData[0].itemParent.Transform.LocalX;
        while (final < listData.Count - 1 && end > listData[final].itemParent.Transform.LocalX - first + view)
            final++;
        contentParent!.Transform.Size =
            contentParent.Transform.Size with { X = listData[final].itemParent.Transform.LocalX - first + view };
    }

    static float RightOf(in ZuveDedodivListData item) => item.itemParent.Transform.LocalX + item.itemParent.Transform.Width / 2;

    /// <summary>Where the content stands when that tile is at rest, as far as the strip reaches.</summary>
    Vector2 GetTargetAnchorPos(SceneObject holder)
    {
        var view = carouselScrollRect!.Transform;
        var content = contentParent!.Transform;
        var x = view.ToLocal(content.Position).X - view.ToLocal(holder.Transform.Position).X + RestingPlace;
        return new(Math.Clamp(x, -carouselScrollRect.Room, 0), content.AnchoredY);
    }

    void JumpToNearest(SceneObject holder)
    {
        contentParent!.Transform.Anchored = GetTargetAnchorPos(holder);
        updateThumbnails = true;
    }

    void Slide(SceneObject holder, float seconds)
    {
        slide?.Stop();
        slide = Run(SlideToNearest(holder, seconds));
    }

    IEnumerator<Wait> SlideToNearest(SceneObject holder, float seconds)
    {
        var content = contentParent!.Transform;
        var (from, to) = (content.Anchored, GetTargetAnchorPos(holder));
        carouselScrollRect!.Velocity = Vector2.Zero;
        for (var elapsed = 0f; elapsed < seconds;)
        {
            yield return Wait.Frame;
            // The child has taken over.
            if (IsMoving)
                yield break;
            elapsed += Game.StepSeconds;
            content.Anchored = Vector2.Lerp(from, to, Ease.InOutSine.At(Math.Clamp(elapsed / seconds, 0, 1)));
            updateThumbnails = true;
        }
    }

    /// <summary>The tile closest to the place where tiles come to rest.</summary>
    ZuveDedodivListData? FindNearest()
    {
        ZuveDedodivListData? nearest = null;
        var least = float.MaxValue;
        foreach (var item in listData)
        {
            var distance = MathF.Abs(item.itemParent.Transform.X - paginationAnchor.X);
            if (!item.itemParent.IsActive || distance >= least)
                continue;
            (nearest, least) = (item, distance);
        }
        return nearest;
    }
}
