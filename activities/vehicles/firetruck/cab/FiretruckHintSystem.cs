using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Shows a driver what else there is in the cab: now and then a marker twinkles on something that was not marked before, and a
/// voice names it. The marker stays until that thing is used.
/// </summary>
public sealed class FiretruckHintSystem : Component
{
    const float hintInterval = 30;

    readonly List<FiretruckHintTarget> availableHints = [];
    FiretruckHintTarget? activeHint;
    float hintTimer;
    bool hintEnabled;

    /// <summary>The marker.</summary>
    public required SceneObject Hint;

    public required List<FiretruckHintTarget> DashboardHints;

    public static Signal OnHint = new();
    public static Signal OnSteeringHint = new();
    public static Signal OnGearHint = new();
    public static Signal OnIndicatorHint = new();
    public static Signal OnWiperHint = new();
    public static Signal OnRadioHint = new();
    public static Signal OnTalkyHint = new();
    public static Signal OnBellHint = new();
    public static Signal OnMirrorHint = new();
    public static Signal OnHornHint = new();
    public static Signal OnCharacterCollectHint = new();

    static FiretruckSpawner Spawner => FiretruckGameController.Instance.Spawner;

    protected override void OnStart() => availableHints.AddRange(DashboardHints);

    protected override void OnFrame()
    {
        if (!hintEnabled || activeHint != null || Spawner.PendingSchoolSpawn)
            return;
        hintTimer += Game.StepSeconds;
        if (hintTimer < hintInterval)
            return;
        hintTimer = 0;
        ShowHint();
    }

    public void EnableHints() => hintEnabled = true;

    /// <summary>Marks something by chance.</summary>
    public void ShowHint()
    {
        if (availableHints.Count > 0)
            ShowHint(availableHints[Game.Chance.Next(availableHints.Count)]);
    }

    public void ShowHint(FiretruckHintTarget target)
    {
        activeHint?.Interacted();
        availableHints.Remove(target);
        activeHint = target;
        Hint.Transform.Position = target.Transform.WorldCenter;
        Hint.Transform.LocalScale = new Vector3(target.Size);
        Hint.SetActive(true);
        target.Activate();
    }

    public void HideHint() => Hint.SetActive(false);

    public void Interacted(FiretruckHintTarget hint)
    {
        if (hint != activeHint)
            return;
        HideHint();
        activeHint = null;
    }

    public void FireHintActivateEvent(FiretruckHintTarget hint)
    {
        switch (hint.Type)
        {
            case FiretruckHintType.SteeringWheel: OnSteeringHint.Raise(); break;
            case FiretruckHintType.GearStick: OnGearHint.Raise(); break;
            case FiretruckHintType.Indicator: OnIndicatorHint.Raise(); break;
            case FiretruckHintType.Wiper: OnWiperHint.Raise(); break;
            case FiretruckHintType.Radio: OnRadioHint.Raise(); break;
            case FiretruckHintType.Talky: OnTalkyHint.Raise(); break;
            case FiretruckHintType.Bell: OnBellHint.Raise(); break;
            case FiretruckHintType.Mirror: OnMirrorHint.Raise(); break;
            case FiretruckHintType.Horn: OnHornHint.Raise(); break;
            case FiretruckHintType.ZorlaIntro: break;
            default: OnHint.Raise(); break;
        }
    }

    /// <summary>Once half of the cab was shown, there is time to speak of the friends.</summary>
    public bool CanGiveCharacterHint() => availableHints.Count <= DashboardHints.Count / 2;

    public void FireCharacterHint() => OnCharacterCollectHint.Raise();

    /// <summary>The truck stands still.</summary>
    public void FireGearHint() => OnGearHint.Raise();
}
