/*
 * Cuts the picture into a square of overlapping cells and deals them out. One cell, known by its
 * column and row, yields up to three pieces: a fixed place on the board, a copy that flies, and a
 * loose piece in the tray. InitPuzzle shows a first cut as a preview; ShowPuzzle cuts again at the
 * level then in force, and AddPlacingPieces and PlayPieceAnimation deal it. ReSize must run before
 * CreatePuzzles, since positions are reckoned from the cell size, and ClearCut has to empty the
 * collections between two cuts.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;
using UIExtensions;

namespace QUIB.Activities.Jigsaw;

/// <summary>The board: cutting the picture, and dealing the pieces to the tray.</summary>
public sealed partial class PuzzlesGameController
{
    const float BoardHeight = 60;
    const float SlideSeconds = 0.2f;
    const float SlideSecondsWidescreen = 0.1f;
    const float FlySeconds = 0.5f;
    const float MostFlyDelay = 0.5f;

    /// <summary>Canvas units along the board's edge, for whole cells.</summary>
    public int mPuzzleSize = 645;

    /// <summary>The part of a cell by which neighbours overlap, at each level: the room for their tabs.</summary>
    public float[] puzzleBorder = [0.3f, 0.24f, 0.24f];

    /// <summary>How much the empty board tells of the picture, and how clearly its lines are seen, at each level.</summary>
    static readonly (float Picture, float Lines)[] Ghosts = [(0.4f, 1), (0.28f, 0.85f), (0.18f, 0.7f)];

    public Vector2 mFirstLevelOutlineSize = new(550);
    public Vector2 mOtherLevelOutlineSize = new(525);

    /// <summary>
    /// Kept after cutting so that AddPlacingPieces can build a loose piece with the same shape and
    /// picture offset as its place.
    /// </summary>
    readonly Dictionary<(int Column, int Row), PuzzleData> cuts = [];

    /// <summary>The places on the board.</summary>
    readonly Dictionary<(int Column, int Row), PuzzlePiece> places = [];

    /// <summary>The pieces of the tray.</summary>
    readonly Dictionary<(int Column, int Row), PuzzlePiece> loosePieces = [];

    readonly List<PuzzlePiece> flyingPieces = [];

    /// <summary>Those not dealt yet.</summary>
    readonly List<(int Column, int Row)> undealt = [];

    int cellSize;
    /// <summary>
    /// Set to the number of places at each deal and counted down by Place; reaching 0 starts
    /// FinishGame.
    /// </summary>
    int piecesLeft;
    Vector3 boardPlace;

    /// <summary>Pieces along an edge of the board.</summary>
    int Edge => _CurrentLevel + 2;

    /// <summary>
    /// Distance from one cell's edge to the next, less than a cell because neighbours overlap. At
    /// level 0 it is 322 * (1 - 0.3) = 225.4.
    /// </summary>
    float CellStep => cellSize * (1 - puzzleBorder[_CurrentLevel]);

    /// <summary>Shows the whole picture on the board, with the lines along which it will be cut.</summary>
    public void InitPuzzle()
    {
        boardPlace = outline.Transform.LocalPosition;
        mGrid.Object.SetActive(false);
        mOutlineImage.Object.SetActive(false);
        if (!DifficultySetInGame)
            _CurrentLevel = 0;
        // Removing the handler first keeps a single subscription when InitPuzzle runs again.
        hintButton!.Clicked -= ShowHint;
        hintButton.Clicked += ShowHint;
        if (isWidescreen)
        {
            foreach (var part in new[] { mGrid.Object.Parent!, mOutlineImage.Object, successStarsContainer, mAnimationOutline })
                part.At(0, BoardHeight).Scaled(wideScreenScaleModifier);
        }
        ShowOverlay();
        Restart();
        ReSize();
        CreatePuzzles();
        foreach (var copy in flyingPieces)
            copy.border.Enabled = false;
    }

    void ShowOverlay()
    {
        for (var i = 0; i < OutlineOverlays.Count; i++)
            OutlineOverlays[i].SetActive(i == _CurrentLevel);
    }

    public void ReSize()
    {
        // Whole-number division drops the remainder: 645 gives cells of 322, 215 and 161 for edges
        // of 2, 3 and 4.
        cellSize = mPuzzleSize / Edge;
        foreach (var grid in new[] { mGrid, mAnimationGrid })
        {
            grid.Cell = new(cellSize);
            // Negative spacing pulls the cells over each other, so that the grid advances by
            // exactly CellStep, the step by which the picture is shifted behind the masks.
            grid.Spacing = new(-cellSize * puzzleBorder[_CurrentLevel]);
        }
        // PlayPieceAnimation switched this layout off at the last deal; without it the new copies
        // would not be arranged.
        mAnimationGrid.Enabled = true;
        var size = _CurrentLevel == 0 ? mFirstLevelOutlineSize : mOtherLevelOutlineSize;
        foreach (var frame in new[] { mOutlineImage, mAnimationOutlineImage })
        {
            frame.Sprite = puzzleOutlineSprites[_CurrentLevel];
            frame.Transform.Size = size;
        }
    }

    /// <summary>Cuts the picture: every piece gets its place on the board and a copy that will fly to the tray.</summary>
    public void CreatePuzzles()
    {
        mGrid.Columns = mAnimationGrid.Columns = Edge;
        for (var i = 0; i < Edge * Edge; i++)
        {
            // Row by row from the upper left: with an edge of 3, i = 5 gives column 2, row 1 and
            // the shapes numbered "06".
            var id = (Column: i % Edge, Row: i / Edge);
            var number = (i + 1).ToString("00");
            var level = puzzleLevels[_CurrentLevel];
            // The picture moves against the cell, left for later columns and up for lower rows, so
            // that the right part lies behind the mask. At level 0, column 1 of row 0 gets
            // (-225.4, 0).
            var data = new PuzzleData(-id.Column * CellStep, id.Row * CellStep, level.Mask(number), level.Outline(number));
            cuts[id] = data;

            var place = CreateAPiece(id, data, mGrid.Object);
            place.button.IsInteractable = false;
            place.button.Object.AnswersWhereTapped("games/pop", Burst.Touch);
            place.Ghost = Ghosts[_CurrentLevel].Picture;
            place.ShowImage(false);
            places[id] = place;

            var copy = CreateAPiece(id, data, mAnimationGrid.Object);
            // Only the places keep their collider, because FindUnder takes the first shape its ray
            // meets and a copy must not be that one.
            copy.collider.Enabled = false;
            flyingPieces.Add(copy);
            undealt.Add(id);
        }
        mGrid.Object.SetActive(false);
    }

    PuzzlePiece CreateAPiece((int Column, int Row) id, PuzzleData data, SceneObject parent)
    {
        var piece = parent.AddBlueprintChildAndGetComponent<PuzzlePiece>(puzzleBlueprint)!;
        // Edge of the whole picture: all steps but the last, plus one full cell. At level 0 that
        // is 225.4 + 322 = 547.4.
        var span = CellStep * (Edge - 1) + cellSize;
        piece.initWithImagePos(data.GetPos().X, data.GetPos().Y, id, cellSize, span, data.GetMask(),
            pictureSprite, data.GetOutline(), puzzleScaleSize[_CurrentLevel], nextSprite);
        return piece;
    }

    /// <summary>The board slides into its place, and the pieces fly off it.</summary>
    public void MoveAnimationPuzzle() =>
        Tween.LocalY(mAnimationOutline, isWidescreen ? mOutlineImage.Transform.LocalY : boardPlace.Y,
            isWidescreen ? SlideSecondsWidescreen : SlideSeconds).OnComplete(ShowPuzzle);

    /// <summary>Cuts the picture at the level that was chosen, and deals.</summary>
    public void ShowPuzzle()
    {
        Restart();
        ReSize();
        CreatePuzzles();
        // Hung on the canvas before the outline is switched off, so the copies stay visible
        // whatever the outline hides with it.
        mAnimationGrid.Object.SetParent(mainCanvas);
        mAnimationOutline.SetActive(false);
        AddPlacingPieces();
        OutlineOverlays[_CurrentLevel].SetActive(false);
        foreach (var place in places.Values)
            place.FadeOutLines(Ghosts[_CurrentLevel].Lines);
    }

    public void AddPlacingPieces()
    {
        mGrid.Object.SetActive(true);
        mOutlineImage.Object.SetActive(true);
        // The level needs one position for each cell: a surplus position would draw from an empty
        // list, and a cell without one would keep piecesLeft above 0.
        foreach (var position in mPlacingPositions[_CurrentLevel])
        {
            var id = undealt[Game.Chance.Next(undealt.Count)];
            undealt.Remove(id);
            var piece = CreateAPiece(id, cuts[id], mainCanvas);
            // This registers the piece's own end-of-drag step ahead of EndDrag below. That step
            // moves the piece only while IsHeld is set, and EndDrag clears it.
            piece.PositionPiece(true, position);
            piece.ShowImage(true);
            loosePieces[id] = piece;
            // Hidden until its flying copy lands and ActivePieces swaps the two.
            piece.Object.SetActive(false);
            piece.button.Object.OnClick(() => Touch(piece));
            piece.Get<EventTrigger>()!
                .On(PointerKind.BeginDrag, pointer => OnDragBegin(pointer, piece))
                .On(PointerKind.Drag, pointer => OnDrag(pointer, piece))
                .On(PointerKind.EndDrag, pointer => EndDrag(pointer, piece));
        }
        piecesLeft = places.Count;
        Run(PlayPieceAnimation());
    }

    IEnumerator<Wait> PlayPieceAnimation()
    {
        // Leaves the grid a frame to lay out the new copies before it is switched off.
        yield return Wait.Frame;
        piecesAnimationPlayed.Raise();
        // An active layout would rearrange the remaining copies as each one leaves for the canvas.
        mAnimationGrid.Enabled = false;
        foreach (var copy in flyingPieces)
        {
            copy.Object.SetParent(mainCanvas);
            copy.ScaleDown();
            if (!loosePieces.TryGetValue(copy.id, out var piece))
                continue;
            piece.ScaleDown();
            // Each copy waits a random time below 0.5 s and flies for 0.5 s, so the last one lands
            // within about a second.
            Tween.MoveLocal(copy.Object, piece.puzzleMainRect.Transform.LocalPosition, FlySeconds)
                .After(Game.Chance.NextSingle() * MostFlyDelay).Ease(Ease.OutExpo)
                .OnComplete(() => ActivePieces(copy, piece));
        }
        EnableHintButton();
        // Noted while the pieces still lie where they were dealt; MoveBack returns them to this
        // point.
        foreach (var piece in loosePieces.Values)
            piece.SavePosition();
    }

    /// <summary>A copy has arrived, and the piece takes its place.</summary>
    void ActivePieces(PuzzlePiece copy, PuzzlePiece piece)
    {
        copy.Object.Destroy();
        piece.Object.SetActive(true);
        mAnimationOutline.SetActive(false);
    }

    void ClearCut()
    {
        // Place switches the grid off at the first match, so that moving a matched place to the
        // back does not reorder the cells. The next cut needs the layout again.
        mGrid.Enabled = true;
        mAnimationOutline.SetActive(true);
        foreach (var piece in places.Values.Concat(flyingPieces).Concat(loosePieces.Values))
        {
            piece.button.Forget();
            piece.Object.Destroy();
        }
        cuts.Clear();
        places.Clear();
        undealt.Clear();
        flyingPieces.Clear();
        loosePieces.Clear();
    }
}
