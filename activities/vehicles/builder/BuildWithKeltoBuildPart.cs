using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>A part of a model. It lies on the table, smaller than it is, until it sits in its place.</summary>
public sealed class BuildWithKeltoBuildPart : Component
{
    /// <summary>Let go nearer than this to its place, in the world, it snaps in.</summary>
    public const float DISTANCE_THRESHOLD = 1.5f;

    const float GrowSeconds = 0.1f;
    const float ShrinkSeconds = 0.35f;
    const float LandSeconds = 0.15f;
    const float PulseSeconds = 0.2f;
    const float GhostSeconds = 3;

    /// <summary>Whatever is smaller than the first, in units of its picture, can be touched over the second.</summary>
    const float Small = 400, LeastTouch = 450;

    Tween? alphaInTween;
    Tween? size;

    public static Signal<BuildWithKeltoBuildPart> PartPickedUp = new();

    /// <summary>Released where it belongs; it has still to land.</summary>
    public static Signal PlacedCorrectly = new();

    public static Signal PlacedIncorrectly = new();

    /// <summary>Only touched, and not pulled.</summary>
    public static Signal Tapped = new();

    public required DragOnto Drag;

    /// <summary>Where it belongs: a ghost of the part.</summary>
    public required Image Place;

    /// <summary>
    /// All of its kind, itself among them. They may change places: nobody can tell two wheels of one size apart.
    /// </summary>
    public IReadOnlyList<BuildWithKeltoBuildPart> Alike = [];

    /// <summary>Beside the size that it has in the model.</summary>
    public float TableScale = 1;

    /// <summary>The scale of the model that is being built.</summary>
    public required float defaultScale;

    public bool IsPlaced { get; private set; }

    /// <summary>It has landed.</summary>
    public event Action<BuildWithKeltoBuildPart>? PartPlacedCorrectly;

    protected override void OnCreate()
    {
        AddLargerColliderIfSmall();
        (Drag.StaysWhereDropped, Drag.FlightSeconds) = (true, ShrinkSeconds);
        Drag.PickedUp += PickUp;
        Drag.Missed += _ => Drop();
        Drag.Settled += _ => Rest();
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tap);
        PlacedCorrectly += HideHint;
    }

    /// <summary>Lets a thin or small part be touched beside it, wherever no other one lies.</summary>
    void AddLargerColliderIfSmall()
    {
        var size = new Vector2(Touched(Transform.Width), Touched(Transform.Height));
        if (size != Transform.Size)
            Object.Child("BiggerCollider").Sized(size.X, size.Y).Touchable().Get<Graphic>()!.SortingOrder = -1;

        static float Touched(float length) => length < Small ? LeastTouch : length;
    }

    /// <summary>A ghost of the part shines in its place for a moment.</summary>
    public void ShowHint()
    {
        FadeGhost(0.5f);
        CancelDelay(nameof(HideHint));
        Delay(GhostSeconds, HideHint);
    }

    public void HideHint() => FadeGhost(0);

    void FadeGhost(float alpha)
    {
        alphaInTween?.Cancel();
        if (Place.Alpha != alpha)
            alphaInTween = Tween.Alpha(Place, alpha, 0.5f);
    }

    /// <summary>Shows where the part wants to go.</summary>
    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging || IsPlaced)
            return;
        Wobble.Shake(Object);
        ShowHint();
        Tapped.Raise();
    }

    void PickUp(DragOnto _)
    {
        Resize(defaultScale, GrowSeconds);
        PartPickedUp.Raise(this);
    }

    void Drop()
    {
        var nearest = Alike.Where(part => !part.IsPlaced).MinBy(part => DistanceTo(part.Place))!;
        if (DistanceTo(nearest.Place) < DISTANCE_THRESHOLD)
            Land(nearest);
        else
            Return();
    }

    /// <param name="owner">Gets this part's place for its own.</param>
    void Land(BuildWithKeltoBuildPart owner)
    {
        IsPlaced = true;
        PlacedCorrectly.Raise();
        (owner.Place, Place) = (Place, owner.Place);
        (Drag.Enabled, Drag.FlightSeconds) = (false, LandSeconds);
        Drag.SettleIn(Place.Object);
    }

    void Return()
    {
        Resize(defaultScale * TableScale, ShrinkSeconds);
        PlacedIncorrectly.Raise();
        Drag.FlyHome();
    }

    /// <summary>Caught on its way back to the table, it grows again.</summary>
    void Resize(float to, float seconds)
    {
        size?.Cancel();
        size = Tween.Scale(Object, to, seconds).Ease(Ease.InOutQuad);
    }

    void Rest()
    {
        if (!IsPlaced)
            return;
        size?.Cancel();
        Object.Scaled(1).AnswersWhereTapped("games/pop", Burst.Touch);
        Tween.Scale(Object, 1.15f, PulseSeconds).Ease(Ease.InOutSine).PingPong(1);
        PartPlacedCorrectly.Raise(this);
    }

    float DistanceTo(Image place)
    {
        var way = place.Transform.WorldCenter - Transform.WorldCenter;
        return new Vector2(way.X, way.Y).Length();
    }
}
