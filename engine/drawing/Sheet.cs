using SkiaSharp;

namespace Engine;

/// <summary>
/// A sheet of paper that shows a picture and rolls away to the left, as a page of a book does. Flat, it covers its rectangle
/// exactly; a higher picture reaches as far above it as below.
/// </summary>
public sealed class Sheet : Graphic
{
    // How far the roll leans, so that the lower corner lifts first.
    const float Lean = 0.16f;

    // Parts of the sheet's width.
    const float RollRadius = 0.06f;
    const float ShadowReach = 0.05f;

    /// <summary>Bands in a quarter of the roll.</summary>
    const int Steps = 12;

    readonly Bands bands = new();
    Texture? front;
    float turn;

    /// <summary>What the sheet shows; usually a picture of the screen.</summary>
    public Texture? Front
    {
        get => front;
        set => Set(ref front, value);
    }

    /// <summary>The colour of its other side.</summary>
    public Colour Back { get; set; } = "#f7f1e3";

    /// <summary>What is printed on its other side, as large as the sheet.</summary>
    public Texture? BackPicture { get; set; }

    /// <summary>0 flat, 1 rolled away.</summary>
    public float Turn
    {
        get => turn;
        set => Set(ref turn, value);
    }

    protected internal override long? Looks => (long)Changes << 32 | (uint)(front?.Changes ?? 0);

    protected internal override SKRect? Reach => Whole;

    /// <summary>As far as the page below goes on in a taller window.</summary>
    SKRect Whole => SKRect.Inflate(Area, 0, Screen.Beyond * Transform.Width / Screen.Width);

    /// <summary>Where a picture lies on the flat sheet.</summary>
    static SKRect PlaceOf(Texture picture, SKRect area) =>
        SKRect.Inflate(area, 0, (area.Width * picture.Height / picture.Width - area.Height) / 2);

    static SKShaderTileMode Beyond => Screen.Beyond > 0 ? SKShaderTileMode.Clamp : SKShaderTileMode.Decal;

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (!front.Exists() || turn >= 1)
            return;
        var area = Area;
        if (turn <= 0)
        {
            canvas.DrawImage(front.Image, PlaceOf(front, area), Paints.Smooth);
            return;
        }
        canvas.Save();
        canvas.ClipRect(Whole);
        canvas.Translate(area.Left, area.Top);
        canvas.RotateRadians(Lean);
        DrawRoll(canvas, area.Width, area.Height, front);
        canvas.Restore();
    }

    /// <summary>
    /// Seen along the way of the roll: x runs across it, from the upper left corner of the sheet to the lower right one.
    /// </summary>
    void DrawRoll(SKCanvas canvas, float width, float height, Texture picture)
    {
        var (sin, cos) = MathF.SinCos(Lean);
        var place = PlaceOf(picture, new(0, 0, width, height));
        var (near, far) = (place.Top * sin, width * cos + place.Bottom * sin);
        var radius = width * RollRadius;
        var edge = far + (-radius * 1.2f - far) * turn;
        bands.Begin(-width * sin - height, height * cos + height,
            SKMatrix.CreateScale(picture.Width / place.Width, picture.Height / place.Height)
                .PreConcat(SKMatrix.CreateTranslation(0, -place.Top)).PreConcat(SKMatrix.CreateRotation(Lean)));

        // What still lies flat, and the side of the roll that shows the picture.
        using var printed = picture.Image.ToShader(SKShaderTileMode.Decal, Beyond, Paints.Smooth);
        bands.Add(near, edge, near, edge, SKColors.White, SKColors.White);
        for (var i = 0; i < Steps; i++)
            Bend(i);
        bands.Draw(canvas, printed);

        // The roll's shadow on what it uncovers.
        bands.Add(edge + radius, edge + radius + width * ShadowReach, 0, 0,
            SKColors.Black.WithAlpha(64), SKColors.Black.WithAlpha(0));
        bands.Draw(canvas, null);

        // The other side.
        using var paper = BackPicture is not { } back ? SKShader.CreateColor((SKColor)Back)
            : back.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paints.Smooth,
                SKMatrix.CreateScale((float)picture.Width / back.Width, (float)picture.Height / back.Height));
        using var blank = SKShader.CreateCompose(printed, paper, SKBlendMode.SrcIn);
        for (var i = Steps; i < Steps * 2; i++)
            Bend(i);
        var rolled = edge + MathF.PI * radius;
        if (far > rolled)
            bands.Add(edge, edge - (far - rolled), rolled, far, Grey(0.93f), SKColors.White);
        bands.Draw(canvas, blank);

        void Bend(int step)
        {
            var (from, to) = (MathF.PI / 2 * step / Steps, MathF.PI / 2 * (step + 1) / Steps);
            bands.Add(edge + radius * MathF.Sin(from), edge + radius * MathF.Sin(to), edge + radius * from, edge + radius * to,
                Grey(LightAt(from)), Grey(LightAt(to)));
        }
    }

    /// <summary>The roll is darkest where it turns its back.</summary>
    static float LightAt(float angle) => angle < MathF.PI / 2 ? 1 - 0.35f * MathF.Sin(angle) : 0.72f - 0.21f * MathF.Cos(angle);

    static SKColor Grey(float light)
    {
        var tone = (byte)(255 * light);
        return new(tone, tone, tone);
    }

    /// <summary>Upright bands side by side, each with a stretch of the picture and a light that changes across it.</summary>
    sealed class Bands
    {
        readonly List<SKPoint> places = [];
        readonly List<SKPoint> sources = [];
        readonly List<SKColor> colours = [];
        float top;
        float bottom;
        SKMatrix toPicture;

        /// <param name="top">Of all bands.</param>
        /// <param name="bottom">Of all bands.</param>
        /// <param name="toPicture">From places on the flat sheet to pixels of its picture.</param>
        public void Begin(float top, float bottom, SKMatrix toPicture) =>
            (this.top, this.bottom, this.toPicture) = (top, bottom, toPicture);

        /// <summary>Shows what lies between two places of the flat sheet between two others.</summary>
        public void Add(float from, float to, float sourceFrom, float sourceTo, SKColor colourFrom, SKColor colourTo)
        {
            Corner(from, top, sourceFrom, colourFrom);
            Corner(to, top, sourceTo, colourTo);
            Corner(to, bottom, sourceTo, colourTo);
            Corner(from, top, sourceFrom, colourFrom);
            Corner(to, bottom, sourceTo, colourTo);
            Corner(from, bottom, sourceFrom, colourFrom);
        }

        /// <summary>Draws all bands that were added since the last time; without a picture in their colours alone.</summary>
        public void Draw(SKCanvas canvas, SKShader? picture)
        {
            using var paint = new SKPaint { Shader = picture };
            canvas.DrawVertices(SKVertexMode.Triangles, [.. places], picture == null ? null : [.. sources], [.. colours],
                picture == null ? SKBlendMode.Dst : SKBlendMode.Modulate, null, paint);
            places.Clear();
            sources.Clear();
            colours.Clear();
        }

        void Corner(float x, float y, float source, SKColor colour)
        {
            places.Add(new(x, y));
            sources.Add(toPicture.MapPoint(source, y));
            colours.Add(colour);
        }
    }
}
