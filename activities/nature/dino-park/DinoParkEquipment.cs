using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>A dinosaur to play with. It takes one visitor at a time; others are sent back to the pavement.</summary>
public abstract class DinoParkEquipment : Component
{
    const float LeapSeconds = 0.35f;
    const float LeapHeight = 120;

    DinoParkCharacter? _currentCharacter;

    /// <summary>A visitor who is dropped here gets on. A tap on it invites somebody.</summary>
    public required SceneObject DragArea;

    /// <summary>Carries the visitor, by the hip.</summary>
    public required SceneObject Seat;

    public bool InUse => _currentCharacter != null;

    /// <summary>For a drop or a tap.</summary>
    public void UseEquipment(DinoParkCharacter visitor)
    {
        if (visitor.usingEquipment)
            return;
        if (InUse)
        {
            DinoParkCharacterManager.Instance!.ReturnToPavement(visitor);
            return;
        }
        _currentCharacter = visitor;
        visitor.usingEquipment = true;
        visitor.EndWander();
        DinoParkCharacterManager.Instance!.DeselectCharacter(visitor);
        Run(GetOnAndRide(visitor));
    }

    /// <summary>The dinosaur answers, and whoever was touched last comes for a ride, or else the nearest one.</summary>
    public void Invite()
    {
        Answer();
        if (InUse)
            return;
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

    IEnumerator<Wait> GetOnAndRide(DinoParkCharacter visitor)
    {
        var it = visitor.Object;
        Tween.CancelAll(it);
        visitor.Show("jump-laugh");
        it.SetParent(Seat);
        visitor.ChangeDir(1);
        Leap.To(it, Vector3.Zero, LeapSeconds, LeapHeight);
        yield return Wait.Seconds(LeapSeconds);
        // From now on it is drawn in its place on the dinosaur.
        visitor.charLayer.Order = 0;
        yield return Run(Ride(visitor));
        StopEquipment();
    }

    void StopEquipment()
    {
        var visitor = _currentCharacter!;
        _currentCharacter = null;
        visitor.usingEquipment = false;
        DinoParkCharacterManager.Instance!.ReturnToPavement(visitor);
    }
}
