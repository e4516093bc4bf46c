using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Mud;

public enum GameState { Intro, Driving, Airborne, Jumping }

/// <summary>
/// The mud track: Bramwick drives up in his monster truck, a child taps to make it fast, and the faster it is, the farther it
/// jumps. It lands in the mud, where it can hop for as long as the family cheers.
/// </summary>
public sealed class MonsterTruckController : TripStop
{
    const float CountSeconds = 1.4f;
    const float ScoreSeconds = 1;
    const float FinalScoreSeconds = 3;
    const float GoSeconds = 1.5f;

    /// <summary>Beside the truck, which flies up to where the countdown stood.</summary>
    const float ScoreX = 640;

    /// <summary>How far a number hops while it is shown.</summary>
    const float ScoreHop = 40;

    public required MonsterTruck truck;

    /// <summary>They see the truck off, and meet it again in the mud.</summary>
    public required Walker[] family;

    /// <summary>Where they stand at the start, and later in the mud.</summary>
    public required float[] startPlaces;

    public required float[] mudPlaces;

    /// <summary>Stays behind at the start line.</summary>
    public required SceneObject startLine;

    /// <summary>All that stands on the ground.</summary>
    public required SceneObject view;

    public required Text scoreText;
    public required SceneObject goButton;
    public required Tutorial tutorial;

    public static Signal OnIntroStart = new();

    /// <summary>Carries 3, 2 and 1.</summary>
    public static Signal<int> OnCount = new();

    public static Signal OnGOVO = new();
    public static Signal OnOnboardingVO = new();
    public static Signal OnOutro = new();
    public static Signal OnCongratulateBramwick = new();

    public GameState State { get; private set; }

    public override void StartMinigame()
    {
        base.StartMinigame();
        MonsterTruck.OnScoreCount += ShowScore;
        MonsterTruck.OnTruckStop += Landed;
        MonsterTruck.OnMudSplash += SplashFamily;
        Run(Play());
    }

    IEnumerator<Wait> Play()
    {
        for (var i = 0; i < family.Length; i++)
            family[i].To(new(startPlaces[i], family[i].Transform.AnchoredY), 1.5f);
        yield return Wait.Seconds(1);
        OnIntroStart.Raise();
        yield return truck.DriveIn();
        Show("wave");
        yield return Wait.Seconds(1.4f);
        yield return Wait.Until(() => !SoundController.IsAnybodySpeaking);

        LookAhead(3 * CountSeconds / 2);
        for (var count = 3; count > 0; count--)
        {
            OnCount.Raise(count);
            ShowText(count.ToString(), CountSeconds);
            yield return Wait.Seconds(CountSeconds);
        }
        OnGOVO.Raise();
        ShowText("GO!", GoSeconds);
        State = GameState.Driving;
        truck.MayDrive = true;
        goButton.SetActive(true);
        tutorial.Guide(new GameStep
        {
            IsDone = () => State != GameState.Driving, NextMove = () => truck.IsAtFullSpeed ? null : new Way.Tap(goButton),
            Say = OnOnboardingVO.Raise, SecondsToHelp = 4, SecondsToLesson = 3,
        });
        yield return Wait.Until(() => State == GameState.Jumping);

        startLine.Transform.AnchoredX = 0;
        startLine.SetActive(true);
        for (var i = 0; i < family.Length; i++)
        {
            family[i].Transform.AnchoredX = 1250 + i * 170;
            family[i].To(new(mudPlaces[i], family[i].Transform.AnchoredY), 2);
        }
        tutorial.Guide(new GameStep { NextMove = () => truck.IsHopping ? null : new Way.Tap(truck.Object), SecondsToLesson = 3 });
        yield return Wait.Seconds(2);
        OnOutro.Raise();
        Show("cheer");
        yield return Wait.Seconds(4);
        OnCongratulateBramwick.Raise();
        yield return Wait.Seconds(6);
        tutorial.End();
        EndGame();
    }

    /// <summary>The view slides on to the track that lies ahead, and back to the truck, which stands there alone now.</summary>
    void LookAhead(float seconds)
    {
        Tween.AnchoredX(view, -TripMudScene.PanelWidth, seconds).Ease(Ease.InOutSine)
            .OnComplete(() => startLine.SetActive(false));
        Tween.AnchoredX(view, 0, seconds).Ease(Ease.InOutSine).After(seconds);
    }

    /// <summary>The truck stands on the ramp.</summary>
    public void RampHit()
    {
        State = GameState.Airborne;
        goButton.SetActive(false);
        truck.Jump();
    }

    /// <summary>It has landed and stands still.</summary>
    public void Landed() => State = GameState.Jumping;

    /// <summary>Whoever stands by is splashed, one after the other.</summary>
    public void SplashFamily()
    {
        if (Array.Find(family, who => who.Get<SkeletonGraphic>()!.Skeleton!.Skin != "Muddy") is not { } clean)
            return;
        var figure = clean.Get<SkeletonGraphic>()!;
        figure.Skeleton!.SetSkin("Muddy");
        if (!clean.IsWalking)
            figure.AnimationState!.PlayOnce("jump-laugh", "cheer");
    }

    void ShowScore(int score) => SetScore(score, final: score == truck.Score);

    public void SetScore(int score, bool final)
    {
        scoreText.Object.Parent!.Transform.AnchoredX = ScoreX;
        ShowText(score.ToString(), final ? FinalScoreSeconds : ScoreSeconds);
    }

    void ShowText(string text, float seconds)
    {
        var it = scoreText.Object;
        Tween.CancelAll(it);
        scoreText.Content = text;
        (it.Transform.AnchoredY, it.Transform.UniformScale, scoreText.Alpha) = (0, 0.3f, 1);
        Tween.Scale(it, 1, 0.35f).Ease(Ease.OutBack);
        Tween.AnchoredY(it, ScoreHop, 0.3f).Ease(Ease.OutQuad).After(0.35f).PingPong(Math.Max(1, (int)seconds));
        Tween.Alpha(scoreText, 0, 0.2f).After(seconds - 0.2f);
    }

    void Show(string animation)
    {
        foreach (var who in family)
            who.Get<SkeletonGraphic>()!.AnimationName = animation;
    }
}
