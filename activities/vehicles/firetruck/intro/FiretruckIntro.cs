using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Before the drive: Quenby comes with the fire engine, opens its door, and Zorla waits to be tapped. Then she climbs in.
/// </summary>
public sealed class FiretruckIntroScene : Component
{
    const float ArrivalSeconds = 4;

    /// <summary>Quenby leaves the wheel while the fire engine rolls out.</summary>
    const float SecondsToDoor = 1.6f;

    const float WaySeconds = 1.2f;
    const float SecondsToTapHint = 3;
    const float FadeSeconds = 0.35f;

    /// <summary>From the door until she sits, has waved, and the drive begins.</summary>
    const float SecondsToDrive = 6.5f;

    public required FiretruckGameController Controller;

    /// <summary>All of it, to fade out.</summary>
    public required CanvasGroup view;

    public required SkeletonGraphic quenby;
    public required SkeletonGraphic zorla;

    /// <summary>Carries her.</summary>
    public required SceneObject zorlaContainer;

    public required SceneObject bus;

    /// <summary>Where it stops.</summary>
    public required float busPosition;

    public required FiretruckSchoolBus schoolBus;
    public required FiretruckZorlaIntro zorlaIntro;

    /// <summary>She stands at the door and may be tapped.</summary>
    public bool tappable { get; private set; }

    public bool tapped { get; private set; }

    public static Signal OnZorlaReadyToBoard = new();

    protected override void OnCreate() => zorlaIntro.Tapped += GetOnBus;

    public void PlayIntroDelayed(float delay) => Run(PlayIntro(delay));

    IEnumerator<Wait> PlayIntro(float delay)
    {
        yield return Wait.Seconds(delay);
        Controller.IntroAnimationStarted();
        schoolBus.PlayBusWobble();
        yield return Wait.Seconds(0.2f);
        Tween.AnchoredX(bus, busPosition, ArrivalSeconds).Ease(Ease.OutQuart);
        yield return Wait.Seconds(ArrivalSeconds - SecondsToDoor);
        quenby.Object.Add<Walker>().To(schoolBus.stairFinalPoint.Transform.Anchored, SecondsToDoor);
        yield return Wait.Seconds(SecondsToDoor);
        quenby.Transform.LocalScale *= new Vector3(-1, 1, 1);

        quenby.AnimationState?.PlayOnce("OpenDoor", "Wave");
        schoolBus.OpenDoor();
        yield return Run(Skip(schoolBus.InteractionPoint));

        tappable = true;
        OnZorlaReadyToBoard.Raise();
        zorla.Play("Zorla_Waving", loop: true);
        Controller.GuideToZorla(zorlaIntro.Object);
        yield return Wait.Seconds(SecondsToTapHint);
        if (!tapped)
            Controller.HintSystem.ShowHint(zorlaIntro.Hint);
    }

    public void GetOnBus()
    {
        if (tapped || !tappable)
            return;
        tapped = true;
        zorlaIntro.Hint.Interacted();
        Run(ZorlaBoardBus());
    }

    IEnumerator<Wait> ZorlaBoardBus()
    {
        zorla.Play("Zorla_Jump", loop: false);
        Controller.PlayPositiveFeedback();
        yield return Wait.Seconds(1);
        yield return Run(Skip(schoolBus.ZorlaOther));
        zorla.Play("Idle", loop: true);
        schoolBus.PlayTransition(DisableZorla);
        yield return Wait.Seconds(SecondsToDrive);
        Controller.DisableIntroScene();
    }

    /// <summary>She hops to a place, looking where she goes.</summary>
    IEnumerator<Wait> Skip(SceneObject place)
    {
        var to = place.Transform.Position;
        var scale = zorla.Transform.LocalScale;
        zorla.Transform.LocalScale = scale with { X = MathF.CopySign(scale.X, to.X - zorlaContainer.Transform.Position.X) };
        zorla.Play("Skipping", loop: true);
        Tween.Move(zorlaContainer, to, WaySeconds);
        yield return Wait.Seconds(WaySeconds);
        zorla.Transform.LocalScale = scale;
    }

    /// <summary>Gives way to the view out of the cab.</summary>
    public void Leave()
    {
        view.BlocksTouch = false;
        Tween.Alpha(view, 0, FadeSeconds).OnComplete(() => Object.SetActive(false));
    }

    public void DisableZorla() => zorlaContainer.SetActive(false);
}
