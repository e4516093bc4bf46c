using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// The shadow of a thing on what it stands on: <c>jar.Picture("…").With&lt;ContactShadow&gt;()</c>. It falls away and fades while
/// the picture, or the object around it, is in a finger's hold or on its way up or down. It is back once that rests, unless it
/// has another parent by then, or a <see cref="DropTarget"/> has taken it.
/// </summary>
public sealed class ContactShadow : Component
{
    const float LiftSeconds = 0.15f;

    /// <summary>What moves less than that from one step to the next stands still.</summary>
    const float Still = 0.1f;

    /// <summary>From a flat thing to its shadow, on a screen 2048 units wide; the light comes from the upper left.</summary>
    static readonly Vector2 Away = new(4, -7);

    /// <summary>So much further away it is when it is gone.</summary>
    const float Farthest = 4;

    static readonly Colour Dark = "#3a2b3338";

    Image picture = null!;
    SceneObject? home;
    Vector3 place;
    float nearness;

    /// <summary>
    /// The thing lies on a table, or hangs on a wall: its whole shape casts the shadow, and not only its lowest edge.
    /// </summary>
    public bool IsFlat;

    protected override void OnEnable()
    {
        picture = Get<Image>()!;
        (home, place) = (Object.Parent, Place);
        nearness = IsTaken ? 0 : 1;
        Show();
    }

    protected override void OnAnimate(float seconds)
    {
        var before = place;
        place = Place;
        var isLifted = MathF.Abs(place.Y - before.Y) > Still || IsDragged(Object) && !IsTurned || IsDragged(Object.Parent!);
        if (nearness == 1 && !isLifted)
        {
            home = Object.Parent;
            // It may be turned where it lies.
            Show();
            return;
        }
        var lands = !isLifted && Vector3.Distance(place, before) <= Still && Object.Parent == home && !IsTaken;
        if (nearness == 0 && !lands)
            return;
        nearness = Math.Clamp(nearness + (lands ? seconds : -seconds) / LiftSeconds, 0, 1);
        Show();
    }

    protected override void OnDisable() => (picture.NearGround, picture.Shadow) = (0, default);

    Vector3 Place => Transform.LocalPosition + Object.Parent!.Transform.LocalPosition;

    static bool IsDragged(SceneObject it) => Input.FingerDragging(it) != null;

    /// <summary>A finger that goes round in a bowl, or turns a dial, lifts nothing.</summary>
    bool IsTurned => Get<CircleDrag>() != null;

    bool IsTaken => (Get<DragOnto>() ?? Object.Parent!.Get<DragOnto>()) is { Enabled: false };

    void Show()
    {
        if (!IsFlat)
        {
            picture.NearGround = nearness;
            return;
        }
        // However the thing is turned or mirrored.
        var canvas = TopCanvas.Of(Object)!.Transform;
        var away = Away * canvas.Width / 2048 * float.Lerp(Farthest, 1, nearness);
        var own = Transform.ToLocal(Transform.Position + canvas.ToWorld(away) - canvas.Position);
        (picture.Shadow, picture.ShadowColour) = (new(own.X, own.Y), Dark.Fade(nearness));
    }
}
