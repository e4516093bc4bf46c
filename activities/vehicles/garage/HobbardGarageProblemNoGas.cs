/*
 * Repairs the empty tank with a single drag. AddSolutionToPanel puts the pump into the panel, and
 * dropping it on Place runs Fill, which swaps it for the picture with the hose, opens the cap,
 * waits for the gauge, and closes up again. The gauge runs a routine of its own, which FillGas
 * returns so that the problem can wait for it.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The tank is empty. The pump fills it while a gauge shows how much is in it.</summary>
public sealed class HobbardGarageProblemNoGas : HobbardGarageProblem
{
    const float CapWay = 50;
    const float CapSeconds = 0.5f;

    HobbardGaragePanel? toolsPanel;

    public required DragOnto gasPump;

    /// <summary>The pump beside the car, with its hose in the tank.</summary>
    public required SceneObject gasPumpTexture;

    public required HobbardGarageGasGauge gasGauge;
    public required SceneObject gasCap;
    public required DropTarget Place;

    public override string Words => "noGasVO";

    /// <summary>
    /// No move is shown while the tank fills, since the child can only watch.
    /// </summary>
    public override Way? NextMove => gasPumpTexture.ActiveSelf ? null : new Way.Drag(gasPump.Object, Place.Object);

    public override void AddSolutionToPanel(HobbardGaragePanel panel)
    {
        toolsPanel = panel;
        panel.AddItem(gasPump.Object);
        gasPump.Targets = [Place];
        gasPump.Taken += (_, _) => Run(Fill());
    }

    IEnumerator<Wait> Fill()
    {
        // The panel is known by now, because the pump's Taken is subscribed to in the method that
        // stores it.
        toolsPanel!.RemoveItemContainer(gasPump.Object);
        gasPump.Object.SetActive(false);
        gasPumpTexture.SetActive(true);
        PressAnimation.SquashAndStretch(gasPumpTexture);
        Praise(gasPumpTexture);
        Tween.LocalX(gasCap, gasCap.Transform.LocalX - CapWay, CapSeconds).Ease(Ease.InOutSine);
        // Lasts 0.5 seconds up, 3 of filling and 0.5 down, so 4 in all.
        yield return gasGauge.FillGas();
        gasPumpTexture.SetActive(false);
        // Counts on the first slide being over, which took 0.5 of those 4 seconds: only then does
        // adding CapWay lead back to the start.
        Tween.LocalX(gasCap, gasCap.Transform.LocalX + CapWay, CapSeconds).Ease(Ease.InOutSine);
        Praise(gasCap);
        // Comes last, so that the problem counts as open until the pump is gone.
        ApplySolution();
    }
}

/// <summary>Rises, shows how the tank fills, and goes again.</summary>
public sealed class HobbardGarageGasGauge : Component
{
    const float AngleTarget = -144;
    const float ShowHeight = 170;
    const float FillSeconds = 3;
    const float RiseSeconds = 0.5f;

    public required HobbardGarageSoundBank Sounds;
    public required SceneObject gasGaugePin;

    public Routine FillGas()
    {
        Object.SetActive(true);
        return Run(Fill());
    }

    IEnumerator<Wait> Fill()
    {
        // Read before the gauge rises, so that it sinks to the very place it came from.
        var home = Transform.LocalY;
        Tween.LocalY(Object, home + ShowHeight, RiseSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(RiseSeconds);
        Sounds.PlayFillTank();
        Tween.RotateBy(gasGaugePin, AngleTarget, FillSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(FillSeconds);
        Tween.LocalY(Object, home, RiseSeconds).Ease(Ease.InBack);
        yield return Wait.Seconds(RiseSeconds);
        Object.SetActive(false);
    }
}
