using System.Numerics;

namespace Engine;

/// <summary>
/// Place, turn, scale and size of an object. Every object is a rectangle hung on its parent's: size = anchor span + size
/// delta; plain objects have size zero. Values are right whenever they are read, also on inactive objects and in layout groups.
/// Angles are in degrees, y points up.
/// </summary>
public sealed class Transform(SceneObject owner)
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 anchored;
    Vector2 sizeDelta;
    float depth;
    Vector3 euler;
    Vector3 scale = Vector3.One;

    Vector2 squeeze = Vector2.One;
    float sway;

    // Read from here up; while not stale, everything above is up to date and arranged as well.
    Vector2 size;
    Vector2 anchorPoint;
    Matrix4x4 world;
    bool stale = true;

    float headroom;
    bool passesHeadroomOn;

    IArrange? arrange;
    bool hasFits;
    bool arrangeDue;
    bool arranging;

    public SceneObject Object { get; } = owner;

    public Transform? Parent => Object.Parent?.Transform;

    // The rectangle

    /// <summary>Where in the parent the lower left corner hangs, from (0, 0) lower left to (1, 1) upper right.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value, arranges: true);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value, arranges: true);
    }

    /// <summary>The point of the rectangle that its place names and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value, arranges: true);
    }

    /// <summary>Place of the pivot as seen from the anchors, in the parent's units.</summary>
    public Vector2 Anchored
    {
        get
        {
            Update();
            return anchored;
        }
        set
        {
            Update();
            Change(ref anchored, value, arranges: false);
        }
    }

    public float AnchoredX
    {
        get => Anchored.X;
        set => Anchored = new(value, Anchored.Y);
    }

    public float AnchoredY
    {
        get => Anchored.Y;
        set => Anchored = new(Anchored.X, value);
    }

    /// <summary>What the size adds to the span between the anchors; the size itself when these meet in a point.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            Update();
            return hasFits ? size - ParentSize * (anchorMax - anchorMin) : sizeDelta;
        }
        set => Change(ref sizeDelta, value, arranges: true);
    }

    /// <summary>The real size in own units. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Update();
            return size;
        }
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>Distance of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => Anchored - SizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            Anchored = value + SizeDelta * pivot;
        }
    }

    /// <summary>Distance of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => Anchored + SizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            Anchored = min + SizeDelta * pivot;
        }
    }

    /// <summary>The rectangle in own units, with the pivot at (0, 0).</summary>
    public Box Rect
    {
        get
        {
            var own = Size;
            return new(-own * pivot, own);
        }
    }

    // Place, turn, scale

    public Vector3 LocalPosition
    {
        get
        {
            Update();
            return new(anchorPoint + anchored, depth);
        }
        set
        {
            Update();
            if (depth != value.Z)
            {
                depth = value.Z;
                Invalidate();
                Update();
            }
            Change(ref anchored, new Vector2(value.X, value.Y) - anchorPoint, arranges: false);
        }
    }

    public float LocalX
    {
        get => LocalPosition.X;
        set => LocalPosition = LocalPosition with { X = value };
    }

    public float LocalY
    {
        get => LocalPosition.Y;
        set => LocalPosition = LocalPosition with { Y = value };
    }

    /// <summary>Place of the pivot in the world.</summary>
    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public float X
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float Y
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>Turn about the x, y and z axis, each read back from 0 to 360.</summary>
    public Vector3 LocalEuler
    {
        get => euler;
        set => Change(ref euler, new(Wrap(value.X), Wrap(value.Y), Wrap(value.Z)));
    }

    /// <summary>Turn in the picture's plane, against the clock.</summary>
    public float LocalAngle
    {
        get => euler.Z;
        set => LocalEuler = euler with { Z = value };
    }

    /// <summary>Turn in the picture's plane as seen in the world.</summary>
    public float Angle
    {
        get => Wrap(Turned.Angle);
        set => LocalAngle = AngleInParent(value);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set => Change(ref scale, value);
    }

    /// <summary>Sets the scale in all three directions; reads the one in x.</summary>
    public float UniformScale
    {
        get => scale.X;
        set => LocalScale = new(value);
    }

    /// <summary>
    /// A passing scale on top of the real one, for what answers a finger: whoever reads or tweens the scale never meets it.
    /// Several effects may squeeze one object, each by a factor that it takes back.
    /// </summary>
    public Vector2 Squeeze
    {
        get => squeeze;
        set => Change(ref squeeze, value, arranges: false);
    }

    /// <summary>
    /// A passing turn on top of the real one, in degrees against the clock, to be used like <see cref="Squeeze"/>.
    /// </summary>
    public float Sway
    {
        get => sway;
        set
        {
            if (sway == value)
                return;
            sway = value;
            Invalidate();
        }
    }

    /// <summary>Product of all scales from here up; negative where the object is seen mirrored.</summary>
    public Vector3 WorldScale => Parent == null ? scale : scale * Parent.WorldScale;

    /// <summary>The direction of the object's own y axis in the world.</summary>
    public Vector2 Up
    {
        get
        {
            var matrix = Matrix;
            var up = new Vector2(matrix.M21, matrix.M22);
            return up == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(up);
        }
        set => Angle = float.RadiansToDegrees(MathF.Atan2(value.Y, value.X)) - 90;
    }

    /// <summary>From own coordinates into the world.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            Update();
            return world;
        }
    }

    public Vector3 ToWorld(Vector2 own) => Vector3.Transform(new Vector3(own, 0), Matrix);

    public Vector3 ToWorld(Vector3 own) => Vector3.Transform(own, Matrix);

    /// <summary>A place of the world in own coordinates. A flat axis (scale 0) does no harm.</summary>
    public Vector3 ToLocal(Vector3 place)
    {
        var matrix = Matrix;
        if (Matrix4x4.Invert(matrix, out var inverse))
            return Vector3.Transform(place, inverse);
        // Flat in z: only the plane counts.
        matrix.M31 = matrix.M32 = 0;
        matrix.M33 = 1;
        return Matrix4x4.Invert(matrix, out inverse) ? Vector3.Transform(place, inverse) with { Z = 0 } : Vector3.Zero;
    }

    /// <summary>
    /// A screen point in own coordinates, as seen through the camera that shows the object or through a given one.
    /// </summary>
    public Vector2 FromScreen(Vector2 screenPoint, Camera? camera = null)
    {
        var own = ToLocal((camera ?? Camera.Showing(Object)).ToWorld(screenPoint, Matrix.M43));
        return new(own.X, own.Y);
    }

    /// <summary>Whether the rectangle lies under a screen point.</summary>
    public bool IsUnder(Vector2 screenPoint, Camera? camera = null) => Rect.Contains(FromScreen(screenPoint, camera));

    /// <summary>The middle of the rectangle in the world, wherever the pivot is.</summary>
    public Vector3 WorldCenter => ToWorld(Rect.Center);

    /// <summary>Corners in the world: lower left, upper left, upper right, lower right.</summary>
    public (Vector3 LowerLeft, Vector3 UpperLeft, Vector3 UpperRight, Vector3 LowerRight) WorldCorners
    {
        get
        {
            var rect = Rect;
            return (ToWorld(rect.Min), ToWorld(new Vector2(rect.Min.X, rect.Max.Y)), ToWorld(rect.Max),
                ToWorld(new Vector2(rect.Max.X, rect.Min.Y)));
        }
    }

    /// <summary>
    /// The upright rectangle in the world that spans from the lower left corner by size and scale; turns are ignored.
    /// </summary>
    public Box WorldRect
    {
        get
        {
            var corner = ToWorld(Rect.Min);
            var own = Size * new Vector2(WorldScale.X, WorldScale.Y);
            return new(new(corner.X, corner.Y), own);
        }
    }

    // Arranging

    /// <summary>
    /// Something that decides places or sizes here has changed: a layout group on this object places its children anew before
    /// they are next read, and fitters choose its size again.
    /// </summary>
    public void ArrangeAgain()
    {
        if (arranging)
            return;
        if (!arrangeDue && IsArranging)
        {
            arrangeDue = true;
            InvalidateChildren();
        }
        if (hasFits)
        {
            Invalidate();
            Parent?.ArrangeAgain();
        }
        Redraw.Request();
    }

    /// <summary>How far above an interface the window's edge lies. What hangs in its upper corners hangs there.</summary>
    /// <param name="passesOn">What hangs in the corners of a child that fills it does so too.</param>
    internal void SetHeadroom(float value, bool passesOn)
    {
        passesHeadroomOn = passesOn;
        if (headroom == value)
            return;
        headroom = value;
        Invalidate();
    }

    /// <summary>The size that the object has by itself, whatever its parent's is: what layout groups go by.</summary>
    internal Vector2 OwnSize => Fitted(sizeDelta, Vector2.Zero);

    /// <summary>Puts the children where a layout group wants them, in case it is about to stop.</summary>
    internal void Settle() => UpdateAndArrange();

    internal void Adopt(Component component)
    {
        arrange = component as IArrange ?? arrange;
        hasFits |= component is IFit;
        ArrangeAgain();
    }

    internal readonly record struct WorldPlacement(Vector3 Position, float Angle, Vector3 Scale, Vector3 Tilt);

    /// <summary>What a change of parent keeps: place, turn, and scale with its mirroring.</summary>
    internal WorldPlacement Placement
    {
        get
        {
            var (angle, whole) = Turned;
            return new(Matrix.Translation, angle, whole, euler with { Z = 0 });
        }
        set
        {
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Divide(value.Scale.X, above.X), Divide(value.Scale.Y, above.Y), Divide(value.Scale.Z, above.Z));
            LocalEuler = value.Tilt with { Z = AngleInParent(value.Angle) };
            Position = value.Position;
        }
    }

    // Turn and scale from here up. Inside a mirrored parent the clock runs backwards.
    (float Angle, Vector3 Scale) Turned
    {
        get
        {
            if (Parent == null)
                return (euler.Z, scale);
            var (angle, above) = Parent.Turned;
            return (IsMirrored(above) ? angle - euler.Z : angle + euler.Z, scale * above);
        }
    }

    float AngleInParent(float angle)
    {
        if (Parent == null)
            return angle;
        var (above, scale) = Parent.Turned;
        return IsMirrored(scale) ? above - angle : angle - above;
    }

    static bool IsMirrored(Vector3 scale) => scale.X * scale.Y < 0;

    internal void Invalidate()
    {
        if (stale)
            return;
        stale = true;
        Redraw.Request();
        InvalidateChildren();
    }

    void InvalidateChildren()
    {
        // No foreach: over the list as others see it, each would make garbage.
        for (var i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Transform.Invalidate();
    }

    float HeadroomOfCorners =>
        Parent is { passesHeadroomOn: true } parent && size == parent.size ? parent.headroom : headroom;

    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    void Update()
    {
        if (!stale)
            return;
        var parent = Parent;
        parent?.UpdateAndArrange();
        // A group above may have read this object while it arranged.
        if (!stale)
            return;

        var parentSize = parent?.size ?? Vector2.Zero;
        var before = size;
        size = Fitted(parentSize * (anchorMax - anchorMin) + sizeDelta, parentSize);
        anchorPoint = parentSize * (Vector2.Lerp(anchorMin, anchorMax, pivot) - (parent?.pivot ?? Vector2.Zero));
        if (anchorMin == anchorMax && anchorMin is { X: 0 or 1, Y: 1 })
            anchorPoint.Y += parent?.HeadroomOfCorners ?? 0;

        var local = Matrix4x4.CreateScale(scale.X * squeeze.X, scale.Y * squeeze.Y, scale.Z);
        if (euler.X != 0 || euler.Y != 0)
            local *= Matrix4x4.CreateRotationX(float.DegreesToRadians(euler.X))
                * Matrix4x4.CreateRotationY(float.DegreesToRadians(euler.Y));
        if (euler.Z + sway != 0)
            local *= Matrix4x4.CreateRotationZ(float.DegreesToRadians(euler.Z + sway));
        local.Translation = new(anchorPoint + anchored, depth);
        world = parent == null ? local : local * parent.world;
        stale = false;
        if (size != before && IsArranging)
            arrangeDue = true;
    }

    void UpdateAndArrange()
    {
        Update();
        if (!arrangeDue || arranging || !IsArranging)
            return;
        arrangeDue = false;
        arranging = true;
        try
        {
            arrange!.Arrange();
        }
        finally
        {
            arranging = false;
        }
    }

    bool IsArranging => arrange is { Enabled: true, IsDestroyed: false };

    Vector2 Fitted(Vector2 wanted, Vector2 parentSize)
    {
        if (!hasFits)
            return wanted;
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is IFit { Enabled: true, IsDestroyed: false } fit)
                wanted = fit.Fit(wanted, parentSize);
        }
        return wanted;
    }

    void Change(ref Vector2 field, Vector2 value, bool arranges)
    {
        if (field == value)
            return;
        field = value;
        Invalidate();
        if (arranges)
            Parent?.ArrangeAgain();
    }

    void Change(ref Vector3 field, Vector3 value)
    {
        if (field == value)
            return;
        field = value;
        Invalidate();
    }

    static float Wrap(float angle)
    {
        angle %= 360;
        return angle < 0 ? angle + 360 : angle;
    }

    static float Divide(float value, float by) => by == 0 ? value : value / by;
}
