using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>
/// A place in the room that holds toys. It shakes to be touched, and sends its toys flying to the floor. Heights are in units of
/// the world, of which the screen is ten high.
/// </summary>
public partial class TidyUpSortToZone : Component
{
    const float FlightSeconds = 0.8f;
    const float WindUpSeconds = 0.15f;
    const float WindUp = 0.5f;
    const float Dip = 0.15f;

    /// <summary>Above the middle of the screen; what flies higher is out of sight.</summary>
    const float HighestFlight = 4.1f;

    /// <summary>How far it moves to each side while it shakes, on the canvas.</summary>
    const float WiggleWidth = 5;

    Vector3 positionAtWiggleBegin;
    float wiggleTimer;

    /// <summary>Toys that never leave.</summary>
    public int itemsToKeepOwned = 1;

    public float wiggleSpeed = 15;

    /// <summary>Lets it shake faster.</summary>
    public float WiggleModifier = 1;

    /// <summary>In the order in which they came in; the last one lies on top.</summary>
    public List<TidyUpSortingItem> OwnedItems { get; } = [];

    protected bool IsWiggling { get; private set; }

    /// <summary>For a new toy, which is there at once.</summary>
    public virtual void AddItemToThisZone(TidyUpSortingItem toy) => Own(toy);

    /// <summary>For a toy that was dropped here.</summary>
    public virtual void InsertItem(TidyUpSortingItem toy) => Own(toy);

    /// <summary>Up to so many toys that may leave, those that came first. They are here until they are distributed.</summary>
    public virtual List<TidyUpSortingItem> GetSortableItems(int count) => OwnedItems[..CountSortable(count)];

    public virtual void BeginWiggling()
    {
        positionAtWiggleBegin = Transform.LocalPosition;
        IsWiggling = true;
    }

    /// <summary>Answers a tap.</summary>
    public virtual void TapPulse() => StopWiggling();

    /// <summary>Sends each toy to a place on the floor, and ends when they have landed.</summary>
    public virtual IEnumerator<Wait> DistributeItems(List<TidyUpSortingItem> toys, List<SceneObject> places)
    {
        StopWiggling();
        Tween.Scale(Object, 1, 0.5f);
        foreach (var toy in toys)
        {
            var way = Flat(toy.Object) - Flat(Object);
            if (way != Vector2.Zero)
                Tween.Move(toy.Object, Flat(toy.Object) - WindUp * Vector2.Normalize(way), WindUpSeconds);
        }
        yield return Wait.Seconds(WindUpSeconds);

        foreach (var (toy, place) in toys.Zip(places))
        {
            Release(toy, place);
            Fly(toy.Object, place, FlightSeconds,
                top: MathF.Min((toy.Transform.Y + place.Transform.Y) / 2 + MinMax.Between(3, 6), HighestFlight));
        }
        foreach (var toy in OwnedItems)
            Hop(toy.Object);
        yield return Wait.Seconds(FlightSeconds);
        yield return Land(toys, FlightSeconds * 0.13f);
    }

    protected void Own(TidyUpSortingItem toy)
    {
        OwnedItems.Add(toy);
        toy.FloorPlace = null;
        toy.ToggleInteractability(false);
    }

    protected void Release(TidyUpSortingItem toy, SceneObject place)
    {
        OwnedItems.Remove(toy);
        toy.FloorPlace = place;
    }

    protected int CountSortable(int count) => Math.Clamp(OwnedItems.Count - itemsToKeepOwned, 0, count);

    protected override void OnFrame()
    {
        if (!IsWiggling)
            return;
        wiggleTimer += Game.StepSeconds * WiggleModifier;
        PerformWiggle(wiggleTimer);
    }

    /// <summary>Trembles from side to side, and breathes.</summary>
    protected virtual void PerformWiggle(float timer)
    {
        var breath = timer / 5 % 0.1f;
        Transform.LocalPosition = positionAtWiggleBegin - new Vector3(WiggleWidth * MathF.Sin(wiggleSpeed * timer), 0, 0);
        Transform.Squeeze = new(1.05f - MathF.Abs(breath - 0.05f));
    }

    protected void StopWiggling()
    {
        if (!IsWiggling)
            return;
        IsWiggling = false;
        wiggleTimer = 0;
        Transform.Squeeze = Vector2.One;
        Tween.MoveLocal(Object, positionAtWiggleBegin, 0.1f);
    }

    protected static void Fly(SceneObject toy, SceneObject place, float seconds, float top) =>
        Leap.Into(toy, place, seconds, top, () =>
    {
        Tween.RotateTo(toy, 0, seconds / 2);
        Tween.Scale(toy, 1, seconds / 2);
    });

    static Vector2 Flat(SceneObject it) => new(it.Transform.X, it.Transform.Y);

    /// <summary>Toys give a little as they meet the floor.</summary>
    protected static Wait Land(List<TidyUpSortingItem> toys, float dipSeconds)
    {
        foreach (var toy in toys)
        {
            var (it, floor) = (toy.Object, toy.FloorPlace!.Transform.Y);
            toy.ToggleFloorShadow(true);
            Tween.MoveY(it, floor - Dip, dipSeconds).Ease(Ease.OutCirc);
            Tween.MoveY(it, floor, dipSeconds).Ease(Ease.InCirc).After(dipSeconds);
            Tween.Scale(it, new Vector3(1.1f, 0.7f, 1), dipSeconds).Ease(Ease.OutCirc);
            Tween.Scale(it, 1, dipSeconds).Ease(Ease.InOutCirc).After(dipSeconds);
        }
        return Wait.Seconds(2 * dipSeconds);
    }

    static void Hop(SceneObject toy)
    {
        Tween.LocalY(toy, toy.Transform.LocalY + MinMax.Between(25, 35.5f), 0.32f).Ease(Ease.OutBounce);
        Tween.MoveLocal(toy, Vector3.Zero, 0.33f).Ease(Ease.InOutQuad).After(0.32f);
    }
}
