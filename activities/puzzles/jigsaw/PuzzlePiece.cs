using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

/// <summary>
/// One piece of the picture. The same blueprint lies in the tray, flies there from the board, and marks the empty place on the
/// board that waits for it.
/// </summary>
public sealed class PuzzlePiece : Component
{
    const float ScaleSeconds = 0.1f;
    const float FadeOutSeconds = 0.3f;
    const float AppearSeconds = 0.75f;
    const float PlacedOutline = 0.5f;
    const float HintOpacity = 0.65f;
    const float FlightSeconds = 0.3f;
    const float ClickScale = 1.1f;
    const float ClickSeconds = 0.35f;

    /// <summary>Covers the visible piece; games press it, fingers drag the whole object.</summary>
    public required Button button;

    /// <summary>The picture, as large as the board, of which the mask shows one part.</summary>
    public required SceneObject referenceImage;

    /// <summary>There while the piece can be dragged.</summary>
    public RectDrag? drag;

    /// <summary>Its place on the board, from the upper left.</summary>
    public (int Column, int Row) id;

    /// <summary>The point that decides where the piece is dropped.</summary>
    public required SceneObject center;

    public required Image border;

    /// <summary>Covers the place on the board while a piece hovers over it.</summary>
    public required Image background;

    /// <summary>How much the empty place tells of the picture, from 0 to 1.</summary>
    public float Ghost;

    public required Mask mask;

    /// <summary>Lies under the piece while it is loose.</summary>
    public required Image shadow;

    public Colour normalColor = Colour.White;
    public Colour dragOverColor = Colour.White;

    /// <summary>Gets the size of a cell together with <see cref="puzzleMainRect"/>.</summary>
    public required SceneObject puzzleSizeRect;

    /// <summary>Grows and shrinks; the piece's own object.</summary>
    public required SceneObject puzzleMainRect;

    public required BoxShape collider;

    /// <summary>The next round's picture, invisible until the board changes over to it.</summary>
    public required Image fadeToImage;

    /// <summary>Its place in the tray.</summary>
    public Vector2 mStartPos;

    public Transform mRect => Transform;

    public Image? mMainImage;
    public bool mFound;

    /// <summary>How large it lies in the tray.</summary>
    public float mCellScaleSize = 1;

    Tween? flight;

    /// <summary>Between the begin and the end of a drag.</summary>
    public bool IsHeld { get; set; }

    /// <param name="span">Length of the picture's edge.</param>
    public void initWithImagePos(float x, float y, (int, int) ids, float cellSize, float span, Sprite? maskSprite,
        Sprite? baseImage, Sprite? outline, float scaleSize, Sprite? nextImageSprite)
    {
        border.Sprite = outline;
        mask.Shape = shadow.Sprite = maskSprite;
        foreach (var picture in new[] { referenceImage, fadeToImage.Object })
        {
            picture.Transform.LocalPosition = new(x, y, 0);
            picture.Transform.Size = new(span);
        }
        mMainImage = referenceImage.Get<Image>()!;
        mMainImage.Sprite = baseImage;
        fadeToImage.Sprite = nextImageSprite;
        id = ids;
        mCellScaleSize = scaleSize;
        puzzleSizeRect.Transform.Size = puzzleMainRect.Transform.Size = new(cellSize);
    }

    public void HighLight()
    {
        background.Colour = dragOverColor;
        background.Enabled = !mFound;
    }

    public void UnLight() => background.Enabled = false;

    /// <summary>Lets the piece be dragged, from a place in the tray; or ends that.</summary>
    public void PositionPiece(bool enable, Vector2 v)
    {
        if (!enable)
        {
            drag.OrNone()?.Destroy();
            drag = null;
            return;
        }
        if (drag.Exists())
            return;
        drag = Object.Add<RectDrag>();
        Get<EventTrigger>()!.On(PointerKind.EndDrag, FollowToTheEnd);
        collider.Enabled = false;
        shadow.Enabled = true;
        mRect.Anchored = v;
    }

    public void SavePosition() => mStartPos = mRect.Anchored;

    /// <summary>A finger takes it up, also on its way back into the tray.</summary>
    public void Seize(PointerData? finger)
    {
        flight?.Cancel();
        IsHeld = true;
        if (finger != null)
            drag.OrNone()?.KeepGrip(finger);
        ScaleUp();
    }

    /// <summary>Back into the tray; on the way it shakes its head.</summary>
    public void MoveBack()
    {
        ScaleDown();
        flight = Tween.Anchored(Object, mStartPos, FlightSeconds).Ease(Ease.OutCubic);
        Shake();
    }

    public void Shake() => Wobble.Shake(Object);

    public void ScaleDown() => ScaleTo(mCellScaleSize, Ease.Spring);

    /// <summary>As large as on the board.</summary>
    public void ScaleUp() =>
        ScaleTo(PuzzlesGameController.isWidescreen ? PuzzlesGameController.wideScreenScaleModifier : 1, Ease.InBounce);

    public void ShowImage(bool show)
    {
        if (!mMainImage.Exists())
            return;
        mMainImage.Colour = normalColor.Fade(show ? 1 : Ghost);
    }

    public void FadeOut() => Tween.Alpha(border, 0, FadeOutSeconds);

    /// <summary>The place on the board is filled: the piece clicks in.</summary>
    public void Match()
    {
        ShowImage(true);
        UnLight();
        mFound = true;
        Object.SiblingIndex = 0;
        border.Alpha = PlacedOutline;
        border.Enabled = true;
        Transform.UniformScale = ClickScale;
        Tween.Scale(Object, 1, ClickSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Lets the place on the board show its part of the picture, as a ghost.</summary>
    public void ShowPuzzleGraphic()
    {
        if (!mFound)
            mMainImage!.Colour = normalColor.Fade(HintOpacity);
    }

    public void HidePuzzleGraphic()
    {
        ShowImage(mFound);
    }

    /// <summary>Lets the outline appear.</summary>
    public void FadeOutLines(float opacity) => Tween.Value(Object, 0, opacity, AppearSeconds, alpha => border.Alpha = alpha);

    void ScaleTo(float scale, Ease ease) => Tween.Scale(puzzleMainRect, new Vector3(scale, scale, 0), ScaleSeconds).Ease(ease);

    // The finger may have moved on since the last drag. After a pause the piece has been let go already.
    void FollowToTheEnd(PointerData pointer)
    {
        if (IsHeld)
            drag.OrNone()?.OnDrag(pointer);
    }
}
