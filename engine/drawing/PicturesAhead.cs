using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Makes ready what a new scene is about to show, while something still covers it: unpacks its pictures beside the game, then
/// brings them to the graphics card, a few with each picture of the screen.
/// </summary>
static class PicturesAhead
{
    /// <summary>Of one step: whatever moves on the cover goes on moving.</summary>
    static readonly TimeSpan MostAtOnce = TimeSpan.FromSeconds(Game.StepSeconds);

    static readonly HashSet<(ReadyPicture Picture, int Level)> Wanted = [];
    static readonly Queue<Action> Unpacked = [];
    static Task<Action[]>? unpacking;
    static bool isNew;

    /// <summary>The scene is not ready to be seen.</summary>
    public static bool IsUnderWay => Game.IsRealTime && Drawing.Card != null && (isNew || unpacking != null || Unpacked.Count > 0);

    /// <summary>Another scene begins.</summary>
    public static void BeginScene()
    {
        isNew = true;
        unpacking = null;
        Unpacked.Clear();
    }

    /// <summary>To be called for each picture of the screen.</summary>
    /// <param name="covered">What is drawn below something that covers it all.</param>
    public static void Advance(List<Look> covered, SKRectI view)
    {
        if (!IsUnderWay)
            return;
        if (isNew)
            Unpack(covered, view);
        if (unpacking is { IsCompleted: true } done)
        {
            unpacking = null;
            // What went wrong is tried again when it is drawn.
            foreach (var bring in done.IsCompletedSuccessfully ? done.Result : [])
                Unpacked.Enqueue(bring);
        }
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < MostAtOnce && Unpacked.Count > 0;)
            Unpacked.Dequeue()();
        // The next picture goes on with it, even when nothing else has changed.
        Redraw.Request();
    }

    /// <summary>Notes a picture that something would draw on a canvas that only asks for that.</summary>
    public static bool Notes(SKCanvas canvas, ReadyPicture picture, int level)
    {
        if (canvas is not SKNoDrawCanvas)
            return false;
        if (!picture.Seen.IsEmpty)
            Wanted.Add((picture, level));
        return true;
    }

    static void Unpack(List<Look> covered, SKRectI view)
    {
        isNew = false;
        using (var canvas = new SKNoDrawCanvas(view.Right, view.Bottom))
            DrawList.Draw(canvas, CollectionsMarshal.AsSpan(covered), view);
        var wanted = Wanted.ToArray();
        Wanted.Clear();
        unpacking = Task.Run(() =>
        {
            var bring = new Action[wanted.Length];
            Parallel.For(0, wanted.Length, i => bring[i] = wanted[i].Picture.Unpack(wanted[i].Level));
            return bring;
        });
    }
}
