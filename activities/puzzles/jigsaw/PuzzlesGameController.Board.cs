using System.Numerics;
using Engine;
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

    public Vector2 mFirstLevelOutlineSize = new(550);
    public Vector2 mOtherLevelOutlineSize = new(525);

    readonly Dictionary<(int Column, int Row), PuzzleData> mPiecePositions = [];

    /// <summary>The places on the board.</summary>
    readonly Dictionary<(int Column, int Row), PuzzlePiece> emptyPieces = [];

    /// <summary>The pieces of the tray.</summary>
    readonly Dictionary<(int Column, int Row), PuzzlePiece> unPlacedPieces = [];

    readonly List<PuzzlePiece> animationPieces = [];

    /// <summary>Those not dealt yet.</summary>
    readonly List<(int Column, int Row)> pieceIDs = [];

    int mCellSize;
    int mTotalPiecesCount;
    Vector3 mPuzzlePos;

    /// <summary>Pieces along an edge of the board.</summary>
    int Edge => _CurrentLevel + 2;

    float CellStep => mCellSize * (1 - puzzleBorder[_CurrentLevel]);

    /// <summary>Shows the whole picture on the board, with the lines along which it will be cut.</summary>
    public void InitPuzzle()
    {
        mPuzzlePos = outline.Transform.LocalPosition;
        mGrid.Object.SetActive(false);
        mOutlineImage.Object.SetActive(false);
        if (!DifficultySetInGame)
            _CurrentLevel = 0;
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
        foreach (var copy in animationPieces)
            copy.border.Enabled = false;
    }

    void ShowOverlay()
    {
        for (var i = 0; i < OutlineOverlays.Count; i++)
            OutlineOverlays[i].SetActive(i == _CurrentLevel);
    }

    public void ReSize()
    {
        mCellSize = mPuzzleSize / Edge;
        foreach (var grid in new[] { mGrid, mAnimationGrid })
        {
            grid.Cell = new(mCellSize);
            grid.Spacing = new(-mCellSize * puzzleBorder[_CurrentLevel]);
        }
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
        Log.Info("Current Level: " + _CurrentLevel);
        mGrid.Columns = mAnimationGrid.Columns = Edge;
        for (var i = 0; i < Edge * Edge; i++)
        {
            var id = (Column: i % Edge, Row: i / Edge);
            var number = (i + 1).ToString("00");
            var level = puzzleLevels[_CurrentLevel];
            var data = new PuzzleData(-id.Column * CellStep, id.Row * CellStep, level.Mask(number), level.Outline(number));
            mPiecePositions[id] = data;

            var place = CreateAPiece(id, data, mGrid.Object);
            place.button.IsInteractable = false;
            place.ShowImage(false);
            emptyPieces[id] = place;

            var copy = CreateAPiece(id, data, mAnimationGrid.Object);
            copy.collider.Enabled = false;
            animationPieces.Add(copy);
            pieceIDs.Add(id);
        }
        mGrid.Object.SetActive(false);
    }

    PuzzlePiece CreateAPiece((int Column, int Row) id, PuzzleData data, SceneObject parent)
    {
        var piece = parent.AddBlueprintChildAndGetComponent<PuzzlePiece>(puzzleBlueprint)!;
        var span = CellStep * (Edge - 1) + mCellSize;
        piece.initWithImagePos(data.GetPos().X, data.GetPos().Y, id, mCellSize, span, data.GetMask(),
            mPuzzleImage, data.GetOutline(), puzzleScaleSize[_CurrentLevel], nextPuzzleImage);
        return piece;
    }

    /// <summary>The board slides into its place, and the pieces fly off it.</summary>
    public void MoveAnimationPuzzle() =>
        Tween.LocalY(mAnimationOutline, isWidescreen ? mOutlineImage.Transform.LocalY : mPuzzlePos.Y,
            isWidescreen ? SlideSecondsWidescreen : SlideSeconds).OnComplete(ShowPuzzle);

    /// <summary>Cuts the picture at the level that was chosen, and deals.</summary>
    public void ShowPuzzle()
    {
        Restart();
        ReSize();
        CreatePuzzles();
        mAnimationGrid.Object.SetParent(mainCanvas);
        mAnimationOutline.SetActive(false);
        AddPlacingPieces();
        OutlineOverlays[_CurrentLevel].SetActive(false);
        // Only the easy board shows where each piece belongs.
        foreach (var place in emptyPieces.Values)
        {
            place.border.Enabled = _CurrentLevel == 0;
            if (_CurrentLevel == 0)
                place.FadeOutLines();
        }
    }

    public void AddPlacingPieces()
    {
        mGrid.Object.SetActive(true);
        mOutlineImage.Object.SetActive(true);
        foreach (var position in mPlacingPositions[_CurrentLevel])
        {
            var id = pieceIDs[Random.Shared.Next(pieceIDs.Count)];
            pieceIDs.Remove(id);
            var piece = CreateAPiece(id, mPiecePositions[id], mainCanvas!);
            piece.PositionPiece(true, position);
            piece.ShowImage(true);
            unPlacedPieces[id] = piece;
            piece.Object.SetActive(false);
            piece.button.Object.OnClick(() => Touch(piece));
            piece.Get<EventTrigger>()!
                .On(PointerKind.BeginDrag, pointer => OnDragBegin(pointer, piece))
                .On(PointerKind.Drag, pointer => OnDrag(pointer, piece))
                .On(PointerKind.EndDrag, pointer => EndDrag(pointer, piece));
        }
        if (!tutorialAdded && !mHighLighted)
        {
            mHighLighted = true;
            unPlacedPieces[(0, 0)].ShowHint(1);
            // The hand reaches beyond its piece.
            unPlacedPieces[(0, 0)].Object.MoveToFront();
        }
        mTotalPiecesCount = emptyPieces.Count;
        Run(PlayPieceAnimation());
    }

    IEnumerator<Wait> PlayPieceAnimation()
    {
        yield return Wait.Frame;
        piecesAnimationPlayed.Raise();
        mAnimationGrid.Enabled = false;
        foreach (var copy in animationPieces)
        {
            copy.Object.SetParent(mainCanvas);
            copy.ScaleDown();
            if (!unPlacedPieces.TryGetValue(copy.id, out var piece))
                continue;
            piece.ScaleDown();
            Tween.MoveLocal(copy.Object, piece.puzzleMainRect.Transform.LocalPosition, FlySeconds)
                .After(Random.Shared.NextSingle() * MostFlyDelay).Ease(Ease.OutExpo)
                .OnComplete(() => ActivePieces(copy, piece));
        }
        EnableHintButton();
        foreach (var piece in unPlacedPieces.Values)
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
        mGrid.Enabled = true;
        mAnimationOutline.SetActive(true);
        foreach (var piece in emptyPieces.Values.Concat(animationPieces).Concat(unPlacedPieces.Values))
        {
            piece.button.Forget();
            piece.Object.Destroy();
        }
        mPiecePositions.Clear();
        emptyPieces.Clear();
        pieceIDs.Clear();
        animationPieces.Clear();
        unPlacedPieces.Clear();
    }
}
