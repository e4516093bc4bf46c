using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>A zone in which each toy has a place of its own.</summary>
public class TidyUpSortToZoneTransformList : TidyUpSortToZone
{
    const float MoveSeconds = 0.2f;

    /// <summary>Goes round the places: the second one is filled first.</summary>
    protected int itemCount;

    public required IReadOnlyList<SceneObject> itemPositions;

    public override void AddItemToThisZone(TidyUpSortingItem toy)
    {
        base.AddItemToThisZone(toy);
        toy.Object.SetParent(NextPosition(), keepWorld: false);
    }

    public override void InsertItem(TidyUpSortingItem toy)
    {
        base.InsertItem(toy);
        var place = NextPosition();
        toy.Object.SetParent(place);
        Tween.Move(toy.Object, place.Transform.Position, MoveSeconds);
        Tween.RotateTo(toy.Object, 0, MoveSeconds);
    }

    protected SceneObject NextPosition() => itemPositions[++itemCount % itemPositions.Count];
}
