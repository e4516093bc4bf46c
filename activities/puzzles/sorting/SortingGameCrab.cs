/*
 * Walks the crab a little to the right, to the left and back home, and switches its figure between
 * walking and idling. The chests' static signals for a correct thing and for the start of the
 * final animation set it off, and a tap does so directly. The home position is read once at start,
 * and the three legs are measured from it.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>The crab whose treasure it is. It scuttles for joy.</summary>
public sealed class SortingGameCrab : Component, IPointerClick
{
    float home;

    public required SkeletalAnimationAction action;

    public static Signal CrabTapped = new();

    protected override void OnStart()
    {
        home = Transform.X;
        SortingGameChest.GemDraggedToCorrectChest += ReactToCorrectAnswer;
        SortingGameChest.GameOverAnimationBegins += ReactToGameOver;
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        ReactToGameOver();
        CrabTapped.Raise();
    }

    void ReactToCorrectAnswer(string chestColor) => Scuttle(0.25f, 0.5f, 0.317f);

    void ReactToGameOver() => Scuttle(0.15f, 0.35f, 0.2f);

    /// <summary>To the right, to the left and home again, each in so many seconds.</summary>
    void Scuttle(float right, float left, float back)
    {
        const float Steps = 0.25f;
        // A new reason for joy may come in the middle of a scuttle. Without this the old legs
        // would pull against the new ones.
        Tween.CancelAll(Object);
        action.PlayAnimation("Crab_Walking", looping: true);
        Tween.MoveX(Object, home + Steps, right);
        // The legs are queued by delay: for a correct thing the second starts at 0.25 s, the third
        // at 0.75 s, and the crab idles again at about 1.07 s.
        Tween.MoveX(Object, home - Steps, left).After(right);
        Tween.MoveX(Object, home, back).After(right + left).OnComplete(() => action.PlayAnimation("Crab_Idle", looping: true));
    }
}
