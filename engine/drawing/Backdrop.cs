using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The lower part of a picture that has not changed for a while, kept as one finished picture. Most scenes move a few things
/// before a large background, and so draw little more than these few things.
/// </summary>
sealed class Backdrop : IDisposable
{
    /// <summary>How one thing is drawn. As long as this stays, so do its pixels.</summary>
    public readonly record struct Look(Graphic Graphic, SKMatrix Place, Box Rect, float Alpha, long Changes);

    // Things further up are seldom still when those below are not.
    const int Most = 100;

    // Frames without a change before it is worth to draw once more and keep the result.
    const int Patience = 12;

    // Part of the screen that pictures must cover: a kept picture costs about half as much as another full one.
    const float LeastCover = 0.9f;

    readonly List<Look> looks = [];
    (Colour?, Texture?) ground;
    int seen;
    int same;
    int leastSame = int.MaxValue;
    int frames;
    SKSurface? surface;
    SKImage? picture;

    /// <summary>How many things, from the lowest up, the kept picture shows; 0 when there is none.</summary>
    public int Count { get; private set; }

    /// <summary>Begins a frame on that ground. Then tell all things that may be still, from the lowest up.</summary>
    public void Begin(Colour? colour, Texture? lastPicture)
    {
        seen = same = 0;
        if (ground == (colour, lastPicture))
            return;
        ground = (colour, lastPicture);
        looks.Clear();
    }

    /// <summary>False when nothing above needs to be told.</summary>
    public bool Add(in Look look)
    {
        if (seen < looks.Count && same == seen && looks[seen] == look)
            same++;
        else if (seen < looks.Count)
            looks[seen] = look;
        else
            looks.Add(look);
        return ++seen < Most;
    }

    /// <summary>Ends the telling. True when it is time to keep a picture of the lowest <see cref="Wanted"/> things.</summary>
    public bool End(float screenArea)
    {
        looks.RemoveRange(seen, looks.Count - seen);
        if (same < Count)
            Drop();
        leastSame = Math.Min(leastSame, same);
        if (++frames < Patience)
            return false;
        Wanted = leastSame;
        (frames, leastSame) = (0, int.MaxValue);
        return Wanted > Count && Covers(Wanted, screenArea);
    }

    public int Wanted { get; private set; }

    /// <summary>Keeps what is painted now.</summary>
    public void Keep(int width, int height, Action<SKCanvas> painting)
    {
        Drop();
        surface = Drawing.MakeSurface(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (surface == null)
            return;
        painting(surface.Canvas);
        picture = surface.Snapshot();
        Count = Wanted;
    }

    public void Draw(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        canvas.DrawImage(picture, 0, 0, Paints.Sharp, Paints.Replacing);
    }

    public void Dispose() => Drop();

    void Drop()
    {
        picture?.Dispose();
        surface?.Dispose();
        picture = null;
        surface = null;
        Count = 0;
    }

    bool Covers(int count, float screenArea)
    {
        var area = 0f;
        foreach (ref var look in CollectionsMarshal.AsSpan(looks)[..count])
        {
            // Plain colours cost next to nothing.
            if (look.Graphic is Image { Sprite: null, Alpha: 1 })
                continue;
            var place = look.Place;
            var scale = MathF.Abs(place.ScaleX * place.ScaleY - place.SkewX * place.SkewY);
            area += MathF.Min(screenArea, look.Rect.Size.X * look.Rect.Size.Y * scale);
        }
        return area >= LeastCover * screenArea;
    }
}
