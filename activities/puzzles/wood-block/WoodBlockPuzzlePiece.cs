using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>
/// A wooden piece: small on its start slot, large under a finger and in its place. It snaps in near the place, flies back from
/// elsewhere on the board, and stays where it is put beside the board.
/// </summary>
public sealed class WoodBlockPuzzlePiece : Component, IPointerClick
{
    public const float PIECE_SELECTED_SCALE = 1.05f;

    /// <summary>How near its place it snaps in, in world units.</summary>
    public const float PIECE_PLACED_PROXIMITY = 1.5f;

    const float GrowSeconds = 0.1f;
    const float SnapSeconds = 0.1f;
    const float ReturnSeconds = 0.5f;
    const float SecondsToAskAgain = 0.5f;

    /// <summary>Its sound may still be on its way.</summary>
    int audioTimeOutTries = 10;

    string AudioURL = "";

    SceneObject slot = null!;
    SceneObject board = null!;
    SceneObject playableArea = null!;
    Tween? resizing;

    public required Image image;
    public required DragOnto drag;

    /// <summary>Speaks its name.</summary>
    public required AudioSource voice;

    /// <summary>Tapped, not dragged; also when it is in its place.</summary>
    public static Signal<WoodBlockPuzzlePiece> pieceTouched = new();

    public static Signal<WoodBlockPuzzlePiece> piecePickedUp = new();
    public static Signal<WoodBlockPuzzlePiece> piecePlacedInCorrectSpot = new();

    /// <summary>It was dropped on the board, but not near its place.</summary>
    public static Signal<WoodBlockPuzzlePiece> pieceReturnedToStartSpot = new();

    /// <summary>Comes last, wherever it was dropped.</summary>
    public static Signal<WoodBlockPuzzlePiece> pieceDragEnded = new();

    /// <summary>Its hole.</summary>
    public SceneObject place { get; private set; } = null!;

    /// <summary>As large as its hole.</summary>
    public Vector2 expandedSizeDelta { get; private set; }

    /// <summary>As it lies on its slot.</summary>
    public Vector2 shrunkSizeDelta { get; private set; }

    public Vector3 targetPosition => place.Transform.Position;

    public bool IsPlaced { get; private set; }

    public void Initialize(Sprite pieceSprite, Vector2 size, SceneObject place, SceneObject slot, WoodBlockTable table,
        string audioURL)
    {
        (this.place, this.slot, board, playableArea) = (place, slot, table.Board, table.PlayableArea);
        image.Sprite = pieceSprite;
        expandedSizeDelta = size;
        shrunkSizeDelta = Vector2.Min(size, slot.Transform.Size);
        Transform.Size = shrunkSizeDelta;
        AudioURL = audioURL;
        WaitAndSetAudio();

        place.Touchable().OnClick(Beckon);
        drag.LiftedScale = PIECE_SELECTED_SCALE;
        drag.StaysWhereDropped = true;
        drag.PickedUp += PickUp;
        drag.Missed += Drop;
    }

    /// <summary>A name that the scene has given it stays.</summary>
    void WaitAndSetAudio()
    {
        if (voice.Clip != null)
            return;
        ContentSounds.Fetch(AudioURL, voice, () =>
        {
            if (voice.Clip == null && audioTimeOutTries-- > 0)
                Delay(SecondsToAskAgain, WaitAndSetAudio);
        });
    }

    /// <summary>Moves a little, as an answer to a finger on it or on its hole.</summary>
    public void Beckon()
    {
        if (IsPlaced)
            PressAnimation.SquashAndStretch(Object);
        else
            Wobble.Shake(Object);
        pieceTouched.Raise(this);
    }

    void IPointerClick.OnPointerClick(PointerData pointer) => Beckon();

    void PickUp(DragOnto _)
    {
        // Where it is put down beside the board, it lies on top of others.
        slot.MoveToFront();
        Resize(expandedSizeDelta, GrowSeconds);
        piecePickedUp.Raise(this);
    }

    void Drop(DragOnto _)
    {
        var away = Transform.Position - targetPosition;
        if (new Vector2(away.X, away.Y).Length() < PIECE_PLACED_PROXIMITY)
        {
            IsPlaced = true;
            drag.Enabled = false;
            Fly(place, SnapSeconds);
            piecePlacedInCorrectSpot.Raise(this);
        }
        else if (board.Transform.IsUnder(drag.DroppedAt))
        {
            Return();
            pieceReturnedToStartSpot.Raise(this);
        }
        else if (!IsInReach)
        {
            Return();
        }
        pieceDragEnded.Raise(this);
    }

    bool IsInReach
    {
        get
        {
            var middle = playableArea.Transform.ToLocal(Transform.Position);
            return playableArea.Transform.Rect.Contains(new(middle.X, middle.Y));
        }
    }

    void Return()
    {
        Fly(slot, ReturnSeconds);
        Resize(shrunkSizeDelta, ReturnSeconds);
    }

    void Resize(Vector2 to, float seconds)
    {
        // A quick child catches it on its way home.
        resizing?.Cancel();
        resizing = Tween.Size(Object, to, seconds);
    }

    void Fly(SceneObject to, float seconds)
    {
        drag.FlightSeconds = seconds;
        drag.SettleIn(to);
    }
}
