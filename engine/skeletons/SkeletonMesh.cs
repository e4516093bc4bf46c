using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Gathers the parts of one figure as triangles and draws them in a single call.</summary>
sealed class SkeletonMesh
{
    const int BendingCells = 4;
    const int LimbCells = 16;

    // The part of a figure over which a light from the side goes from bright to dark.
    static readonly Vector2 Middle = new(0, -150);
    const float Reach = 120;

    readonly List<SKPoint> places = [];
    readonly List<SKPoint> sources = [];
    readonly List<SKColor> colours = [];
    readonly List<ushort> corners = [];
    SKPoint[] placeArray = [];
    SKPoint[] sourceArray = [];
    SKColor[] colourArray = [];
    ushort[] cornerArray = [];

    public SideLight? Light { get; set; }

    public SKRect Bounds => Matrices.BoundsOf(CollectionsMarshal.AsSpan(places));

    public void Clear()
    {
        places.Clear();
        sources.Clear();
        colours.Clear();
        corners.Clear();
    }

    /// <summary>
    /// Tells where a point of a picture goes. A structure instead of a function: figures are drawn in each frame.
    /// </summary>
    interface IBend
    {
        Vector2 Place(Vector2 point);
    }

    readonly record struct Stiff(Matrix3x2 Matrix) : IBend
    {
        public Vector2 Place(Vector2 point) => Vector2.Transform(point, Matrix);
    }

    readonly record struct Bending(Vector2 From, Vector2 To, Vector2 Axis, Matrix3x2 First, Matrix3x2 Second) : IBend
    {
        public Vector2 Place(Vector2 point)
        {
            var share = Math.Clamp(Vector2.Dot(point - From, Axis), 0, 1);
            share = share * share * (3 - 2 * share);
            return Vector2.Lerp(Vector2.Transform(point - From, First), Vector2.Transform(point - To, Second), share);
        }
    }

    readonly record struct Limb(Vector2 Joint, float Length, Vector2 Begin, Vector2 Middle, Vector2 End) : IBend
    {
        public Vector2 Place(Vector2 point)
        {
            var along = (point.Y - Joint.Y) / Length;
            var t = Math.Clamp(along, 0, 1);
            var direction = Vector2.Lerp(Middle - Begin, End - Middle, t);
            direction = Vector2.Normalize(direction.LengthSquared() > 1e-4f ? direction : End == Begin ? Vector2.UnitY
                : End - Begin);
            var place = Vector2.Lerp(Vector2.Lerp(Begin, Middle, t), Vector2.Lerp(Middle, End, t), t);
            return place + direction * ((along - t) * Length) + new Vector2(direction.Y, -direction.X) * (point.X - Joint.X);
        }
    }

    public void AddStiff(SkeletonData.Picture picture, SKColor colour, Matrix3x2 matrix) =>
        AddGrid(picture, colour, 1, 1, new Stiff(matrix));

    /// <summary>
    /// Bends a picture between two joints: what lies at the first follows the first bone, what lies at the second the second.
    /// </summary>
    public void AddBending(
        SkeletonData.Picture picture, SKColor colour, Vector2 from, Vector2 to, Matrix3x2 first, Matrix3x2 second)
    {
        var axis = (to - from) / (to - from).LengthSquared();
        // Along an upright body nothing changes from left to right.
        AddGrid(picture, colour, from.X == to.X ? 1 : BendingCells, BendingCells, new Bending(from, to, axis, first, second));
    }

    /// <summary>Lays a picture that hangs straight down from its joint along a curve between two points.</summary>
    public void AddLimb(
        SkeletonData.Picture picture, SKColor colour, Vector2 joint, float length, float bow, Vector2 begin, Vector2 end)
    {
        var span = end - begin;
        var distance = MathF.Max(span.Length(), 1);
        // Elbows and knees point to the limb's own side and a little down. Where that is along the limb, it stays straight,
        // so that it never flips over.
        var side = new Vector2(span.Y, -span.X) / distance;
        var slack = MathF.Max(0, length - distance);
        var height = MathF.Sqrt(0.375f * distance * slack + 0.1f * slack * slack); // of a flat arc as long as the limb
        height *= Math.Clamp(2.5f * Vector2.Dot(side, new(bow, 0.35f * MathF.Abs(bow))), -1, 1);
        var middle = (begin + end) / 2 + side * (2 * height);
        AddGrid(picture, colour, 1, LimbCells, new Limb(joint, length, begin, middle, end));
    }

    void AddGrid<TBend>(SkeletonData.Picture picture, SKColor colour, int across, int down, TBend bend)
        where TBend : struct, IBend
    {
        var first = places.Count;
        for (var row = 0; row <= down; row++)
            for (var column = 0; column <= across; column++)
            {
                var (u, v) = ((float)column / across, (float)row / down);
                var (from, size) = (picture.Place.Location, picture.Place.Size);
                var place = bend.Place(new(from.X + u * size.Width, from.Y + v * size.Height));
                places.Add(new(place.X, place.Y));
                sources.Add(new(picture.Source.Left + u * picture.Source.Width, picture.Source.Top + v * picture.Source.Height));
                colours.Add(Light is { } light ? Lit(colour, light.At((place - Middle) / Reach)) : colour);
            }

        for (var row = 0; row < down; row++)
            for (var column = 0; column < across; column++)
            {
                var corner = (ushort)(first + row * (across + 1) + column);
                var below = (ushort)(corner + across + 1);
                ReadOnlySpan<ushort> cell =
                    [corner, (ushort)(corner + 1), below, (ushort)(corner + 1), below, (ushort)(below + 1)];
                corners.AddRange(cell);
            }
    }

    static SKColor Lit(SKColor colour, Colour light) => new((byte)(colour.Red * light.R), (byte)(colour.Green * light.G),
        (byte)(colour.Blue * light.B), colour.Alpha);

    public void Draw(SKCanvas canvas, SKShader atlas)
    {
        if (places.Count == 0)
            return;
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, Fill(ref placeArray, places),
            Fill(ref sourceArray, sources), Fill(ref colourArray, colours), Fill(ref cornerArray, corners));
        using var paint = new SKPaint { Shader = atlas, IsAntialias = false };
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    static T[] Fill<T>(ref T[] array, List<T> list)
    {
        if (array.Length != list.Count)
            array = new T[list.Count];
        list.CopyTo(array);
        return array;
    }
}
