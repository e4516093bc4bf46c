/*
 * Simulates short-lived pictures and draws them as one batch. Play emits the burst; after that
 * OnAnimate drives Advance, which ages and moves what flies, drops what has outlived its life and
 * emits new ones. Reading Reach lays the particles out in the batch and notes where they lie for
 * ChangedSince. Draw only paints that batch, so Reach must be read first. Places and speeds are in
 * the object's own space, or in the world's if the look says StaysBehind.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Many small pictures that fly by themselves: stars, bubbles, snow. They start when their object is switched on and take one
/// place in the drawing order, so they can fly between pictures.
/// </summary>
public sealed class Particles : Graphic
{
    const float Warming = 0.1f;
    const float SwaysPerSecond = 0.35f;

    // A few that fly far apart are drawn each for itself; more would cover most of their area anyway.
    const int MostParts = 24;

    struct Particle
    {
        public Vector2 Place;
        public Vector2 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public float Phase;
        /// <summary>
        /// Length of one canvas unit in the space where this one flies, fixed at its birth; gravity
        /// and sway are scaled by it later.
        /// </summary>
        public float Unit;
        public SKRect Source;
        public Colour Colour;
    }

    static int nextSeed;

    readonly List<Particle> flying = [];
    readonly QuadBatch batch = new();
    Random chance = new(0);
    ParticleLook look = new();
    Texture? picture;
    float time;
    /// <summary>
    /// Fraction of a particle still due, carried from step to step so that low rates lose nothing
    /// to rounding.
    /// </summary>
    float owed;
    int moves;

    // Where each one was in the last two pictures that differ.
    (long Looks, List<SKRect> Parts) shown = (0, []);
    (long Looks, List<SKRect> Parts) shownBefore = (0, []);

    /// <summary>
    /// Setting it overwrites Rate and Duration with those of the look, so values that shall differ
    /// must be set afterwards.
    /// </summary>
    public ParticleLook Look
    {
        get => look;
        set
        {
            look = value;
            Rate = value.Rate;
            Duration = value.Duration;
            picture = Resources.Texture(value.Picture);
            ChangeLook();
        }
    }

    /// <summary>How many come per second.</summary>
    public float Rate { get; set; }

    /// <summary>How long they keep coming after the start, in seconds.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Starts by itself whenever its object is switched on.</summary>
    public bool StartsAtOnce { get; set; } = true;

    /// <summary>The same seed gives the same flight; each start goes on from it.</summary>
    public int Seed
    {
        set => chance = new(value);
    }

    /// <summary>New particles keep coming.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>Whether any are still to be seen.</summary>
    public bool IsAlive => IsEmitting || flying.Count > 0;

    public int Count => flying.Count;

    public Particles() => Seed = Interlocked.Increment(ref nextSeed);

    internal static void Reset() => nextSeed = 0;

    /// <summary>Begins from its start; what flies already flies on.</summary>
    public void Play()
    {
        time = owed = 0;
        IsEmitting = true;
        moves++;
        for (var i = 0; i < look.Burst; i++)
            Emit();
        // Warming up would also push on what flies already, so it happens only when nothing does.
        if (!look.IsUnderWay || flying.Count > 0)
            return;
        // Runs through the longest life, after which arrivals and losses balance: Snow, with 14
        // seconds, takes about 140 steps of 0.1.
        for (var ago = look.Life.Most; ago > 0; ago -= Warming)
            Advance(Warming);
    }

    /// <summary>No new ones come; those in flight finish.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Ends everything at once.</summary>
    public void Clear()
    {
        IsEmitting = false;
        flying.Clear();
        Redraw.Request();
    }

    protected override void OnEnable()
    {
        if (StartsAtOnce)
            Play();
    }

    protected override void OnDisable() => Clear();

    protected override void OnAnimate(float seconds)
    {
        if (!IsAlive)
            return;
        // Asked before the step, since the vanishing of the last particle has to be shown as well.
        var flew = flying.Count > 0;
        Advance(seconds);
        if (flew || flying.Count > 0)
            ShowMovement();
    }

    protected internal override Component CopyLook() =>
        Like(new Particles { Look = look, Rate = Rate, Duration = Duration, StartsAtOnce = IsEmitting });

    void Advance(float seconds)
    {
        moves++;
        var left = 0;
        var all = CollectionsMarshal.AsSpan(flying);
        // A power of the time, so that drag hardly depends on step length: with 0.94, a share of
        // 0.06 is left after one second and about 0.245 after half of one.
        var keeps = MathF.Pow(1 - look.Drag, seconds);
        foreach (ref var it in all)
        {
            it.Age += seconds;
            if (it.Age >= it.Life)
                continue;
            it.Speed = new(it.Speed.X * keeps, it.Speed.Y * keeps - look.Gravity * it.Unit * seconds);
            it.Place += it.Speed * seconds;
            it.Angle += it.Spin * seconds;
            // Survivors close up toward the front in their old order; the write index never passes
            // the one being read.
            all[left++] = it;
        }
        // Cuts off the dead tail before Emit adds to the list; the span must not be used after
        // that, as the list may move its storage.
        CollectionsMarshal.SetCount(flying, left);

        if (!IsEmitting)
            return;
        time += seconds;
        owed += Rate * seconds;
        // At 34 per second and steps of 1/60, the first step owes 0.57 and emits none; the second
        // reaches 1.13, emits one and keeps 0.13.
        for (; owed >= 1; owed--)
            Emit();
        if (time < Duration)
            return;
        if (look.IsEndless)
        {
            // Brings time back below Duration even after a long step: with Duration 1, time 0.4
            // and a step of 2.5, it returns to 0.4 and only one burst follows.
            time -= MathF.Max(Duration, seconds);
            for (var i = 0; i < look.Burst; i++)
                Emit();
        }
        else
            IsEmitting = false;
    }

    /// <summary>
    /// A seed repeats a flight only while the random draws here keep their number and order.
    /// </summary>
    void Emit()
    {
        if (picture == null)
            return;
        var unit = Object.FindAbove<Canvas>() != null ? 1 : 1 / Sprite.PixelsPerUnit;
        var rect = Transform.Rect;
        var off = new Vector2(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f);
        var place = rect.Center + (rect.Size + look.Area * unit) * off;
        if (look.StaysBehind)
        {
            var there = Transform.ToWorld(place);
            place = new(there.X, there.Y);
            var scale = Transform.WorldScale;
            // One factor has to serve both axes, so it is the geometric mean: a scale of 2 by 8
            // gives 4.
            unit *= MathF.Sqrt(MathF.Abs(scale.X * scale.Y));
        }
        var direction = float.DegreesToRadians(look.Direction + (chance.NextSingle() - 0.5f) * look.Spread);
        // Repeated entries raise the odds: Star three times and Dot once makes three stars in
        // four. Neither Cells nor Colours may be empty.
        var cell = look.Cells[chance.Next(look.Cells.Length)];
        var (width, height) = ((float)picture.Width / look.Columns, (float)picture.Height / look.Rows);
        flying.Add(new()
        {
            Place = place,
            Speed = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * Between(look.Speed) * unit,
            Life = Between(look.Life),
            Size = Between(look.Size) * unit,
            Angle = (chance.NextSingle() * 2 - 1) * look.Tilt,
            Spin = (chance.NextSingle() * 2 - 1) * look.Spin,
            Phase = chance.NextSingle(),
            Unit = unit,
            Source = SKRect.Create(cell % look.Columns * width, cell / look.Columns * height, width, height),
            Colour = look.Colours[chance.Next(look.Colours.Length)],
        });
    }

    float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * chance.NextSingle();

    /// <summary>
    /// Upper half Changes, lower half the step counter; the unsigned cast keeps a wrapped, negative
    /// counter from spilling into the upper half.
    /// </summary>
    protected internal override long? Looks => flying.Count == 0 ? 0 : (long)Changes << 32 | (uint)moves;

    /// <summary>
    /// Answers only for the step from the picture before to the current one, with old places as
    /// well as new, since both need painting.
    /// </summary>
    protected internal override IEnumerable<SKRect>? ChangedSince(long looks) =>
        looks == shownBefore.Looks && shown.Looks == Looks && shown.Parts.Count <= MostParts
            && shownBefore.Parts.Count <= MostParts
            ? shownBefore.Parts.Concat(shown.Parts)
            : null;

    protected internal override SKRect? Reach
    {
        get
        {
            batch.Clear();
            if (flying.Count > 0 && picture.Exists())
                Arrange();
            NoteParts();
            return batch.Bounds;
        }
    }

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (picture.Exists())
            batch.Draw(canvas, picture, brush.Alpha, brush.Scale);
    }

    void NoteParts()
    {
        // A second reading of the same state must not push out the picture before.
        if (Looks is not { } looks || looks == shown.Looks)
            return;
        (shown, shownBefore) = ((looks, shownBefore.Parts), shown);
        // This list held the picture before the last and is used again; the last one's list now
        // belongs to shownBefore.
        shown.Parts.Clear();
        batch.AddPartsTo(shown.Parts);
    }

    /// <summary>Lays out all that fly as they are now.</summary>
    void Arrange()
    {
        // What stays behind flies in the world, but is drawn in the object's own units like everything else.
        var toOwn = Matrix3x2.Identity;
        // Without an inverse, as at a scale of zero, the batch stays empty.
        if (look.StaysBehind && !Plane.TryInvert(Transform.Matrix, out toOwn))
            return;

        foreach (ref var it in CollectionsMarshal.AsSpan(flying))
        {
            var life = it.Age / it.Life;
            var half = it.Size * look.Growth.At(life) / 2;
            // Turns the cell's upper edge toward the flight: straight up gives 0, to the right
            // gives -90 degrees.
            var angle = look.FacesItsWay ? MathF.Atan2(-it.Speed.X, it.Speed.Y) : float.DegreesToRadians(it.Angle);
            var right = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * half;
            var up = new Vector2(-right.Y, right.X);
            // The cosine squeezes the height to nothing and then mirrors it, which looks like
            // turning over.
            if (look.Tumble > 0)
                up *= MathF.Cos((it.Age * look.Tumble + it.Phase) * MathF.Tau);
            // Added only for drawing and never to Place, so it cannot build up; Phase keeps the
            // particles from swaying in step.
            var sway = look.Sway * it.Unit * MathF.Sin((it.Age * SwaysPerSecond + it.Phase) * MathF.Tau);
            var center = Vector2.Transform(it.Place + new Vector2(sway, 0), toOwn);
            var colour = new Colour(it.Colour.R * Colour.R, it.Colour.G * Colour.G, it.Colour.B * Colour.B,
                it.Colour.A * Colour.A * Math.Clamp(look.Fade.At(life), 0, 1));
            // Directions, not points: the matrix's shift must not touch them.
            right = Vector2.TransformNormal(right, toOwn);
            up = Vector2.TransformNormal(up, toOwn);
            // Up points to greater y here but to smaller y on the canvas; the negated last edge
            // runs toward the picture's bottom.
            batch.Add(Down(center), Down(right), -Down(up), it.Source, colour);
        }
    }

    static Vector2 Down(Vector2 it) => new(it.X, -it.Y);
}

public static class ParticleBuilding
{
    /// <summary>Lets particles fly from the object: <c>board.Child("Stars").Emits(ParticleLook.StarBurst)</c>.</summary>
    public static SceneObject Emits(this SceneObject it, ParticleLook look, bool startsAtOnce = true) =>
        it.With<Particles>(particles => (particles.Look, particles.StartsAtOnce) = (look, startsAtOnce));
}
