using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>What the child can do now: give something to somebody who waits, or rub a plate.</summary>
public sealed partial class TeaPartyGameController
{
    const float SecondsToHelp = 9;

    /// <summary>After the greeting, and once the first things stand there.</summary>
    const float SecondsToGive = GreetingSeconds + 2.5f;

    const float SecondsToRub = 3;

    TeaPartyOption? tappedOption;

    public static Signal OnReminder = new();

    void Guide(float secondsToLesson) => Tutorial.Guide(new GameStep
    {
        NextMove = NextMove, Say = () => OnReminder.Raise(), SecondsToHelp = SecondsToHelp, SecondsToLesson = secondsToLesson,
    });

    Way? NextMove()
    {
        if (Phase == TeaPartyPhase.Sink)
            return allowWashing ? new Way.Rub(spongeTarget, sponge.Object) : null;
        if (!AllowInput)
            return null;
        if (Phase == TeaPartyPhase.Balloon)
        {
            return (currentItem.OrNone() ?? Balloons.Find(balloon => !balloon.IsUsed)) is { } balloon
                ? new Way.Drag(balloon.Object, LeavingGuest.OnboardingTarget, balloon.image.Object)
                : null;
        }
        // What the child holds, or has tapped to know whose it is.
        var chosen = Options.Find(option => Input.FingerDragging(option.Object) != null) ?? tappedOption;
        var guest = WaitingGuest(chosen?.ItemSprite);
        var option = chosen ?? OptionFor(guest);
        return option.IsServed ? new Way.Drag(option.Object, guest.OnboardingTarget, option.image.Object) : null;
    }

    public void ShowWay(TeaPartyOption option)
    {
        tappedOption = option;
        Tutorial.ShowMove();
    }

    /// <summary>Who waits at the door for a balloon.</summary>
    public TeaPartyCharacter LeavingGuest => BalloonPhaseCharacters[characterIndex - 1];

    /// <summary>Among those without anything, the one who would like this best.</summary>
    TeaPartyCharacter WaitingGuest(Sprite? thing) =>
        Characters.Find(guest => guest.IsRequesting && guest.requestedItem == thing)
        ?? Characters.Find(guest => !guest.HasItem)
        ?? Characters[0];

    TeaPartyOption OptionFor(TeaPartyCharacter guest) =>
        Options.Find(option => guest.IsRequesting && option.ItemSprite == guest.requestedItem) ?? Options[0];
}
