using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Brings frame after frame onto the screen with as little drawing as possible. It knows how each thing looked in the frame
/// before. When little has changed, only these parts are drawn anew, into a frame that is kept; when much has, everything is,
/// except what lies still below it all.
/// </summary>
sealed class ShownFrame : IDisposable
{
    // Shares of the screen. Copying the kept frame costs about half as much as one full picture.
    const float MostChanged = 0.5f;
    const float LittleChanged = 0.35f;
    const float LeastBackdrop = 0.9f;

    /// <summary>
    /// Heights of the screen in a second. What moves faster jumps visibly when every second picture is left out.
    /// </summary>
    const float Fast = 0.25f;

    // How many frames must be calm before it is worth to draw one that is kept, or a backdrop.
    const int CalmFrames = 2;
    const int StillFrames = 12;

    const int MostParts = 16;
    const float MostWaste = 1.15f;

    readonly List<SKRectI> parts = [];
    readonly Dictionary<(Camera, Graphic?), (int Before, int Now)> places = [];
    readonly List<Look> covered = [];
    List<Look> now = [];
    List<Look> before = [];
    SKSizeI size;
    Kept frame;
    int calm;
    bool hasShown;
    long step;
    float farthest;

    Kept backdrop;
    int backdropCount;
    int least = int.MaxValue;
    int frames;

    /// <summary>A surface with what was drawn on it.</summary>
    struct Kept
    {
        SKSurface? surface;
        SKImage? image;

        public readonly bool Exists => surface != null;

        public void Draw(int width, int height, Action<SKCanvas> draw)
        {
            surface ??= Drawing.MakeSurface(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            if (surface == null)
                return;
            // An image still in use would make the surface copy itself first.
            image?.Dispose();
            draw(surface.Canvas);
            image = surface.Snapshot();
        }

        public readonly void Show(SKCanvas canvas)
        {
            canvas.ResetMatrix();
            canvas.DrawImage(image, 0, 0, Paints.Sharp, Paints.Replacing);
        }

        public void Drop()
        {
            image?.Dispose();
            surface?.Dispose();
            this = default;
        }
    }

    /// <summary>Much of the screen changes, or something moves fast.</summary>
    public bool IsLively { get; private set; }

    /// <param name="view">The part between the bars.</param>
    /// <param name="canvasKeeps">The canvas still shows what was last drawn here.</param>
    /// <param name="describe">Adds everything that shows, from the lowest up.</param>
    public void Draw(SKCanvas canvas, int width, int height, SKRectI view, bool canvasKeeps, Action<List<Look>> describe)
    {
        if (size != new SKSizeI(width, height))
            Dispose();
        size = new(width, height);
        (before, now) = (now, before);
        now.Clear();
        describe(now);
        Uncover(view);

        var still = Compare();
        var changed = 0f;
        foreach (var part in parts)
            changed += AreaOf(part) / AreaOf(view);
        IsLively = changed > LittleChanged || farthest * 60 > Fast * height * Math.Max(1, Game.StepNumber - step);
        step = Game.StepNumber;
        KeepBackdrop(still, width, height, view);
        if (canvasKeeps && hasShown && changed <= MostChanged)
        {
            frame.Drop();
            DrawParts(canvas);
            return;
        }
        hasShown = true;
        if (canvasKeeps)
        {
            DrawView(canvas, view);
            return;
        }
        if (frame.Exists ? changed <= MostChanged : changed <= LittleChanged && ++calm >= CalmFrames)
        {
            if (frame.Exists && parts.Count > 0)
                frame.Draw(width, height, DrawParts);
            else if (!frame.Exists)
                frame.Draw(width, height, kept => DrawAll(kept, view, now.Count));
        }
        else
        {
            frame.Drop();
            if (changed > LittleChanged)
                calm = 0;
        }

        if (frame.Exists)
        {
            frame.Show(canvas);
            return;
        }
        DrawView(canvas, view);
    }

    /// <summary>Leaves out what lies below something that covers everything.</summary>
    void Uncover(SKRectI view)
    {
        var cover = now.FindLastIndex(look => look.Covers(view));
        if (cover > 0)
        {
            covered.AddRange(now.Take(cover));
            now.RemoveRange(0, cover);
        }
        PicturesAhead.Advance(covered, view);
        // They belong to a scene that may end.
        covered.Clear();
    }

    void DrawView(SKCanvas canvas, SKRectI view)
    {
        if (backdropCount == 0)
        {
            DrawAll(canvas, view, now.Count);
            return;
        }
        backdrop.Show(canvas);
        canvas.ClipRect(view);
        DrawList.Draw(canvas, CollectionsMarshal.AsSpan(now)[backdropCount..], view);
    }

    public void Dispose()
    {
        frame.Drop();
        hasShown = false;
        DropBackdrop();
        now.Clear();
        before.Clear();
        places.Clear();
    }

    void DrawAll(SKCanvas canvas, SKRectI view, int count)
    {
        canvas.Clear(Drawing.Bars);
        canvas.ResetMatrix();
        canvas.Save();
        canvas.ClipRect(view);
        DrawList.Draw(canvas, CollectionsMarshal.AsSpan(now)[..count], view);
        canvas.Restore();
    }

    void DrawParts(SKCanvas canvas)
    {
        foreach (var part in parts)
        {
            canvas.ResetMatrix();
            canvas.Save();
            canvas.ClipRect(part);
            if (backdropCount > 0)
                backdrop.Show(canvas);
            else
                canvas.Clear(Drawing.Bars);
            DrawList.Draw(canvas, CollectionsMarshal.AsSpan(now)[backdropCount..], part);
            canvas.Restore();
        }
    }

    /// <summary>Finds the parts of the screen that look different, and how many of the lowest things do not.</summary>
    int Compare()
    {
        parts.Clear();
        farthest = 0;
        var one = CollectionsMarshal.AsSpan(before);
        var other = CollectionsMarshal.AsSpan(now);
        var shorter = Math.Min(one.Length, other.Length);
        var still = 0;
        while (still < shorter && other[still].IsLike(one[still]))
            still++;
        places.Clear();
        var (i, j) = (still, still);
        while (i < one.Length && j < other.Length)
        {
            if (other[j].IsOfSameThing(one[i]))
            {
                CompareLooks(one[i++], other[j++]);
                continue;
            }
            // One of the two came, went or changed its place in the order: the one that now stands farther from where it was. The
            // other is met again soon.
            if (places.Count == 0)
                NotePlaces(i, j);
            var wayOn = places[(one[i].Camera, one[i].Graphic)].Now - j;
            var wayBack = places[(other[j].Camera, other[j].Graphic)].Before - i;
            if ((uint)wayOn >= (uint)wayBack)
                Change(one[i++].Bounds);
            else
                Change(other[j++].Bounds);
        }
        foreach (ref var look in one[i..])
            Change(look.Bounds);
        foreach (ref var look in other[j..])
            Change(look.Bounds);
        return still;
    }

    void CompareLooks(in Look one, in Look other)
    {
        if (other.IsLike(one))
            return;
        farthest = MathF.Max(farthest, other.DistanceFrom(one));
        if (other.PaintedSince(one) is { } painted)
        {
            // What flew away has left its old place too.
            var reached = SKRectI.Union(one.Bounds, other.Bounds);
            foreach (var part in painted)
                Change(SKRectI.Intersect(other.Place.PixelsOf(part), reached));
            return;
        }
        Change(one.Bounds);
        Change(other.Bounds);
    }

    /// <summary>
    /// Notes where in both lists each thing stands, from these places on. What is missing in one stands before all.
    /// </summary>
    void NotePlaces(int from, int nowFrom)
    {
        for (var i = from; i < before.Count; i++)
            places[(before[i].Camera, before[i].Graphic)] = (i, -1);
        for (var j = nowFrom; j < now.Count; j++)
        {
            var thing = (now[j].Camera, now[j].Graphic);
            places[thing] = (places.TryGetValue(thing, out var known) ? known.Before : -1, j);
        }
    }

    /// <summary>Notes a changed part. Two parts become one where that costs little more than drawing both.</summary>
    void Change(SKRectI part)
    {
        if (part.IsEmpty)
            return;
        while (true)
        {
            var (nearest, growth) = (-1, float.MaxValue);
            for (var i = 0; i < parts.Count; i++)
            {
                var more = AreaOf(SKRectI.Union(part, parts[i])) / (AreaOf(part) + AreaOf(parts[i]));
                if (more < growth)
                    (nearest, growth) = (i, more);
            }
            if (nearest < 0 || growth > MostWaste && parts.Count < MostParts)
                break;
            part = SKRectI.Union(part, parts[nearest]);
            parts.RemoveAt(nearest);
        }
        parts.Add(part);
    }

    static float AreaOf(SKRectI it) => (float)it.Width * it.Height;

    /// <summary>Keeps the lowest things as one picture once they have been still for a while.</summary>
    void KeepBackdrop(int still, int width, int height, SKRectI view)
    {
        if (still < backdropCount)
            DropBackdrop();
        least = Math.Min(least, still);
        if (++frames < StillFrames)
            return;
        var wanted = least;
        (frames, least) = (0, int.MaxValue);
        // What fades as one picture stays together.
        while (wanted > 0 && wanted < now.Count && now[wanted].Fade is { } fade && now[wanted - 1].Fade == fade)
            wanted--;
        if (wanted <= backdropCount || !IsWorthKeeping(wanted, (float)width * height))
            return;
        backdrop.Draw(width, height, kept => DrawAll(kept, view, wanted));
        backdropCount = backdrop.Exists ? wanted : 0;
    }

    bool IsWorthKeeping(int count, float screenArea)
    {
        var area = 0f;
        foreach (ref var look in CollectionsMarshal.AsSpan(now)[..count])
        {
            // Plain colours cost next to nothing.
            if (look.Graphic is not (null or Image { Sprite: null, Alpha: 1 }))
                area += AreaOf(look.Bounds);
        }
        return area >= LeastBackdrop * screenArea;
    }

    void DropBackdrop()
    {
        backdrop.Drop();
        backdropCount = 0;
        (frames, least) = (0, int.MaxValue);
    }
}
