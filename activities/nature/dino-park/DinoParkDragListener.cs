using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>What happens to a visitor whom a finger lifts off the ground.</summary>
public sealed class DinoParkDragListener : Component
{
    bool isReady = true;

    public required DinoParkCharacter _character;

    /// <summary>Who is not ready stays on the ground.</summary>
    public void setIsReady(bool ready) => isReady = ready;

    public void OnDragStart()
    {
        if (_character.usingEquipment || !isReady)
            return;
        _character.EndWander();
        Tween.CancelAll(Object);
        _character.IsHeld = true;
        _character.charLayer.Order = DinoParkCharacterManager.HeldOrder;
        _character.Show("lifted");
        DinoParkSoundBank.Instance!.PlaySelectedSFX(_character);
    }

    public void OnDragEnd()
    {
        if (!_character.IsHeld)
            return;
        _character.IsHeld = false;
        // Whoever was carried is who comes when a dinosaur calls.
        DinoParkCharacterManager.Instance!.Choose(_character);
        if (!DinoParkDragManager.Instance!.OnDrag(_character))
            DinoParkCharacterManager.Instance.ReturnToPavement(_character);
    }
}
