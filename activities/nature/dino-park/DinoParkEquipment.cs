using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>A dinosaur to play with. It takes one visitor at a time; others are sent back to the pavement.</summary>
public abstract partial class DinoParkEquipment : Component, IPointerClick
{
    const float LeapSeconds = 0.35f;
    const float LeapHeight = 120;

    DinoParkCharacter? _currentCharacter;
    Routine? ride;
    bool takesTaps;

    /// <summary>A visitor who is dropped here gets on. A tap on it invites somebody.</summary>
    public required SceneObject DragArea;

    /// <summary>Carries the visitor, by the hip.</summary>
    public required SceneObject Seat;

    public bool InUse => _currentCharacter != null;

    /// <summary>A new visitor may get on, if nobody else has.</summary>
    protected virtual bool IsReady => true;

    /// <summary>For whoever was touched last.</summary>
    public void UseEquipment()
    {
        if (DinoParkCharacterManager.Instance!.CurrentCharacter is { } selected)
            UseEquipment(selected);
    }

    /// <summary>For a drop or a tap.</summary>
    public void UseEquipment(DinoParkCharacter visitor)
    {
        if (visitor.usingEquipment)
            return;
        if (InUse || !IsReady)
        {
            DinoParkCharacterManager.Instance!.ReturnToPavement(visitor);
            return;
        }
        _currentCharacter = visitor;
        visitor.usingEquipment = true;
        visitor.EndWander();
        DinoParkCharacterManager.Instance!.DeselectCharacter(visitor);
        View.FocusOn(Object);
        View.ResetFocus(Object);
        ride = Run(GetOnAndRide(visitor));
    }

    /// <summary>Whoever is on it gets off, also in the middle of a ride.</summary>
    public void StopEquipment()
    {
        if (_currentCharacter is not { } visitor)
            return;
        ride?.Stop();
        _currentCharacter = null;
        visitor.usingEquipment = false;
        View.Unfocus(Object);
        DinoParkCharacterManager.Instance!.ReturnToPavement(visitor);
    }

    public void EnableTapInteraction() => takesTaps = true;

    public void OnPointerClick(PointerData pointer)
    {
        if (!takesTaps || pointer.IsDragging)
            return;
        Burst.At(Object, pointer.World, Burst.Touch);
        Answer();
        if (!InUse && IsReady)
            Invite();
    }

    /// <summary>Whoever was touched last comes for a ride, or else the nearest one.</summary>
    void Invite()
    {
        var manager = DinoParkCharacterManager.Instance!;
        var free = manager.DinoParkCharacters.Where(visitor => visitor is { usingEquipment: false, IsHeld: false }
            && DinoParkCharacterManager.ScreenCheck(visitor));
        if (free.MinBy(visitor => visitor.Selected ? 0 : 1 + MathF.Abs(visitor.Transform.X - Transform.X)) is { } next)
            UseEquipment(next);
    }

    /// <summary>What a tap does to the dinosaur itself.</summary>
    protected virtual void Answer()
    {
        Sounds.grunt.Play();
        PressAnimation.SquashAndStretch(Object);
    }

    /// <summary>From the seat to the moment when the visitor gets off.</summary>
    protected abstract IEnumerator<Wait> Ride(DinoParkCharacter visitor);

    protected static DinoParkSoundBank Sounds => DinoParkSoundBank.Instance!;

    static DinoParkViewManager View => DinoParkViewManager.Instance!;

    // What the rider is heard to feel

    protected void CallExcitementSFX() => Sounds.PlayExcitementSFX(_currentCharacter!);

    protected void CallGiggleSFX() => Sounds.PlayGiggleSFX(_currentCharacter!);

    protected void CallAweSFX() => Sounds.PlayAweSFX(_currentCharacter!);

    IEnumerator<Wait> GetOnAndRide(DinoParkCharacter visitor)
    {
        var it = visitor.Object;
        Tween.CancelAll(it);
        visitor.Show("lifted");
        it.SetParent(Seat);
        visitor.ChangeDir(1);
        Leap.To(it, Vector3.Zero, LeapSeconds, LeapHeight);
        yield return Wait.Seconds(LeapSeconds);
        // From now on it is drawn in its place on the dinosaur.
        visitor.charLayer.Order = 0;
        ride = Run(Ride(visitor));
        yield return ride;
        StopEquipment();
    }
}
