using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>Hands that show the first thing to give and the first plate to rub, and a marker for those who are stuck later.</summary>
public sealed partial class TeaPartyGameController
{
    const float OnboardingDelay = 1;
    const float RubbingWay = 140;

    readonly EverRarer reminder = new();

    bool tableOnboardingStarted;

    /// <summary>Marks what to take, or whom to bring it to.</summary>
    public required SceneObject Hint;

    public required Onboarding TableOnboarding;
    public required Onboarding SinkOnboarding;

    /// <summary>Helps when nobody has touched anything for a while.</summary>
    public required IdleClock idle;

    public static Signal OnReminder = new();

    public bool IsHintActive => Hint.ActiveSelf;

    protected override void StartListening()
    {
        base.StartListening();
        idle.Idled += Remind;
    }

    void StartTableOnboarding()
    {
        tableOnboardingStarted = true;
        AllowInput = true;
        ShowWay(Options[0]);
    }

    /// <summary>The hand carries something to the guest who dreams of it.</summary>
    public void ShowWay(TeaPartyOption option)
    {
        if (AllowInput)
            ShowWay(option.image.Object, option.Transform.Position, WaitingGuest(option.ItemSprite));
    }

    /// <summary>The hand brings a balloon to the guest who leaves.</summary>
    public void ShowWay(TeaPartyItem balloon)
    {
        if (AllowInput)
            ShowWay(balloon.image.Object, balloon.Transform.WorldCenter, LeavingGuest);
    }

    void ShowWay(SceneObject thing, Vector3 from, TeaPartyCharacter guest)
    {
        if (IsInteracting)
            return;
        HideHint();
        TableOnboarding.EndOnboarding();
        TableOnboarding.SetDraggedItem(thing);
        TableOnboarding.SetStartLocation(from);
        TableOnboarding.SetEndLocation(guest.OnboardingTarget.Transform.Position);
        TableOnboarding.StartOnboarding();
    }

    public override void ShowHint()
    {
        if (Phase == TeaPartyPhase.Sink)
        {
            ShowScrubbing();
            return;
        }
        if (!AllowInput)
            return;
        // Until the first thing is given the hand shows more than a marker could.
        if (!TableOnboarding.Onboarded && Phase != TeaPartyPhase.Balloon)
        {
            ShowWay(Options[0]);
            return;
        }
        PlaceHint();
        Hint.SetActive(true);
    }

    void HideHint() => Hint.SetActive(false);

    /// <summary>Moves a marker that is showing to where it helps now.</summary>
    void RefreshHint()
    {
        if (!IsHintActive)
            return;
        HideHint();
        ShowHint();
    }

    void PlaceHint()
    {
        Hint.Transform.UniformScale = IsInteracting ? 2 : 1;
        var guest = Phase == TeaPartyPhase.Balloon ? LeavingGuest : WaitingGuest(currentItem.OrNone()?.Sprite);
        Hint.Transform.Position = IsInteracting
            ? guest.HintPosition.Transform.Position
            : Phase == TeaPartyPhase.Balloon
                ? Balloons.First(balloon => !balloon.IsUsed).Transform.Position
                : OptionFor(guest).Transform.Position;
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

    /// <summary>The hand or the marker stays until somebody comes; words come ever more rarely.</summary>
    void Remind()
    {
        if (!AllowInput || Phase == TeaPartyPhase.Sink)
            return;
        if (reminder.Comes())
            OnReminder.Raise();
        if (IsHintActive || TableOnboarding.IsOnboardingRunning())
            return;
        if (Phase == TeaPartyPhase.Balloon)
            ShowWay(Balloons.First(balloon => !balloon.IsUsed));
        else
            ShowHint();
    }

    void ShowScrubbing()
    {
        if (!allowWashing || SinkOnboarding.IsOnboardingRunning())
            return;
        SinkOnboarding.SetDraggedItem(sponge.Object);
        SinkOnboarding.SetStartLocation(sponge.Transform.Position);
        // Across the plate, also when the sponge lies on it already.
        var side = sponge.Transform.X > spongeTarget.Transform.X ? -RubbingWay : RubbingWay;
        SinkOnboarding.SetEndLocation(spongeTarget.Transform.Position, side);
        SinkOnboarding.StartOnboarding();
    }
}
