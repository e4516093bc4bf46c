using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Shows a driver what else there is in the cab: now and then a marker twinkles on something that was not marked before, and a
/// voice names it. The marker stays until that thing is used, or the school comes into sight.
/// </summary>
public sealed class FiretruckHintSystem : HintSystem
{
    const float hintInterval = 30;

    /// <summary>At its largest, as it breathes.</summary>
    const float MarkerRadius = 142;

    /// <summary>The marker.</summary>
    public required SceneObject Hint;

    public required IReadOnlyList<FiretruckHintTarget> DashboardHints;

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

    protected override void OnCreate()
    {
        base.OnCreate();
        // Whoever gets hints has found the gear lever, and would stop the truck with it.
        (AllowHints, HintInterval, HintTargets) =
            (false, hintInterval, [.. DashboardHints.Where(target => target.Type != FiretruckHintType.GearStick)]);
        FiretruckSpawner.OnSchoolSpawned += HideHint;
    }

    /// <summary>What is marked may move, as the mirror does. At the edge of the screen, too, the marker is seen whole.</summary>
    protected override void OnLateFrame()
    {
        if (ActiveHint is not FiretruckHintTarget marked)
            return;
        Hint.Transform.Position = marked.Transform.WorldCenter;
        var most = Hint.Parent!.Transform.Size / 2 - new Vector2(MarkerRadius * marked.Size);
        Hint.Transform.Anchored = Vector2.Clamp(Hint.Transform.Anchored, -most, most);
    }

    public void EnableHints() => AllowHints = true;

    public override void ShowHint(HintTarget? target)
    {
        if (target is not FiretruckHintTarget marked)
            return;
        HideHint();
        base.ShowHint(marked);
        HintTargets.Remove(marked);
        Hint.Transform.UniformScale = marked.Size;
        Hint.SetActive(true);
        marked.Activate();
        FireHintActivateEvent(marked);
    }

    public override void HideHint(HintTarget target)
    {
        base.HideHint(target);
        target.Deactivate();
        Hint.SetActive(IsHintActive);
    }

    public void HideHint()
    {
        if (ActiveHint is { } marked)
            HideHint(marked);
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
    public bool CanGiveCharacterHint() => HintTargets.Count <= DashboardHints.Count / 2;

    public void FireCharacterHint() => OnCharacterCollectHint.Raise();

    /// <summary>The truck stands still.</summary>
    public void FireGearHint() => OnGearHint.Raise();
}
