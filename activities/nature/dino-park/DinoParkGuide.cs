using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// Opens the park, with Zorla beside the slide, and suggests now and then what there is to do. Nothing must be done.
/// </summary>
public sealed class DinoParkGuide : Component
{
    const float SecondsToLesson = 4;

    /// <summary>So long Zorla waits for somebody to lift her.</summary>
    const float SecondsToWait = 30;

    DinoParkCharacter? lifted;

    public required Tutorial Tutorial;
    public required DinoParkCharacterManager Visitors;
    public required DinoParkDragManager Rides;
    public required GreetersEquipment Greeter;

    /// <summary>Shows more of the park.</summary>
    public required SceneObject Onward;

    public required DinoParkViewManager View;
    public required SlideEquipment Slide;

    protected override void OnStart()
    {
        View.ViewChangeActive = true;
        View.EnableTapInteractionOnAttractions();
        Slide.SetReady(true);
        Visitors.EnableWandering();
        var zorla = Visitors.DinoParkCharacters[0];
        zorla.EndWander();
        Visitors.ReturnToStartLocation(zorla);
        zorla.ChangeDir(1);
        // Nobody who walks by hides her.
        zorla.charLayer.Order = DinoParkCharacterManager.HeldOrder;
        zorla.Show("wave");
        Tween.Delay(zorla.Object, SecondsToWait, () => LetGo(zorla));

        var sounds = DinoParkSoundBank.Instance!;
        Tutorial.Guide(GameStep.AnyOf(
            new() { NextMove = Lift, Say = sounds.SuggestRide, SecondsToLesson = SecondsToLesson },
            new() { NextMove = () => new Way.Tap(Onward), Say = sounds.SuggestWay },
            new() { NextMove = () => IsInSight(Greeter) ? new Way.Tap(Greeter.Object) : null, Say = sounds.SuggestGreeter }));
    }

    static void LetGo(DinoParkCharacter zorla)
    {
        if (zorla is { usingEquipment: false, IsHeld: false, wandering: false })
            zorla.BeginWander();
    }

    /// <summary>Whoever is held, or else somebody in sight, goes to the nearest free dinosaur.</summary>
    Way? Lift()
    {
        if (Visitors.DinoParkCharacters.Find(visitor => visitor.IsHeld) is { } held)
            lifted = held;
        else if (lifted == null || !IsFree(lifted))
            lifted = Visitors.DinoParkCharacters.Find(IsFree);
        if (lifted == null)
            return null;
        var ride = Rides.Attractions.Where(ride => !ride.InUse && IsInSight(ride))
            .MinBy(ride => MathF.Abs(ride.Transform.X - lifted.Transform.X));
        return ride != null ? new Way.Drag(lifted.Object, ride.Seat) : null;
    }

    static bool IsFree(DinoParkCharacter visitor) => visitor is { usingEquipment: false, IsHeld: false } && IsInSight(visitor);

    static bool IsInSight(Component it) => Camera.Main.ToView(it.Transform.Position).X is > 0.1f and < 0.9f;
}
