/*
 * Shows the cable when driving starts and hides it when the game ends. It keeps no on or off
 * state: a tap and a lift both report true to the controller, and a tap also shakes the container
 * and calls TellHint.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>The walkie-talkie on its cable. Somebody talks whenever it is tapped or lifted.</summary>
public sealed class FiretruckTalkyRadio : FiretruckHeld
{
    public required FiretruckCable cable;

    protected override void OnCreate()
    {
        FiretruckGameController.OnDrivingStarted += ShowCable;
        FiretruckGameController.OnGameEnded += HideCable;
    }

    public override void OnClick() => Toggle();

    public void Toggle()
    {
        Wobble.Shake(container);
        Controller.TalkyToggled(true);
        TellHint();
    }

    protected override void Lifted() => Controller.TalkyToggled(true);

    protected override Tween FlyBack(Vector2 home) => Tween.Anchored(container, home, 0.4f).Ease(Ease.OutBounce);

    /// <summary>
    /// The cable is an object of its own, so it is switched separately from the radio.
    /// </summary>
    void ShowCable() => cable.Object.SetActive(true);

    void HideCable() => cable.Object.SetActive(false);
}
