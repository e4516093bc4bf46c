using System.Numerics;

namespace Engine;

/// <summary>
/// The top of an interface: a rectangle that always fills the view of its camera and is measured in units of its own. So
/// interface objects have world positions too. A canvas inside another one keeps its place and size, and only gives its content
/// an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    Camera? camera;
    bool isOverlay;
    float referenceWidth = 2048;
    int? order;

    /// <summary>The camera that sees the canvas; the main camera when none is set.</summary>
    public Camera? Camera
    {
        get => camera.OrNone();
        set
        {
            camera = value;
            Fit();
            Redraw.RequestOrder();
        }
    }

    /// <summary>Lies above all cameras, in screen pixels, with (0, 0) at the lower left.</summary>
    public bool IsOverlay
    {
        get => isOverlay;
        set
        {
            isOverlay = value;
            Fit();
            Redraw.RequestOrder();
        }
    }

    /// <summary>Width of the canvas in its own units; the height follows from the screen's shape.</summary>
    public float ReferenceWidth
    {
        get => referenceWidth;
        set
        {
            referenceWidth = value;
            Fit();
        }
    }

    /// <summary>
    /// Gives the whole canvas one place among what its camera sees. Without it, everything on it is sorted with the rest.
    /// </summary>
    public int? Order
    {
        get => order;
        set
        {
            order = value;
            Redraw.RequestOrder();
        }
    }

    internal Camera SeenBy =>
        Outer is { } outer ? outer.SeenBy
        : isOverlay ? Camera.Overlay
        : Camera ?? (Object.IsLive ? Camera.Main : Camera.InTree(Object));

    Canvas? Outer => Object.Parent?.FindAbove<Canvas>();

    protected override void OnCreate() => Fit();

    protected override void OnEnable() => Fit();

    /// <summary>A camera has come or gone.</summary>
    internal static void FitAll()
    {
        foreach (var canvas in Scenes.FindAll<Canvas>())
            canvas.Fit();
    }

    /// <summary>Lays the canvas before its camera, which may have moved.</summary>
    internal void Fit()
    {
        if (Object == null! || Outer != null)
            return;
        var view = SeenBy;
        var transform = Transform;
        var size = new Vector2(referenceWidth, referenceWidth / Screen.Ratio);
        transform.AnchorMin = transform.AnchorMax = transform.Pivot = new(0.5f);
        transform.SizeDelta = size;
        transform.SetHeadroom(Screen.Beyond * referenceWidth / Screen.Width, passesOn: isOverlay);
        transform.UniformScale = view.ViewHeight / size.Y;
        transform.Position = view.CanvasCenter;
    }
}
