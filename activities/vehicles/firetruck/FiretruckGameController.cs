using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Zorla fetches her friends with the fire engine. The child drives, by town and country in turn, taps those who wait at the bus
/// stops, and plays with all that is in the cab. When everybody is in, the school comes into sight.
/// </summary>
public sealed partial class FiretruckGameController : TemplateGame
{
    const float FastestSpeed = 3;

    /// <summary>How far the road comes nearer in a second at speed 1.</summary>
    const float WayPerSecond = 3;

    const float SecondsToIntro = 2;

    static FiretruckGameController? instance;

    float sceneTransitionTimer;
    bool interactedWithSpeed;
    bool bellEnabled;

    /// <summary>The friend who was tapped last and is still on the way into the truck.</summary>
    FiretruckCharacter? pendingCharacter;

    public static FiretruckGameController Instance => instance.OrNone()!;

    public FiretruckSpawner Spawner { get; private set; } = null!;
    public FiretruckIntroScene IntroScene { get; private set; } = null!;
    public FiretruckHintSystem HintSystem { get; private set; } = null!;

    /// <summary>The driver's eyes. It shows the road.</summary>
    public required Camera EnvironmentCamera;

    /// <summary>Whether town and country take turns.</summary>
    public bool allowSceneTransition = true;

    /// <summary>Whether another town follows the country.</summary>
    public bool allowBackCityTransition = true;

    /// <summary>So far one drives until the area changes, in seconds at speed 2.</summary>
    public float sceneTransitionInterval = 30;

    /// <summary>From 0, standing, to 3.</summary>
    public float FiretruckSpeed { get; private set; } = 1;

    public bool IsDriving { get; private set; }

    public FiretruckAreaType CurrentArea { get; set; }

    /// <summary>Everybody is in.</summary>
    public bool ObjectivesCompleted { get; set; }

    /// <summary>Somebody was tapped: the child knows how it goes.</summary>
    public bool CharacterCollected { get; private set; }

    /// <summary>So far the road comes nearer in this step.</summary>
    public float Way => FiretruckSpeed * Game.StepSeconds * WayPerSecond;

    /// <summary>All on the road and in the cab tell the truck what happens, so it comes first and gets them then.</summary>
    internal FiretruckGameController With(FiretruckSpawner road, FiretruckIntroScene intro, CabBuilder cab)
    {
        (Spawner, IntroScene, HintSystem, Lever, FriendMarker) = (road, intro, cab.Hints, cab.Lever, cab.FriendMarker);
        return this;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
        OnGameStarted.Raise();
        IntroScene.Object.SetActive(true);
        IntroScene.PlayIntroDelayed(SecondsToIntro);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (instance == this)
            instance = null;
    }

    protected override void OnFrame()
    {
        if (!IsDriving)
            return;
        if (allowSceneTransition && !Spawner.PendingSchoolSpawn)
        {
            sceneTransitionTimer += Game.StepSeconds * FiretruckSpeed * 0.5f;
            if (sceneTransitionTimer >= sceneTransitionInterval)
            {
                sceneTransitionTimer = 0;
                TransitionArea();
            }
        }
        HelpWhoStandsStill();
    }

    // The story

    public void IntroAnimationStarted() => OnIntroStarted.Raise();

    public void IntroSceneFinished() => DisableIntroScene();

    /// <summary>Zorla sits at the wheel, and the child drives.</summary>
    public void DisableIntroScene()
    {
        IsDriving = true;
        OnDrivingStarted.Raise();
        IntroScene.Leave();
        Spawner.SpawnCharacters = true;
        GuideDriver();
    }

    void TransitionArea()
    {
        if (Spawner.SchoolSpawned)
            return;
        if (CurrentArea == FiretruckAreaType.City)
        {
            Spawner.EnterCountry();
            CurrentArea = FiretruckAreaType.Countryside;
        }
        else if (allowBackCityTransition)
        {
            CurrentArea = FiretruckAreaType.City;
            Spawner.SpawnCityShops();
        }
    }

    public void AllCharactersCollected()
    {
        ObjectivesCompleted = true;
        Spawner.PrepareSchoolSpawn();
    }

    public void TransitionToSchool() => Spawner.PrepareSchoolSpawn();

    public void EndGameAfterDelay(float delay)
    {
        OnDrivingEnded.Raise();
        LookAtSchool();
        Delay(delay, FinishGame);
    }

    /// <summary>The driver leans forward to see them all walk in.</summary>
    void LookAtSchool()
    {
        const float Seconds = 3, Angle = 48, Horizon = 0.3f;
        var eyes = EnvironmentCamera;
        Tween.LocalX(eyes.Object, 0, Seconds).Ease(Ease.InOutSine);
        Tween.Value(eyes.Object, eyes.FieldOfView, Angle, Seconds, angle => eyes.FieldOfView = angle).Ease(Ease.InOutSine);
        Tween.Value(eyes.Object, eyes.Horizon, Horizon, Seconds, height => eyes.Horizon = height).Ease(Ease.InOutSine);
    }

    void FinishGame() => CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);

    protected override void OnCelebrated()
    {
        OnGameEnded.Raise();
        base.OnCelebrated();
    }

    // Friends

    public void PlayPositiveFeedback() => OnPositiveFeedback.Raise();

    public void PlayCharacterCheer(FiretruckCharacterType type, Vector3 position)
    {
        CharacterCollected = true;
        OnPositiveFeedback.Raise();
        OnCharacterCheer.Raise((type, position));
    }

    /// <summary>One friend at a time is on the way: another one lets the first count at once.</summary>
    public void SetCharacterCollectPending(FiretruckCharacter? character)
    {
        if (pendingCharacter.Exists())
            Spawner.Collect(pendingCharacter);
        pendingCharacter = character;
    }

    public void PendingCharacterCollected(FiretruckCharacter character)
    {
        if (pendingCharacter == character)
            pendingCharacter = null;
    }

    // The cab

    /// <param name="init">The lever finds its place at the start; nobody has touched it yet.</param>
    public void SetFiretruckSpeed(float speed, bool init)
    {
        if (!init && !interactedWithSpeed)
        {
            interactedWithSpeed = true;
            OnEngineStarted.Raise();
            HintSystem.EnableHints();
        }
        FiretruckSpeed = Math.Clamp(speed, 0, FastestSpeed);
        OnSpeedChanged.Raise(FiretruckSpeed / FastestSpeed);
    }

    public void Honk() => OnHonk.Raise();

    public void PlayBell() => OnBellActivated.Raise();

    public void ToggleBell() => BellToggled(bellEnabled = !bellEnabled);

    public void BellToggled(bool state) => Tell(state, OnBellActivated, OnBellDeactivated);

    public void TurnLeverToggled(bool state) => Tell(state, OnTurnLeverActivated, OnTurnLeverDeactivated);

    public void WiperLeverToggled(bool state) => Tell(state, OnWiperLeverActivated, OnWiperLeverDeactivated);

    public void SirenToggled(bool state) => Tell(state, OnSirenActivated, OnSirenDeactivated);

    public void LightsToggled(bool state) => Tell(state, OnLightsActivated, OnLightsDeactivated);

    public void RadioToggled(bool state) => Tell(state, OnRadioActivated, OnRadioDeactivated);

    public void TalkyToggled(bool state) => Tell(state, OnTalkyActivated, OnTalkyDeactivated);

    static void Tell(bool state, Signal activated, Signal deactivated) => (state ? activated : deactivated).Raise();
}
