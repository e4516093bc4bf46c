using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>The watering can. Over mounds that are thirsty it tips, and stays where it is let go.</summary>
public sealed class WateringCanController : Component, IPointerDown, IPointerUp
{
    /// <summary>From where the water falls to the middle of a mound.</summary>
    const float Reach = 85;

    const float TippedAngle = 32;
    const float TipSeconds = 0.25f;

    DragOnto drag = null!;
    Tween? tip;
    bool currentlyWatering;

    /// <summary>Whoever seizes it over a mound need not move it first.</summary>
    bool isPressed;

    /// <summary>The can itself; its own object never turns.</summary>
    public required SceneObject body;

    public required ContactShadow shadow;

    /// <summary>Comes out of the spout.</summary>
    public required SceneObject water;

    /// <summary>From its middle to where the water falls.</summary>
    public required Vector2 pours;

    public IReadOnlyList<PlantMoundController> Mounds = [];

    public static Signal pickedUp = new();
    public static Signal startedWatering = new();
    public static Signal stoppedWatering = new();

    protected override void OnCreate()
    {
        drag = Get<DragOnto>()!;
        drag.PickedUp += PickUp;
        // Left higher up than on the bench, it stands on nothing.
        var bench = Transform.AnchoredY;
        drag.Missed += _ => shadow.Enabled = Transform.AnchoredY <= bench;
        Get<EventTrigger>()!.On(PointerKind.Click, Tap);
    }

    protected override void OnFrame()
    {
        var mounds = drag.IsHeld || isPressed ? ThirstyMounds() : [];
        SetWateringAnimation(mounds.Count > 0);
        foreach (var mound in mounds)
            mound.Water(Game.StepSeconds);
    }

    protected override void OnDisable()
    {
        isPressed = false;
        SetWateringAnimation(false);
    }

    void IPointerDown.OnPointerDown(PointerData pointer) => isPressed = true;

    void IPointerUp.OnPointerUp(PointerData pointer) => isPressed = false;

    public void SetWateringAnimation(bool on)
    {
        if (on == currentlyWatering)
            return;
        currentlyWatering = on;
        tip?.Cancel();
        tip = Tween.RotateTo(body, on ? TippedAngle : 0, TipSeconds).Ease(Ease.OutBack);
        water.SetActive(on);
        (on ? startedWatering : stoppedWatering).Raise();
    }

    void PickUp(DragOnto can) => pickedUp.Raise();

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Wobble.Shake(body);
        PlantGameController.tapped.Raise();
    }

    /// <summary>Those on which the water falls, the nearest first.</summary>
    public List<PlantMoundController> ThirstyMounds()
    {
        var canvas = TopCanvas.Of(Object)!.Transform;
        var from = canvas.ToLocal(Transform.ToWorld(pours));
        return [.. Mounds.Where(mound => !mound.IsRipe && Distance(mound) < Reach).OrderBy(Distance)];

        float Distance(PlantMoundController mound) => Vector3.Distance(from, canvas.ToLocal(mound.Transform.WorldCenter));
    }
}
