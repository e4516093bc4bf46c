using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// Evening. The guinea pigs stand in line before their house, and the child carries the first one in, until all are in bed.
/// </summary>
public sealed class GuineaPigGameSleepPhase : GuineaPigGamePhase
{
    const float SecondsBetween = 0.2f;
    const float SecondsToEnding = 1;
    const float SecondsToAdmire = 4.5f;

    public required MiniHouse miniHouse;

    /// <summary>Those who are still up, the first in line first.</summary>
    public required List<GuineaPigToSleep> guineaPigs;

    /// <summary>Their places in line.</summary>
    public required Vector2[] places;

    GuineaPigToSleep? headOfLine => guineaPigs.FirstOrDefault();

    protected override void OnCreate()
    {
        miniHouse.GuineaPigBrought += Welcome;
        foreach (var guineaPig in guineaPigs)
            guineaPig.Tapped += Tutorial.ShowMove;
    }

    protected override bool StaysInView => true;

    protected override IEnumerator<Wait> Play()
    {
        soundBank.PlayLullaby();
        MoveUp(GuineaPigToSleep.SecondsToWalkIn);
        yield return Wait.Seconds(1);
        soundBank.PlayVO(VoiceOver.PutToBed);
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => headOfLine == null,
            NextMove = () => headOfLine is { IsInLine: true } head ? new Way.Drag(head.Object, miniHouse.Object) : null,
            Say = () => soundBank.PlayVO(VoiceOver.PutToBed),
        });
        miniHouse.CloseDoor();
        yield return Wait.Seconds(SecondsToEnding);
        soundBank.PlayVO(VoiceOver.Ending);
        yield return Wait.Seconds(SecondsToAdmire);
        EndPhase();
    }

    /// <summary>The first in line goes to bed, and the others move up. Anybody else has to wait for their turn.</summary>
    void Welcome(GuineaPigToSleep guineaPig)
    {
        soundBank.PlaySFX(SoundEffect.Confirm);
        if (guineaPig != headOfLine)
        {
            guineaPig.GoBack();
            headOfLine!.AskForTurn();
            Tutorial.ShowMove();
            return;
        }
        guineaPigs.Remove(guineaPig);
        miniHouse.GuineaPigDroppedInHouse(guineaPig);
        Burst.At(guineaPig.Object);
        guineaPig.Object.Destroy();
        MoveUp(GuineaPigToSleep.SecondsToMoveUp);
    }

    void MoveUp(float seconds)
    {
        for (var i = 0; i < guineaPigs.Count; i++)
            guineaPigs[i].TakePlace(places[i], seconds, after: i * SecondsBetween);
    }
}
