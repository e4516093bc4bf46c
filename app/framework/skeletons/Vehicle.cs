using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A vehicle of the cast with people behind its open panes, who feel each bump:
/// <c>road.Child("Motorhome").With(it => new Vehicle(it, "Motorhome", "Kelto", "Zorla", "Odrey", "Bramwick"))</c>.
/// The last one drives.
/// </summary>
public sealed class Vehicle : Component
{
    /// <summary>People are drawn smaller than beside the vehicle, or it would be as large as a house.</summary>
    const float RiderScale = 0.7f;

    /// <summary>From the feet to where a pane begins, as a part of a figure's height.</summary>
    const float Shoulders = 0.36f;

    static readonly string[] Seats = ["seatA", "seatB", "seatC", "seatD"];

    readonly SceneObject cabin;
    readonly SceneObject outside;

    public Vehicle(SceneObject it, string character, params string[] riders)
    {
        cabin = it.Child("Cabin");
        it.Child("Body").Figure(character, out var body, "");
        Figure = body;
        if (it.Transform.Size == Vector2.Zero)
            it.Transform.Size = body.Transform.Size;
        body.Object.Stretched();

        var joint = Figure.PlaceOf("body")!.Value.Place;
        var ground = Figure.PlaceOf("ground")!.Value.Place - joint;
        var inside = cabin.Child("Inside").Figure(character, out var back, "");
        inside.Transform.Size = body.Transform.Size;
        Stand(inside, ground);
        foreach (var slot in back.Skeleton!.Data.Rig.Slots.Where(slot => slot.Name != "inside"))
            back.Skeleton.Wear(slot.Name, Skeleton.Nothing);
        Figure.Skeleton!.Wear("inside", Skeleton.Nothing);

        var scale = RiderScale * it.Transform.Height / Figure.Skeleton.NativeSize.Y;
        Riders = [.. riders.Select((name, i) => Seat(name, Seats[^(riders.Length - i)], joint, scale))];
        outside = it.Child("Outside");
        Front = outside.Child("Front");
        Front.Transform.Size = body.Transform.Size;
        Stand(Front, ground);
        Figure.AnimationName = "idle";
    }

    /// <summary>The vehicle itself, to play its clips.</summary>
    public SkeletonGraphic Figure { get; }

    /// <summary>As large as the vehicle, for what sticks to it: mud, foam, a light that shines.</summary>
    public SceneObject Front { get; }

    /// <summary>In the order in which they were named.</summary>
    public IReadOnlyList<SkeletonGraphic> Riders { get; }

    SkeletonGraphic Seat(string name, string seat, Vector2 joint, float scale)
    {
        var rider = cabin.Child(name).Figure(name, out var figure);
        figure.Skeleton!.Wear("shadow", Skeleton.Nothing);
        rider.Transform.Size *= scale;
        Stand(rider, Figure.PlaceOf(seat)!.Value.Place - joint - new Vector2(0, Shoulders * rider.Transform.Height));
        return figure;
    }

    static void Stand(SceneObject it, Vector2 place)
    {
        it.Transform.Pivot = new(0.5f, 0);
        it.Transform.Anchored = place;
    }

    /// <summary>Whoever comes into view in the midst of a step is drawn before its first late step.</summary>
    protected override void OnStart() => Join();

    protected override void OnLateFrame() => Join();

    /// <summary>People and panes go along with the body, which its springs also press and stretch.</summary>
    void Join()
    {
        if (Figure.PlaceOf("body") is not var (place, angle) || Figure.Skeleton!.Find("body") is not { } body)
            return;
        var size = new Vector3(new Vector2(body.M11, body.M12).Length(), new Vector2(body.M21, body.M22).Length(), 1);
        foreach (var part in new[] { cabin, outside })
        {
            part.Transform.Anchored = place;
            part.Transform.LocalAngle = angle;
            part.Transform.LocalScale = size;
        }
    }
}
