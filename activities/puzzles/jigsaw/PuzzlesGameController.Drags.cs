using System.Numerics;
using Engine;
using QUIB.Framework;
using UIExtensions;

namespace QUIB.Activities.Jigsaw;

/// <summary>The child's part: dragging pieces onto the board, and asking for help.</summary>
public sealed partial class PuzzlesGameController
{
    // The upper corners belong to the buttons; a piece that is dropped in a corner moves out to where it can be seized again.
    const float CornerWidth = 200;
    const float CornerHeight = 200;
    const float LowerCornerExtra = 35;
    const float SecondsOutOfCorner = 0.25f;

    /// <summary>Seconds without a touch until the hand shows where a piece belongs, at each level.</summary>
    static readonly float[] Patience = [9, 18, 30];

    readonly VainTaps taps = new();
    PuzzlePiece? draggedPiece;
    PointerData? draggingFinger;
    PuzzlePiece? litPlace;

    /// <summary>The child wants to know where it belongs.</summary>
    PuzzlePiece? tappedPiece;

    /// <summary>How long the ghost of the picture shows.</summary>
    public float hintTimeOut = 3;

    /// <summary>The child has waited for a while.</summary>
    public static Signal helpOffered = new();

    /// <summary>A tap moves nothing, but it is felt and heard.</summary>
    void Touch(PuzzlePiece p)
    {
        p.Shake();
        piecePickedUp.Raise();
        tappedPiece = p;
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }

    Way? NextMove()
    {
        if (draggedPiece.Exists())
            return new Way.Drag(draggedPiece.Object, places[draggedPiece.id].Object);
        var loose = loosePieces.Values.Where(piece => piece.Object is { IsDestroyed: false, IsActive: true }).ToList();
        var piece = tappedPiece != null && loose.Contains(tappedPiece) ? tappedPiece : loose.MinBy(piece => piece.id);
        return piece == null ? null : new Way.Drag(piece.Object, places[piece.id].Object);
    }

    public void OnDragBegin(PointerData? eventData, PuzzlePiece p)
    {
        (draggedPiece, draggingFinger) = (p, eventData);
        taps.Restart();
        p.Seize(eventData);
        p.Object.MoveToFront();
        hintButton!.Object.MoveToFront();
        piecePickedUp.Raise();
    }

    public void OnDrag(PointerData? eventData, PuzzlePiece p)
    {
        (draggedPiece, draggingFinger) = (p, eventData);
        var place = p.Exists() ? FindUnder(p)?.Get<PuzzlePiece>() : null;
        if (place == null)
        {
            litPlace.OrNone()?.UnLight();
        }
        else if (place != litPlace)
        {
            litPlace.OrNone()?.UnLight();
            place.HighLight();
            litPlace = place;
        }
    }

    /// <summary>Judges a piece where it is let go. A second end of the same drag changes nothing.</summary>
    public void EndDrag(PointerData? eventData, PuzzlePiece p)
    {
        if (!p.IsHeld)
            return;
        p.IsHeld = false;
        if (p.Exists())
            Drop(p);
        (draggedPiece, draggingFinger) = (null, null);
    }

    void Drop(PuzzlePiece p)
    {
        if (FindUnder(p) is not { } hit)
        {
            DropBesideBoard(p);
            return;
        }
        if (hit.Get<PuzzlePiece>() is not { } place)
        {
            p.ScaleDown();
        }
        else if (place.id == p.id)
        {
            Place(p, place);
        }
        else
        {
            p.MoveBack();
            litPlace.OrNone()?.UnLight();
            pieceInIncorrectPosition.Raise();
        }
    }

    void Place(PuzzlePiece p, PuzzlePiece place)
    {
        piecesLeft--;
        p.Object.SetActive(false);
        if (piecesLeft == 0)
        {
            spawnedStars = successStarsContainer.AddBlueprintChild(sucessStarBlueprint, "stars");
            Run(FinishGame());
            showCompletedPuzzle.Raise();
        }
        mGrid.Enabled = false;
        place.Match();
        Burst.At(place.Object, Burst.Click);

        pieceInCorrectPosition.Raise();
    }

    /// <summary>The piece stays where it was put, as long as the child can reach it there.</summary>
    void DropBesideBoard(PuzzlePiece p)
    {
        if (PlayableArea.Exists() && !PlayableArea.Transform.Rect.Contains(p.Transform.Anchored))
        {
            p.MoveBack();
            return;
        }

        var (x, y) = (p.Transform.AnchoredX, p.Transform.AnchoredY);
        var size = mainCanvas.Transform.Size;
        var top = size.Y / 2 - CornerHeight;
        var side = size.X / 2 - CornerWidth;
        if (x < -side && MathF.Abs(y) > top || x > side && y > top)
            Tween.AnchoredY(p.Object, y > 0 ? top : LowerCornerExtra - top, SecondsOutOfCorner);
        p.ScaleDown();
    }

    /// <summary>What lies behind a piece's middle. Places overlap by their tabs: there the nearest one counts.</summary>
    static SceneObject? FindUnder(PuzzlePiece p) =>
        Rays.CastInDepth(p.center.Transform.Position, Vector3.UnitZ) is [var first, ..] ? first.Shape.Object : null;

    /// <summary>Shows the whole picture on the board for a moment.</summary>
    public override void ShowHint()
    {
        foreach (var place in places.Values)
            place.ShowPuzzleGraphic();
        CancelDelay(nameof(HideHint));
        Delay(hintTimeOut, HideHint);
    }

    void HideHint()
    {
        foreach (var place in places.Values)
            place.HidePuzzleGraphic();
    }
}
