using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// Something rattles under the hood: Kelto's toy dinosaur. He comes to fetch it, and cries for it if it lands in the bin, from
/// where it can be taken again.
/// </summary>
public sealed class HobbardGarageProblemEngineDino : HobbardGarageProblem, IPointerDown, IPointerClick
{
    const float HoodSeconds = 0.5f;
    const float OpenAngle = 62;
    const float RattleEvery = 2.4f;

    bool dinofixed;

    /// <summary>Turns around its end at the windscreen.</summary>
    public required SceneObject hoodTransform;

    /// <summary>To be seen under the open hood, with the dinosaur on it.</summary>
    public required SceneObject engine;

    public required DragOnto dinosaur;
    public required HobbardGarageKelto kelto;
    public required DropTarget TrashCan;

    public bool isHoodOpened { get; private set; }

    public override string Words => !isHoodOpened ? "engineDinoVO1" : !dinofixed ? "engineDinoVO2" : "engineDinoVO3";

    public override Way? NextMove => isHoodOpened && !dinofixed
        ? new Way.Drag(dinosaur.Object, kelto.Object)
        : new Way.Tap(hoodTransform);

    public override void ApplyProblem()
    {
        base.ApplyProblem();
        dinosaur.Targets = [kelto.Target, TrashCan];
        dinosaur.Taken += Give;
        Repeat(RattleEvery, Rattle);
    }

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        if (IsProblemFixed)
            return;
        if (!isHoodOpened)
            Open();
        else if (dinofixed)
            Close();
    }

    /// <summary>Or the car behind it honks.</summary>
    void IPointerClick.OnPointerClick(PointerData pointer)
    {
    }

    void Open()
    {
        isHoodOpened = true;
        Sounds.PlayHood();
        Tween.RotateTo(hoodTransform, OpenAngle, HoodSeconds).Ease(Ease.OutBack);
        engine.SetActive(true);
        kelto.KeltoJumpIn();
    }

    void Close()
    {
        Sounds.PlayHood();
        engine.SetActive(false);
        Tween.RotateTo(hoodTransform, 0, HoodSeconds).Ease(Ease.OutBounce).OnComplete(() => Praise(hoodTransform));
        isHoodOpened = false;
        ApplySolution();
    }

    void Give(DragOnto _, DropTarget to)
    {
        dinofixed = true;
        if (to == kelto.Target)
        {
            kelto.GiveKeltoDino();
            Praise(kelto.Object);
            return;
        }
        kelto.MakeKeltoSad();
        dinosaur.Enabled = true;
    }

    void Rattle()
    {
        if (!isHoodOpened && !IsProblemFixed)
            Wobble.Shake(hoodTransform);
    }
}
