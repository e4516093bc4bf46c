using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Puts a visitor back to where the pavement begins, wherever they are let go.</summary>
public sealed class DinoParkCharacterDrag : Component, IEndDrag
{
    public required SceneObject _startPavementPosition;

    public void OnEndDrag(PointerData data) => Transform.Position = _startPavementPosition.Transform.Position;
}
