using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>How a driver is helped: to the lever while the truck stands, else to the next friend at the road.</summary>
public sealed partial class FiretruckGameController
{
    const float SecondsToLesson = 2.5f;

    /// <summary>Also for a child that touches everything else meanwhile. Each time it takes longer, up to the most.</summary>
    const float SecondsStanding = 7;
    const float MostSecondsStanding = 28;

    const float SecondsBetweenFriends = 15;
    const float MostSecondsBetweenFriends = 60;

    double nextFriendHint;
    float friendPatience = SecondsBetweenFriends;
    float onboardingTimer;
    float patience = SecondsStanding;

    public FiretruckShiftLever Lever { get; private set; } = null!;

    /// <summary>Shows on the windscreen where the next friend waits.</summary>
    public FiretruckFriendMarker FriendMarker { get; private set; } = null!;

    /// <summary>Zorla waits beside the truck.</summary>
    public void GuideToZorla(SceneObject zorla)
    {
        var tap = new Way.Tap(zorla);
        Tutorial.Guide(new GameStep
        {
            IsDone = () => IntroScene.tapped, NextMove = () => tap, Say = FiretruckIntroScene.OnZorlaReadyToBoard.Raise,
        });
    }

    void GuideDriver() => Tutorial.Guide(new GameStep
    {
        NextMove = NextMove,
        Say = SayNextMove,
        SecondsToLesson = SecondsToLesson,
    });

    Way? NextMove()
    {
        if (Spawner.SchoolReached)
            return null;
        if (FiretruckSpeed == 0)
            return new Way.Drag(Lever.Ball, Lever.Fast);
        return FriendMarker.Friend != null ? new Way.Tap(FriendMarker.Object) : null;
    }

    void SayNextMove()
    {
        if (FiretruckSpeed == 0)
            HintSystem.FireGearHint();
        else
            PointOutFriend();
    }

    /// <summary>
    /// Zorla speaks of who waits at the road, more and more seldom to a child that lets one after the other pass.
    /// </summary>
    public void PointOutFriend()
    {
        if (Game.Time < nextFriendHint || SoundController.IsAnybodySpeaking)
            return;
        nextFriendHint = Game.Time + friendPatience;
        friendPatience = MathF.Min(friendPatience * 2, MostSecondsBetweenFriends);
        HintSystem.FireCharacterHint();
    }

    void HelpWhoStandsStill()
    {
        if (FiretruckSpeed > 0 || Spawner.SchoolReached)
        {
            (onboardingTimer, patience) = (0, SecondsStanding);
            return;
        }
        if (Tutorial.IsOnboardingRunning())
            return;
        onboardingTimer += Game.StepSeconds;
        if (onboardingTimer < patience)
            return;
        (onboardingTimer, patience) = (0, MathF.Min(patience * 2, MostSecondsStanding));
        if (!SoundController.IsAnybodySpeaking)
            SayNextMove();
        Tutorial.ShowMove();
    }
}
