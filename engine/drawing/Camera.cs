using System.Numerics;

namespace Engine;

/// <summary>A view of the world. Cameras draw one after the other, each what it sees.</summary>
public sealed class Camera : Component
{
    // In drawing order. Replaced as a whole, since a scene that is built in the background may be reading it.
    static Camera[] living = [];
    static long births;

    float halfHeight = 5;
    float fieldOfView;
    float horizon;
    int order;
    Colour? background = Colour.Black;
    uint sees = uint.MaxValue;
    long born;
    Texture? lastPicture;

    /// <summary>Sees overlay canvases, one unit for one screen pixel, above all other cameras.</summary>
    internal static Camera Overlay { get; private set; } = MakeFixed(Screen.Size / 2, Screen.Height / 2f);

    // Answers places while no scene has a camera.
    static Camera Default { get; set; } = MakeFixed(Vector2.Zero, 5);

    /// <summary>
    /// The first living camera in drawing order; never null, so that a scene can be built and asked before its camera lives.
    /// </summary>
    public static Camera Main
    {
        get
        {
            foreach (var camera in living)
            {
                if (camera.IsRunning && camera.IsMain)
                    return camera;
            }
            return Default;
        }
    }

    /// <summary>The camera that shows an object: that of its canvas, else the first one that sees its layer.</summary>
    public static Camera Showing(SceneObject it)
    {
        if (it.FindAbove<Canvas>() is { } canvas)
            return canvas.SeenBy;
        foreach (var camera in InOrder)
        {
            if (camera.IsRunning && !camera.Target.Exists() && (camera.sees >> it.Layer & 1) != 0)
                return camera;
        }
        return Main;
    }

    /// <summary>Switch it off for cameras that serve another purpose, such as drawing into a texture.</summary>
    public bool IsMain { get; set; } = true;

    /// <summary>Half the height of the view in world units.</summary>
    public float HalfHeight
    {
        get => halfHeight;
        set
        {
            halfHeight = value;
            Redraw.Request();
        }
    }

    /// <summary>Opening angle from bottom to top in degrees for a view in depth along z; 0 for a flat view.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set
        {
            fieldOfView = value;
            Redraw.Request();
        }
    }

    /// <summary>
    /// How far above the middle of a view in depth all lines meet, in half heights of the view: with 0.4, a road stays in sight
    /// above a dashboard.
    /// </summary>
    public float Horizon
    {
        get => horizon;
        set
        {
            horizon = value;
            Redraw.Request();
        }
    }

    /// <summary>Cameras with a higher order draw later, on top.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (Created)
                living = Sorted(living);
            Redraw.Request();
        }
    }

    /// <summary>Fills the view before drawing; null leaves what earlier cameras drew.</summary>
    public Colour? Background
    {
        get => background;
        set
        {
            background = value;
            Redraw.Request();
        }
    }

    /// <summary>
    /// The picture that the camera showed when this was switched on stays behind all that it draws from then on, in place of the
    /// background: what is switched off meanwhile does not vanish from the screen.
    /// </summary>
    public bool KeepsPicture
    {
        get => lastPicture != null;
        set
        {
            if (value == KeepsPicture)
                return;
            var picture = value ? Drawing.Photograph(this) : null;
            lastPicture?.Destroy();
            lastPicture = picture;
            Redraw.Request();
        }
    }

    internal Texture? LastPicture => lastPicture;

    /// <summary>Bit n stands for layer n; all layers at first.</summary>
    public uint Sees
    {
        get => sees;
        set
        {
            sees = value;
            Redraw.RequestOrder();
        }
    }

    /// <summary>Draws into this picture, whenever anything changes, instead of onto the screen.</summary>
    public Texture? Target { get; set; }

    public float ViewHeight => halfHeight * 2;

    public float ViewWidth => ViewHeight * Ratio;

    internal Vector3 Center => Object == null! ? fixedCenter : Transform.Position;

    // In a view in depth, a canvas lies where the flat measure and the perspective meet.
    internal Vector3 CanvasCenter => fieldOfView <= 0
        ? Center with { Z = 0 }
        : Center + new Vector3(0, -horizon * halfHeight, halfHeight / MathF.Tan(float.DegreesToRadians(fieldOfView) / 2));

    Vector3 fixedCenter;

    float Ratio => Target.Exists() ? (float)Target.Width / Target.Height : Screen.Ratio;

    internal Vector2 Pixels => Target.Exists() ? new(Target.Width, Target.Height) : Screen.Size;

    internal static ReadOnlySpan<Camera> InOrder => living;

    /// <summary>The camera of a tree that does not live yet, for canvases that are built with it.</summary>
    internal static Camera InTree(SceneObject part)
    {
        while (part.Parent != null)
            part = part.Parent;
        return part.FindAll<Camera>(inactive: true).Find(camera => camera.IsMain) ?? Default;
    }

    /// <summary>Where a place of the world shows, in screen pixels from the lower left.</summary>
    public Vector2 ToScreen(Vector3 place)
    {
        var seen = Vector4.Transform(new Vector4(place, 1), View);
        return seen.W == 0 ? default : new(seen.X / seen.W, Pixels.Y - seen.Y / seen.W);
    }

    /// <summary>The place of the world under a screen point, on the plane at that depth (z).</summary>
    public Vector3 ToWorld(Vector2 screenPoint, float depth = 0)
    {
        var pixels = Pixels;
        var share = (screenPoint / pixels - new Vector2(0.5f)) * new Vector2(Ratio, 1) * 2;
        if (fieldOfView > 0)
            share.Y -= horizon;
        var center = Center;
        var half = fieldOfView <= 0 ? halfHeight : MathF.Tan(float.DegreesToRadians(fieldOfView) / 2) * (depth - center.Z);
        return new(center.X + share.X * half, center.Y + share.Y * half, depth);
    }

    /// <summary>Where the look through a screen point begins, and its direction into the depth.</summary>
    public (Vector3 From, Vector3 Direction) RayThrough(Vector2 screenPoint)
    {
        var center = Center;
        if (fieldOfView <= 0)
            return (ToWorld(screenPoint, center.Z), Vector3.UnitZ);
        return (center, Vector3.Normalize(ToWorld(screenPoint, center.Z + 1) - center));
    }

    /// <summary>Place in the view from (0, 0) lower left to (1, 1).</summary>
    public Vector2 ToView(Vector3 place) => ToScreen(place) / Pixels;

    /// <summary>From the world to pixels of the view with y down; divide by w.</summary>
    internal Matrix4x4 View
    {
        get
        {
            var pixels = Pixels;
            var center = Center;
            var matrix = Matrix4x4.CreateTranslation(-center);
            var toPixels = Matrix4x4.CreateScale(pixels.Y / 2, -pixels.Y / 2, 1);
            if (fieldOfView <= 0)
            {
                matrix *= Matrix4x4.CreateScale(1 / halfHeight, 1 / halfHeight, 1) * toPixels;
                matrix *= Matrix4x4.CreateTranslation(pixels.X / 2, pixels.Y / 2, 0);
                return matrix;
            }
            var focus = 1 / MathF.Tan(float.DegreesToRadians(fieldOfView) / 2);
            // w becomes the distance, so that x and y shrink with it.
            var project = new Matrix4x4(
                focus * pixels.Y / 2, 0, 0, 0,
                0, -focus * pixels.Y / 2, 0, 0,
                pixels.X / 2, pixels.Y / 2 * (1 - horizon), 1, 1,
                0, 0, 0, 0);
            return matrix * project;
        }
    }

    protected override void OnCreate()
    {
        born = ++births;
        living = Sorted([.. living, this]);
    }

    protected override void OnEnable() => Canvas.FitAll();

    protected override void OnDisable() => Canvas.FitAll();

    protected override void OnDestroy()
    {
        living = [.. living.Where(camera => camera != this)];
        lastPicture?.Destroy();
    }

    internal static void Reset()
    {
        living = [];
        Overlay = MakeFixed(Screen.Size / 2, Screen.Height / 2f);
        Default = MakeFixed(Vector2.Zero, 5);
    }

    static Camera[] Sorted(Camera[] cameras) => [.. cameras.OrderBy(camera => camera.order).ThenBy(camera => camera.born)];

    static Camera MakeFixed(Vector2 center, float halfHeight) =>
        new() { fixedCenter = new(center, 0), halfHeight = halfHeight, background = null };
}
