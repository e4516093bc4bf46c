using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Anything that shows in the scene. All kinds share one order: sorting layer, order, place in the tree.</summary>
public abstract class Graphic : Component, IFade
{
    Colour colour = Colour.White;
    string sortingLayer = SortingLayers.Default;
    int sortingOrder;
    SideLight? light;
    int changes;

    /// <summary>Multiplies what is drawn.</summary>
    public Colour Colour
    {
        get => colour;
        set => Set(ref colour, value);
    }

    public float Alpha
    {
        get => colour.A;
        set => Set(ref colour, colour with { A = value });
    }

    /// <summary>Pictures and figures can be lit from a side; null for the even light of day.</summary>
    public SideLight? Light
    {
        get => light;
        set => Set(ref light, value);
    }

    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            sortingLayer = value;
            Redraw.RequestOrder();
        }
    }

    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value)
                return;
            sortingOrder = value;
            Redraw.RequestOrder();
        }
    }

    /// <summary>Whether a finger on its rectangle hits it; transparency does not matter.</summary>
    public bool CatchesTouch { get; set; }

    /// <summary>
    /// Draws in own units with the pivot at (0, 0) and y pointing down. The colour's alpha does not yet hold that of the canvas
    /// groups above: use <see cref="Brush.Alpha"/>.
    /// </summary>
    protected internal abstract void Draw(SKCanvas canvas, in Brush brush);

    /// <summary>Whether a point in own units (y up) lies on it.</summary>
    protected internal virtual bool Covers(Vector2 point) => Transform.Rect.Contains(point);

    /// <summary>The own rectangle as Skia sees it, with y down.</summary>
    protected SKRect Area => ToSkia(Transform.Rect);

    protected internal static SKRect ToSkia(Box box) => new(box.Min.X, -box.Max.Y, box.Max.X, -box.Min.Y);

    /// <summary>Changes a visible property and asks for a new picture when it differs.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        ChangeLook();
    }

    protected void ChangeLook()
    {
        changes++;
        Redraw.Request();
    }

    /// <summary>
    /// Asks for a new picture because something moves by itself; not while that shows nowhere, as in a group that is faded out.
    /// </summary>
    protected void ShowMovement()
    {
        if (SeenIn == Drawing.Pictures)
            Redraw.Request();
    }

    /// <summary>The last picture of the screen on which it had a place.</summary>
    internal int SeenIn { get; set; }

    /// <summary>
    /// As long as this number stays, the graphic looks the same apart from its place and size. Null for what may look different
    /// in any frame.
    /// </summary>
    protected internal virtual long? Looks => null;

    /// <summary>
    /// The area that <see cref="Draw"/> may touch, as it measures itself; null for any area. Asked once before each drawing, so
    /// that a graphic can get ready here.
    /// </summary>
    protected internal virtual SKRect? Reach => null;

    /// <summary>
    /// An area that surely holds <see cref="Reach"/> and costs nothing to tell: what lies outside the screen by it is asked no
    /// further. Null when there is none.
    /// </summary>
    protected internal virtual SKRect? RoughReach => null;

    /// <summary>
    /// The parts that look different than when <see cref="Looks"/> was that number, as it measures itself; null when all may.
    /// </summary>
    protected internal virtual IEnumerable<SKRect>? ChangedSince(long looks) => null;

    /// <summary>How often <see cref="ChangeLook"/> was called, by <see cref="Set"/> too.</summary>
    protected int Changes => changes;

    /// <summary>Gives a likeness the look that all graphics share.</summary>
    protected T Like<T>(T copy) where T : Graphic
    {
        copy.colour = colour;
        copy.light = light;
        copy.sortingLayer = sortingLayer;
        copy.sortingOrder = sortingOrder;
        return copy;
    }
}
