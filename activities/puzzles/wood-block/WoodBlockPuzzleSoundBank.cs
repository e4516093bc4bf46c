/*
 * Ties the signals of the pieces and of the game to effects and voices. Effects are bound to their
 * signals as the fields are made; the spoken lines go through handlers added in StartListening.
 * Right and wrong moves share one counter, so praise and comfort together stay rare.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;
using static QUIB.Activities.WoodBlock.WoodBlockPuzzlePiece;

namespace QUIB.Activities.WoodBlock;

/// <summary>Each piece says its name in its place. Now and then Zorla and Kelto add something, but never over it.</summary>
public sealed class WoodBlockPuzzleSoundBank(SceneObject it) : GameSoundBank<WoodBlockPuzzleSceneController>(it, "woodblock")
{
    const int LeastMoves = 3;
    const int MostMovesToPraise = 4;
    const int MostMovesToComfort = 7;

    /// <summary>After the name of a piece.</summary>
    const float Pause = 0.25f;

    public readonly AudioSource piecePickup = it.Sound("woodblock/piecePickup", piecePickedUp);

    /// <summary>
    /// Sounds at the end of every drag, together with the sound of connecting or returning if there
    /// is one.
    /// </summary>
    public readonly AudioSource pieceRelease = it.Sound("woodblock/pieceRelease", pieceDragEnded);

    public readonly AudioSource pieceReturned = it.Sound<WoodBlockPuzzlePiece>(
        "woodblock/pieceReturned", pieceReturnedToStartSpot);

    public readonly AudioSource pieceConnect = it.Sound<WoodBlockPuzzlePiece>(
        "woodblock/pieceConnect", piecePlacedInCorrectSpot);

    public readonly AudioSource boardComplete = it.Sound("woodblock/boardComplete", WoodBlockGame.boardFilled);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOwoodblock = it.Sound("woodblock/VOwoodblock");

    /// <summary>Of a piece in its place that is touched again.</summary>
    public readonly AudioSource name = it.Child("Name").Add<AudioSource>();

    readonly Variety<AudioSource> praise = new(it.Sounds("woodblock/VOyes0", 3));

    readonly Variety<AudioSource> comfort = new(it.Sounds("woodblock/VOno0", 3));

    readonly Variety<AudioSource> help = new(it.Sounds("woodblock/VOhelp0", 3));

    readonly EverRarer offer = new(first: 2);

    /// <summary>Since the last word, right and wrong ones.</summary>
    int movesInSilence;

    protected override void StartListening()
    {
        base.StartListening();
        pieceTouched += PieceTouched;
        piecePlacedInCorrectSpot += PiecePlaceInCorrectSpot;
        pieceReturnedToStartSpot += PieceReturnedToStartSpot;
        WoodBlockGame.helpOffered += HelpOffered;
        WoodBlockGame.boardFilled += BoardFilled;
    }

    /// <summary>Explains each of the two puzzles once in a run.</summary>
    protected override void GameStarted()
    {
        // TryAdd fails if this scene's key is there already, and then nothing is said. Without an
        // app controller the result is null, which is not false, so the instruction plays.
        if (AppController.Instance.OrNone()?.session.TryAdd(Scenes.Current.Name + ".explained", "") != false)
            PlayVoiceOver(VOwoodblock);
    }

    void PieceTouched(WoodBlockPuzzlePiece piece)
    {
        // A tap raises no piecePickedUp, so the sound is started here.
        piecePickup.Play();
        if (piece.IsPlaced)
            Name(name, piece.voice.Clip);
    }

    void PiecePlaceInCorrectSpot(WoodBlockPuzzlePiece piece)
    {
        Say(piece.voice);
        // A name of 1.2 seconds puts the praise at 1.45; without a clip it comes after the pause
        // alone.
        if (IsTimeToSpeak(MostMovesToPraise))
            Delay((piece.voice.Clip?.Length ?? 0) + Pause, Praise);
    }

    void PieceReturnedToStartSpot(WoodBlockPuzzlePiece piece)
    {
        if (IsTimeToSpeak(MostMovesToComfort))
            Say(comfort.Next()!);
    }

    void HelpOffered()
    {
        if (offer.Comes())
            Say(help.Next()!);
    }

    /// <summary>The celebration has the next word.</summary>
    void BoardFilled() => CancelDelay(nameof(Praise));

    void Praise() => Say(praise.Next()!);

    void Say(AudioSource line)
    {
        // Praise still waiting from an earlier piece would otherwise fall into this line.
        CancelDelay(nameof(Praise));
        PlayVoiceOver(line);
    }

    bool IsTimeToSpeak(int most)
    {
        // The draw runs from 3 to most, both included, and is made anew for each move. The first
        // four moves are silent, as the counter is then 0 to 3. With 4 for praise, the fifth move
        // speaks if 3 is drawn, and the sixth in any case; with 7 for comfort, the ninth at the
        // latest.
        if (movesInSilence <= Game.Chance.Next(LeastMoves, most + 1))
        {
            movesInSilence++;
            return false;
        }
        movesInSilence = 0;
        return true;
    }
}
